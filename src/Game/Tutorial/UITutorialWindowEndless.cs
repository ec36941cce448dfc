/*
 * Explains the endless game's screen: the objects asked for, what remains and the clock, each
 * framed by the hole and read before the next. Then a hand shows how to move the strip, and two
 * marked objects are left for the player to find. Without the game's window Tutorial_5 ends at
 * once.
 */
namespace Peekarium;

// The endless mode.
partial class UITutorialWindow
{
    IEnumerator<Wait> Tutorial_5()
    {
        if (UICenterMasterManager.I.GetGameWindowScript<InfiniteGameWindow>(WindowID_FifthMode) is not { } game) yield break;
        var task = game.Tutor_GetTargetTypePos;
        hoImg.Box(task, new(1400, 260), task.Size / 2 + new Vector2(14), 0.4f);
        // Box is not awaited as Circle is, so this wait has to match the 0.4 given to it.
        yield return Wait.Seconds(0.4f);
        Say(leftDialogImg, Strings.Showsobjects, task);
        yield return WhenRead();

        leftDialogImg.Active = false;
        yield return Wait.For(Run(hoImg.Circle(game.Tutor_GetRemainSizeTextPos, 480, 60, 0.4f)));
        Say(rightDialogImg, Strings.Remaining, game.Tutor_GetRemainSizeTextPos);
        yield return WhenRead();

        rightDialogImg.Active = false;
        var clock = game.Tutor_GetTimerPos;
        hoImg.Box(clock, new(800, 400), clock.Size / 2 + new Vector2(24), 0.4f);
        yield return Wait.Seconds(0.4f);
        Say(topDialogImg, Strings.Findall, clock);
        yield return WhenRead();

        topDialogImg.Active = false;
        hoImg.Block();
        if (game.Tutor_Move(500, 1))
        {
            Say(nullDialogImg, Strings.SingleFinger);
            handImg.Lead(game.Tutor_GetStrip, new(250, 0), game.Tutor_GetStrip, new(-250, 0), 1);
            yield return Wait.Seconds(2.6f);
        }

        hoImg.Active = nullDialogImg.Active = handImg.Active = false;
        game.onTutorial = true;
        foreach (var marked in (int[])[25, 50])
        {
            game.MarkItem(marked);
            yield return Wait.Seconds(0.5f);
            // The second object is marked only when targetGlassItem is empty again, so 50 waits
            // for 25.
            yield return Until(() => game.targetGlassItem is null);
        }
    }

    IEnumerator<Wait> Tutorial_14() => Listen("在移动中寻找任务道具这难不倒你吧!", 550);
}
