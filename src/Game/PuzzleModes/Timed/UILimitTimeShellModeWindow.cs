namespace Peekarium;

/// <summary>The beach: shells open and close, and only an open one can be found.</summary>
public sealed class UILimitTimeShellModeWindow : LimitTimeGameWindow
{
    public override string assetName => "02";
    public override string ModeName => "LimitTimeShell";

    protected override SpriteClip MakeClip(ClipSiteInfo part, Sprite?[] sprites)
    {
        var shell = Put(new SpriteClipAnmaiton(part.group), part, sprites.Named(part.name));
        shell.Show(sprites.Named($"{part.name}-closed"));
        return shell;
    }

    protected override bool CanFind(SpriteClip clip) => clip is SpriteClipAnmaiton { isOpen: true };
}

/// <summary>A shell. Those of a group open and close together.</summary>
public sealed class SpriteClipAnmaiton(int groupID) : SpriteClip
{
    const float openTime = 6, closeTime = 2;

    Sprite? openSprite, closeSprite;

    public bool isOpen { get; private set; }

    /// <summary>Begins its turns. It stands open until it has a closed look.</summary>
    public void Show(Sprite? closed)
    {
        (openSprite, closeSprite) = (Sprite, closed);
        Turn(groupID != 1);
        Run(Cycle());
    }

    void Turn(bool open)
    {
        isOpen = open;
        Sprite = open ? openSprite : closeSprite;
    }

    IEnumerator<Wait> Cycle()
    {
        yield return Wait.Seconds(groupID switch { 2 => 4, 3 => 6, 4 => 8, _ => 0 });
        while (true)
        {
            yield return Wait.Seconds(isOpen ? openTime : closeTime);
            Turn(!isOpen);
        }
    }
}
