namespace Peekarium;

// The menu's controls.
partial class UITutorialWindow
{
    /// <summary>Where to begin.</summary>
    IEnumerator<Wait> Tutorial_11()
    {
        if (UIMenuWindow.I is not { } menu) yield break;
        // Who has scrolled meanwhile is led back: nothing else can be touched.
        var there = false;
        menu.DecodePage?.MoveToTargetSite(1, () => there = true);
        m_Mask.Block();
        yield return Until(() => there || menu.DecodePage is null);
        m_Mask.Active = false;
        Forbid(forbidden => menu.Tutorial_ForbidMoveDecode(!forbidden));
        if (menu.Tutor_GetFirstDecodeLevel()?.GetPlayBtn() is not { } play) yield break;
        hoImg.Box(play, new(800, 600), new(500, 350), 0.3f);
        handImg.PointAt(play.Find("play") ?? play, new(10, 30));
        yield return Click(play);
    }
}
