/*
 * Leads the player from the menu to his first riddle level or to the mending of pictures, up to
 * the click on the button. Tutorial_11 first brings the menu to the right page and place.
 * Tutorial_19 speaks only while the highest mending level is 0 and its button is active in the
 * tree.
 */
namespace Peekarium;

// The menu's controls.
partial class UITutorialWindow
{
    /// <summary>Where to begin.</summary>
    IEnumerator<Wait> Tutorial_11()
    {
        if (UIMenuWindow.I is not { } menu) yield break;
        // Who has gone to another page or scrolled meanwhile is led back: nothing else can be touched.
        menu.GotoTargetPanel(MenuPanel.Decode, needMove: false, forceShow: false);
        // Leaving the menu ends the wait too, or it would hang when no level comes.
        yield return Until(() => menu.Tutor_GetFirstDecodeLevel() is not null || !menu.ActiveInTree);
        var there = false;
        menu.DecodePage?.MoveToTargetSite(1, () => there = true);
        m_Mask.Block();
        yield return Until(() => there || menu.DecodePage is not { ActiveInTree: true });
        m_Mask.Active = false;
        // The menu's method takes the opposite value: forbidden true is passed on as false.
        Forbid(forbidden => menu.Tutorial_ForbidMoveDecode(!forbidden));
        if (menu.Tutor_GetFirstDecodeLevel()?.GetPlayBtn() is not { } play) yield break;
        hoImg.Box(play, new(800, 600), new(500, 350), 0.3f);
        handImg.PointAt(play.Find("play") ?? play, new(10, 30));
        yield return Click(play);
    }

    /// <summary>Where pictures are mended.</summary>
    IEnumerator<Wait> Tutorial_19()
    {
        if (ConfigurationManager.I.GetMaxLevel_FixGame(onlyUnlock: false) == 0 && UIMenuWindow.I?.GetFixGameEnterBtn() is { ActiveInTree: true } enter)
        {
            Speak(I18n.GetText(Strings.FixGame_tips_4), 200);
            handImg.PointAt(enter, above);
            yield return Wait.For(Run(hoImg.Circle(enter, 400, 200, 0.5f)));
            yield return Click(enter);
        }
    }
}
