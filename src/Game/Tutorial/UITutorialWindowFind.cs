/*
 * Teaches searching in large pictures: zooming with two fingers, dragging, and tapping what is
 * asked for. Search serves Tutorial_4 and Tutorial_6, of which only the first shows dragging.
 * Spread is the zoom lesson, run by Search and, for pairs of pictures, by Tutorial_8 and
 * Tutorial_10. Both hold the player's own gestures back with Forbid while they show theirs, and
 * have to reach Allow to give them back.
 */
namespace Peekarium;

// The first search, the first wide scene, and the first pair of pictures, alone or in a duel.
partial class UITutorialWindow
{
    /// <summary>
    /// Two stars in chapter 3 are enough to skip the lesson; with one it still runs.
    /// </summary>
    IEnumerator<Wait> Tutorial_4() =>
        Search(UICenterMasterManager.I.GetGameWindowScript<FindHideGameWindow>(WindowID_FourthMode), ConfigurationManager.I.GetFindHideChapterStar(3) >= 2, moves: true);

    /// <summary>
    /// Known once the first entry has a found clip; an empty list does not match the pattern and
    /// counts as unknown.
    /// </summary>
    IEnumerator<Wait> Tutorial_6() =>
        Search(UICenterMasterManager.I.GetGameWindowScript<FindObjGameWindow>(WindowID_SixthMode), ConfigurationManager.I.levelInfos_findObj.infos is [{ foundClips.Count: > 0 }, ..], moves: false);

    IEnumerator<Wait> Tutorial_8()
    {
        if (UICenterMasterManager.I.GetGameWindowScript<DifferentGameWindow>(WindowID_EighthMode) is { } level)
            yield return Wait.For(Run(Spread(level.CloseZoom, level.Tutor_Zoom, level.MainContainer)));
    }

    IEnumerator<Wait> Tutorial_10()
    {
        if (UICenterMasterManager.I.GetGameWindowScript<UIPVPDifferentModeWindow>(WindowID_PVPDifferentMode) is not { } duel) yield break;
        yield return Wait.For(Run(Spread(duel.CloseZoom, duel.Tutor_Zoom, duel.MainContainer)));
    }

    /// <summary>Two fingers bring the picture nearer.</summary>
    IEnumerator<Wait> Spread(Action<bool> closeZoom, Action<float> zoom, TwinPicture? pair = null)
    {
        Forbid(closeZoom);
        hoImg.Block();
        Say(nullDialogImg, Strings.TwoTouch, pair?.Foot);
        (zoomAim.On, zoomAim.Active) = (pair?.First, true);
        yield return Wait.Seconds(1);

        zoomAim.Zoom();
        zoom(0.5f);
        yield return Wait.Seconds(2.5f);

        // The words are left showing here; Search puts them away itself, after the drag.
        zoomAim.Active = false;
        Allow();
    }

    IEnumerator<Wait> Search(SearchWindow? level, bool known, bool moves)
    {
        if (known || level?.FindEasyItem() is not { } clip || level.GetShowingItemForID(clip.id) is not { } card) yield break;
        level.MoveShowingItemToCenter(card, null);
        yield return Wait.For(Run(Spread(level.CloseZoom, level.Tutor_Zoom)));

        // Spread has ended with Allow, so a new ban is needed, this time for scrolling too.
        Forbid(close =>
        {
            level.CloseZoom(close);
            level.CloseScroll(close);
        });
        if (moves)
        {
            // Only when it is nearer is there something to drag.
            level.Tutor_Zoom(1);
            Say(nullDialogImg, Strings.SingleFinger);
            handImg.PointAt(level.Picture, new(200, 0));
            yield return Wait.Seconds(1);
            level.Tutor_Move(0.5f);
            yield return Wait.Seconds(1.2f);
        }

        (nullDialogImg.Active, handImg.Active) = (false, false);
        // All of it comes into sight again.
        if (moves) yield return Wait.Seconds(1);
        yield return Wait.For(Run(hoImg.Circle(card, 960, 120, 0.4f)));
        hoImg.Block(dark: true);
        Say(leftDialogImg, Strings.Showsobjects, card);
        yield return WhenRead();

        leftDialogImg.Active = false;
        // The move reports its end through a callback, and this flag turns that into something
        // Until can ask.
        var arrived = false;
        level.MoveToSpriteClipSite(clip, () => arrived = true);
        yield return Until(() => arrived);
        yield return Wait.For(Run(hoImg.Circle(clip.GetRaycastRect(), 960, 120, 0.4f)));
        handImg.PointAt(clip, default);
        Say(leftDialogImg, Strings.FindItem, clip);
        yield return Until(() => level.Tutor_ClickTargetItem(clip.id));

        Allow();
    }
}
