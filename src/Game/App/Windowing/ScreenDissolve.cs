namespace Peekarium;

/// <summary>What was on the screen, fading away over what came after it: no screen ends in one frame.</summary>
public sealed class ScreenDissolve : Image
{
    const float Seconds = 0.25f;

    ScreenDissolve(SKImage last) : base("ScreenDissolve")
    {
        (Sprite, Hits) = (new Sprite("last", last), false);
        Stretch();
    }

    /// <summary>Call it before the change.</summary>
    /// <param name="coming">What stands there already, but has not been seen yet.</param>
    public static void Begin(Node? coming = null)
    {
        var stage = Stage.Now;
        if (stage.Root.Find<ScreenDissolve>("ScreenDissolve") is not null) return;
        using var surface = SKSurface.Create(new SKImageInfo((int)stage.Screen.X, (int)stage.Screen.Y));
        var alpha = coming?.Alpha ?? 1;
        coming?.Alpha = 0;
        stage.Draw(surface.Canvas);
        coming?.Alpha = alpha;
        var last = stage.Spawn(new ScreenDissolve(surface.Snapshot()));
        last.FadeTo(0, Seconds).Then(last.Destroy);
    }

    protected override void OnDestroy() => Sprite!.Texture.Dispose();
}
