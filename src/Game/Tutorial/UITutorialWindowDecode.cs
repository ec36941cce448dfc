/*
 * Leads the player through the first riddles by coroutines that show a hand, a hole in a cover and
 * speech bubbles, then wait for the level to change. Tutorial_9 and Tutorial_12 teach the same
 * riddle and share SecondGoal and WaterFlower; Tutorial_13 teaches a second one. A step runs with
 * Wait.For(Run(...)), so its caller goes on only when it has ended. The steps share hoImg, handImg
 * and HoldsBack, so what one leaves showing stays until another clears it.
 */
namespace Peekarium;

// The first riddles. The numbers are the triggers of their scenes.
partial class UITutorialWindow
{
    static readonly Vector2 above = new Vector2(0, 0.3f) / WorldUnit, beside = new Vector2(-0.1f, 0.2f) / WorldUnit;

    /// <summary>So long a player may look for the first goal without being taught.</summary>
    const float TrySeconds = 20;

    void Lead(Node from, Node to) => handImg.Lead(from, beside, to, above, 1);

    IEnumerator<Wait> Tutorial_9()
    {
        if (UISeventhModeWindow.I is not { } level || level.GetFirstShowingItem() is not { } card) yield break;
        if (!level.GoalItemHasFound(1)) yield return Wait.For(Run(FirstGoal(level, card)));
        if (!level.GoalItemHasFound(20)) yield return Wait.For(Run(SecondGoal(level)));

        // The player goes on alone, and gets a hand if he doesn't. Who has left the level is still to learn the rest.
        if (!level.GoalItemHasFound(20)) yield break;
        // Written before the flower, so the lesson counts even if the player leaves during the
        // wait or at the flower.
        SystemDefine.WriteTutorial(Lesson.FirstRiddleWhole);
        hoImg.Active = handImg.Active = HoldsBack = false;
        yield return Wait.Seconds(10);

        // Alive is asked first, for the window may be gone after ten seconds. Targets 37 and 38
        // are what WaterFlower itself waits for: if one stands, the player has come so far
        // unaided.
        if (!level.Alive() || level.GoalItemHasFound(38) || Stands(level.GetTutorTarget(38)) || Stands(level.GetTutorTarget(37))) yield break;
        yield return Wait.For(Run(WaterFlower(level)));
    }

    IEnumerator<Wait> WaterFlower(UISeventhModeWindow level)
    {
        if (Stands(level.GetTutorTarget(25)))
        {
            handImg.PointAt(level.GetTutorTarget(25), beside);
            yield return While(level.GetTutorTarget(25));
        }
        if (level.GetTutorTarget(27) is { } can && level.GetTutorTarget(32) is { } pot) Lead(can, pot);
        // The goal itself is among the ways out, so a player who is ahead of the hand does not
        // leave this waiting.
        yield return Until(() => Stands(level.GetTutorTarget(37)) || Stands(level.GetTutorTarget(38)) || level.GoalItemHasFound(38));

        handImg.Active = false;
        yield return Wait.Seconds(2);

        handImg.PointAt(level.GetTutorTarget(38), beside);
        yield return Until(() => level.GoalItemHasFound(38));
    }

    const string PhotoFound = "Tutorial_12_2", ToysTouched = "Tutorial_12_3";

    // The first riddle again, in three parts; who has left goes on with the next.
    IEnumerator<Wait> Tutorial_12()
    {
        if (UISeventhModeWindow.I is not { } level) yield break;
        if (!Store.Has(PhotoFound)) yield return Wait.For(Run(Find(level, 1)));
        // Set even if Find had nothing to press, since it ends at once for an object that is found
        // or absent.
        Flag.Set(PhotoFound);
        if (Flag.First(ToysTouched))
        {
            if (Missing(level, 23)) yield return Wait.For(Run(Press(level.GetKWtriggerByID(21))));
            yield return Wait.For(Run(Find(level, 23)));
            yield return Wait.For(Run(Find(level, 12)));
        }
        if (Missing(level, 20))
        {
            yield return Wait.For(Run(SecondGoal(level)));
            // A finished SecondGoal leaves the hole and the hand on target 20, so they are put
            // away here.
            hoImg.Active = handImg.Active = HoldsBack = false;
        }
        if (Missing(level, 38)) yield return Wait.For(Run(WaterFlower(level)));
        SystemDefine.WriteTutorial(Lesson.FirstRiddleWhole);
    }

    /// <summary>
    /// An absent trigger, or one that is no goal, counts as not missing, because the pattern fails
    /// on null. Trigger 20 is missing only when it is there, is a goal and has not been found.
    /// </summary>
    static bool Missing(UISeventhModeWindow level, int id) => level.GetKWtriggerByID(id) is { goalItem: true, found: false };

    IEnumerator<Wait> Find(UISeventhModeWindow level, int id)
    {
        if (Missing(level, id)) yield return Wait.For(Run(Press(level.GetKWtriggerByID(id))));
    }

