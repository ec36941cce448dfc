namespace Peekarium;

// Taps on a picture in which something is looked for.
partial class BaseGameWindow
{
    /// <summary>What lies under the finger decides: a thing itself before the room that a small neighbour has round it. While a wrong tap shows, every other is wrong, too.</summary>
    protected void TapPicture(Pointer p, Action<SpriteClip> found)
    {
        var hits = Stage!.HitsAt(p.Position);
        if (hits.FirstOrDefault(static hit => hit.Tag is SpriteClip.TapTag or ZoomPicture.PictureTag) is not { } hit) return;
        if (ErrorItem.Activate || hit.Parent is not SpriteClip first) Miss(p.Position);
        else found(hits.Select(static hit => hit.Parent).OfType<SpriteClip>().FirstOrDefault(clip => clip.Contains(p.Position)) ?? first);
    }

    /// <summary>A wrong tap is heard and felt.</summary>
    protected static void Buzz()
    {
        AudioManager.I.PlaySound(AudioName.SecondError);
        AudioManager.I.PlayVibrate();
    }

    protected virtual void Miss(Vector2 at)
    {
        Buzz();
        if (ErrorItem.Activate) ErrorItem.Shake(at);
        else ErrorItem.Show(at, nofill: false);
    }
}
