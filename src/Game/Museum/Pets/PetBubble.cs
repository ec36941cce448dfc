/*
 * Runs two clocks in `Step`: `left` until the bubble closes and `next` until it speaks again.
 */
namespace Peekarium;

/// <summary>Says now and then how a pet feels.</summary>
public sealed class PetBubble : TooltipBubble, IStep
{
    const float Shown = 3, Pop = 0.25f;

    readonly PetTouchArea pet;
    float next = 3, left;
    Tween? pop;

    public PetBubble(PetTouchArea pet) : base("m_Dialog", width: 500)
    {
        this.pet = pet;
        Pivot = new(0.66f, 0);
        PointAt(0.66f);
        Hush();
    }

    /// <summary>Has nothing to say for the moment.</summary>
    public void Hush()
    {
        pop?.Kill();
        (left, Scale) = (0, default);
    }

    protected override void OnDisable() => Hush();

    public void Step(float seconds)
    {
        if (left > 0 && (left -= seconds) <= 0) pop = this.ScaleTo(0, Pop);
        // While the state has no lines, `next` stays below zero, so it tries again at every step.
        if ((next -= seconds) > 0 || ConfigurationManager.I.GetPetDialogConfigByStateID(pet.State)?.text is not { Length: > 0 } lines) return;
        var random = Stage!.Random;
        // Stops a closing tween that may still run and begins from nothing. The pause set next is
        // 5 to 11 seconds and includes the 3 it is shown.
        Hush();
        (next, left) = (2 + 6 * random.NextSingle() + Shown, Shown);
        Text.Key = lines[random.Next(lines.Length)];
        pop = this.ScaleTo(1, Pop).Ease(Ease.OutBack);
    }
}
