namespace Peekarium;

/// <summary>The game's button.</summary>
public class KWButton(string name, string? picture = null) : Button(name, picture)
{
    protected override Func<float, float> Spring => Curves.ElasticityCurve;
}
