namespace Peekarium;

// Taps on a picture in which something is looked for.
partial class BaseGameWindow
{
    /// <summary>What lies under the finger decides. While a wrong tap shows, every other is wrong, too.</summary>
    protected void TapPicture(Pointer p, Action<SpriteClip> found)
    {
        foreach (var hit in Stage!.HitsAt(p.Position))
        {
            if (hit.Tag == SpriteClip.TapTag && !ErrorItem.Activate && hit.Parent is SpriteClip clip) found(clip);
            else if (hit.Tag is SpriteClip.TapTag or ZoomPicture.PictureTag) Miss(p.Position);
            else continue;
            return;
        }
    }

    protected virtual void Miss(Vector2 at)
    {
        AudioManager.I.PlaySound(AudioName.SecondError);
        AudioManager.I.PlayVibrate();
        if (ErrorItem.Activate) ErrorItem.Shake();
        else ErrorItem.Show(at, nofill: false);
    }
}
