namespace Peekarium;

/// <summary>A pet at home. It walks and rests in turns, and stops for whatever is better. Its feet stand on the node's place.</summary>
/// <param name="rest">What it does between its walks.</param>
public sealed class PetFigure(string name, string rest) : Node(name), IStep
{
    const float WalkSeconds = 3.9f, Foot = 16 / 256f;

    Figure? figure;
    Action? then;
    float left, restSeconds;

    /// <summary>Another pet, by the name of its figure; none for null.</summary>
    /// <param name="restSeconds">For how long it rests.</param>
    public void Show(string? animal, float size, float restSeconds)
    {
        End();
        figure?.Destroy();
        figure = null;
        this.restSeconds = restSeconds;
        if (animal is null || Resources.Figure(animal) is not { } skeleton) return;
        figure = Add(new Figure("figure", skeleton) { Size = new(size), Pivot = new(0.5f, Foot) });
        Play("walk", WalkSeconds);
    }

    /// <summary>Does something for a while. What it does already simply goes on for so long.</summary>
    /// <param name="then">Runs once, however it ends.</param>
    public void Play(string motion, float seconds, Action? then = null)
    {
        if (figure is null) return;
        if (then is not null || figure.Motion != motion)
        {
            End();
            this.then = then;
            figure.Play(motion, 0);
        }
        left = seconds;
    }

    public void Step(float seconds)
    {
        if (figure is null || (left -= seconds) > 0) return;
        var walked = figure.Motion == "walk";
        End();
        Play(walked ? rest : "walk", walked ? restSeconds : WalkSeconds);
    }

    void End()
    {
        var ended = then;
        then = null;
        ended?.Invoke();
    }
}
