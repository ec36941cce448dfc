namespace Peekarium;

/// <summary>The game's button: it clicks, and springs back by the game's own curve.</summary>
public class KWButton(string name, string? picture = null) : Button(name, picture)
{
    protected override Func<float, float> Spring => Curves.ElasticityCurve;
    protected override void OnClick() => AudioManager.I.PlaySound(AudioName.Click);
}
