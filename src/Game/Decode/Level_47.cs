namespace Peekarium;

/// <summary>Owl's night school: a finger on each end of a constellation lights its dark star.</summary>
public sealed class Level_47 : DecodeLevelBase
{
    const int topID = 55, bottomID = 56, darkStarID = 42, lightStarID = 41;
    const float Flicker = 0.1f, Shines = 3;

    KWTrigger? top, bottom, darkStar, lightStar;
    bool lighting;

    public override void Init(UISeventhModeWindow? window)
    {
        base.Init(window);
        (top, bottom, darkStar, lightStar) = (Trigger(topID), Trigger(bottomID), Trigger(darkStarID), Trigger(lightStarID));
    }

    protected override void OnUpdate()
    {
        if (lighting || Stage.Now.Touches is not { Count: > 1 } fingers || top is null || bottom is null) return;
        var (onTop, onBottom) = (false, false);
        foreach (var finger in fingers)
        {
            var end = Stage.Now.HitsAt(finger.Position).FirstOrDefault(hit => hit == top || hit == bottom);
            onTop |= end == top;
            onBottom |= end == bottom;
        }
        if (onTop && onBottom) Stage.Now.Root.Run(Light());
    }

    // A loose contact: it flickers before it stays on.
    IEnumerator<Wait> Light()
    {
        if (darkStar is null || lightStar is null) yield break;
        lighting = true;
        foreach (var (on, seconds) in ((bool, float)[])[(true, Flicker), (false, Flicker), (true, Flicker), (false, Flicker), (true, Shines)])
        {
            (darkStar.Active, lightStar.Active) = (!on, on);
            yield return Wait.Seconds(seconds);
        }
        lighting = false;
    }
}