    IEnumerator<Wait> Press(KWTrigger? on)
    {
        if (on is not { ActiveInTree: true }) yield break;
        // Made before the circle closes in and awaited after it, so that a tap in between can
        // count.
        var tapped = Tap(on);
        yield return Wait.For(Run(hoImg.Circle(on, 300, 150, 0.5f)));
        handImg.PointAt(on, beside);
        yield return tapped;
        (hoImg.Active, handImg.Active) = (false, false);
    }

    /// <summary>
    /// Forbid and Allow are a pair, so no yield break may come between them.
    /// </summary>
    IEnumerator<Wait> FirstGoal(UISeventhModeWindow level, Node card)
    {
        Forbid(level.SetForbidOperation);
        yield return Wait.For(Run(hoImg.Circle(card, 960, 120, 0.4f)));
        Say(leftDialogImg, Strings.Clicktohints, card);
        handImg.PointAt(card, above);
        yield return Until(() => level.HasTipShowing);

        leftDialogImg.Active = false;
        hoImg.Clear();
        hoImg.Open(level.GetTutorTarget(2));
        // The hand already points at target 1 while the hole is still on 2; once 2 is gone only
        // the hole has to move.
        handImg.PointAt(level.GetTutorTarget(1), beside);
        yield return While(level.GetTutorTarget(2));

        hoImg.Open(level.GetTutorTarget(1));
        yield return While(level.GetTutorTarget(1));

        Allow();
        level.CloseTips();
    }

    IEnumerator<Wait> SecondGoal(UISeventhModeWindow level)
    {
        if (level.GetTutorTarget(7) is not { } wool || level.GetTutorTarget(13) is not { } cat) yield break;
        hoImg.Open(wool);
        KeepFree(level.PauseButton, cat);   // who pulls the cat to the wool is told what she waits for
        Lead(wool, cat);
        yield return While(cat);

        hoImg.Open(level.GetTutorTarget(20));
        handImg.PointAt(level.GetTutorTarget(20), beside);
        yield return While(level.GetTutorTarget(20));
    }

    IEnumerator<Wait> Tutorial_13()
    {
        if (UISeventhModeWindow.I is not { } level || level.GetShowingItemByIndex(0) is not { } card) yield break;
        // First the player tries alone. Who gives the snowman his nose needs no help, and who asks for a hint is shown the rest.
        HoldsBack = false;
        var patient = Stage!.Time + TrySeconds;
        // Time alone does not end the trial: begun at 5 it is up at 25, but a player who is not in
        // the game then is left alone until he is. The dead level is asked for first, so that
        // nothing more is asked of it.
        yield return Until(() => !level.Alive() || level.HasTipShowing || Stands(level.GetTutorTarget(12)) || (Stage!.Time >= patient && level.IsInGame));
        if (!level.Alive()) yield break;
        if (Stands(level.GetTutorTarget(12)))
        {
            SystemDefine.WriteTutorial(Lesson.SecondRiddle);
            yield break;
        }
        HoldsBack = true;
        if (!level.HasTipShowing)
        {
            yield return Wait.For(Run(Listen(I18n.GetText(Strings.GuideFind_13), 150, dark: true)));

            yield return Wait.For(Run(hoImg.Circle(card, 960, 120, 0.4f)));
            Say(leftDialogImg, Strings.GuideFind_14, card);
            handImg.PointAt(card, above);
            yield return Until(() => level.HasTipShowing);
        }

        hoImg.Block();
        (leftDialogImg.Active, handImg.Active) = (false, false);
        yield return Wait.Seconds(0.5f);

        var getTip = level.Tutorial_GetGetTipBtn();
        if (getTip.Active)
        {
            yield return Wait.For(Run(hoImg.Circle(getTip, 300, 150, 0.4f)));
            handImg.PointAt(getTip, above);
            yield return Click(getTip);
            hoImg.Block();
            handImg.Active = false;
        }
        yield return Wait.Seconds(0.5f);

        if (level.GetTutorTarget(15) is not { } carrot || level.GetTutorTarget(12) is not { } nose) yield break;
        if (level.HasTipShowing && getTip.Parent!.IsContact(carrot))
        {
            // The tip lies over what is to be dragged: a tap when it is read.
            yield return Tap();
            level.CloseTips();
        }
        hoImg.Open(carrot);
        Lead(carrot, nose);
        // The reverse of While: this waits until the nose stands, as the trial above did with
        // target 12.
        yield return Until(nose);

        // What the player has done is seen first.
        handImg.Active = false;
        m_Mask.Block();
        yield return Wait.Seconds(2);
        yield return Wait.For(Run(Listen(I18n.GetText(Strings.GuideFind_15), 430)));

        SystemDefine.WriteTutorial(Lesson.SecondRiddle);
    }
}
