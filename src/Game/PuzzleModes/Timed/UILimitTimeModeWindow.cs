/*
 * Ties one timed game to its asset and texts, and makes a plain SpriteClip of a part with the
 * sprite of the part's name.
 */
namespace Peekarium;

/// <summary>The pantry: what doesn't belong there stands still.</summary>
public sealed class UILimitTimeModeWindow : LimitTimeGameWindow
{
    public override string assetName => "01";
    public override string ModeName => "LimitTimeMode";
    protected override string StartText => "limitTimeLevel";
    protected override SpriteClip MakeClip(ClipSiteInfo part, Sprite?[] sprites) => Put(new SpriteClip(), part, sprites.Named(part.name));
}
