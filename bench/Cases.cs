namespace Peekarium.Bench;

/// <summary>The board of mystery cases, and the way from it to the first question.</summary>
static class Cases
{
    public static void Run()
    {
        using var play = Play.Taught();
        play.Until("UIMenuWindow").Wait(3).In(static () => PrefsData.UpCurLevel(20));
        Table.Row("cases, opened", 1, () =>
        {
            play.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Decode, true, true));
            play.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Marlo, true, true));
            Frame(play);
        });
        play.Wait(3);
        var list = play.Get("HomeList/Scroll View/listObj");
        var place = 0f;
        Table.Row("cases, scrolled", 600, () =>
        {
            play.In(() => list.Y = place = (place + 30) % 5000);
            Frame(play);
        });
        // What the player waits for beside the curtain: the files of the case, and its first frames.
        Table.Row("cases, tap to curtain", 1, () =>
        {
            // Back from a case the board stands where the player got to.
            play.In(() => list.Y = 0);
            play.Frames(2).Tap("HomeItem_1").Until("openAnimation");
            play.In(() => ((GameMain)play.Get("GameMain")).BackGame());
            play.Frames(2);
        });
    }

    static void Frame(Play play)
    {
        play.Frames(1);
        Frames.Draw(play.Stage.Draw);
    }
}
