namespace Peekarium;

/// <summary>The game's button: it clicks, and springs back by the game's own curve.</summary>
public class KWButton(string name, string? picture = null) : Button(name, picture)
{
    /// <summary>The Enter key presses it, too, where a finger could.</summary>
    public bool TakesEnter { get; init; }

    protected override void OnCreate()
    {
        if (!TakesEnter) return;
        On<KeyPressed>(pressed =>
        {
            if (pressed.Key is Key.Enter && Stage!.HitsAt(Middle) is [var top, ..] && top.Above<IClick>() == this) Stage.Pointers.Tap(Middle);
        });
    }

    protected override Func<float, float> Spring => Curves.ElasticityCurve;
    protected override void OnClick() => AudioManager.I.PlaySound(AudioName.Click);
}
