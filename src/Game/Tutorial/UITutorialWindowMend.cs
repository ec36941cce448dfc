namespace Peekarium;

// The party that fell over: how pictures are mended. The numbers are the triggers of its scene.
partial class UITutorialWindow
{
    const float Lean = -30;

    static readonly Vector2 over = new(-10, 30);

    IEnumerator<Wait> Tutorial_18()
    {
        if (UIFixGameWindow.I is not { } game) yield break;
        yield return Wait.For(Run(Listen(I18n.GetText(Strings.FixGame_tips_3), 150, dark: true)));

        // The hand leads, but whoever sees what else is wrong may mend it first.
        KeepFree(game.PauseButton, game.Find<Node>("Scroll View"));
        if (Broken(game, 4))
        {
            yield return Wait.For(Run(Touch(game, 43)));
            yield return Wait.For(Run(Carry(game, 48, 4)));
        }
        yield return Wait.For(Run(Touch(game, 15)));
        if (Broken(game, 5)) yield return Wait.For(Run(Carry(game, 18, 21, Lean)));
        if (Broken(game, 6)) yield return Wait.For(Run(Carry(game, 24, 19, Lean)));
        SystemDefine.WriteTutorial(Lesson.Mending);

        // Nothing is carried to him who stands on his head: the hand shows where to press, and holds nobody up.
        HoldsBack = false;
        if (Broken(game, 7) && game.GetTriggerScriptByID(16) is { ActiveInTree: true } bear)
        {
            handImg.PointAt(bear, over);
            yield return While(bear);
        }
    }

    static bool Broken(UIFixGameWindow game, int id) => game.GetTriggerScriptByID(id) is { goalItem: true, found: false };

    IEnumerator<Wait> Touch(UIFixGameWindow game, int id)
    {
        if (game.GetTriggerScriptByID(id) is not { ActiveInTree: true } on) yield break;
        hoImg.Open(on);
        handImg.PointAt(on, over);
        yield return While(on);
        yield return Wait.For(Run(Watch()));
    }

    IEnumerator<Wait> Carry(UIFixGameWindow game, int id, int to, float lean = 0)
    {
        if (game.GetTriggerScriptByID(id) is not { ActiveInTree: true } thing || game.GetTriggerScriptByID(to) is not { } place) yield break;
        hoImg.Open(thing);
        handImg.Lean = lean;
        handImg.Lead(thing, over, place, over, 1.5f);
        yield return While(thing);
        handImg.Lean = 0;
        yield return Wait.For(Run(Watch()));
    }

    // What the player has done is seen before the next step.
    IEnumerator<Wait> Watch()
    {
        (hoImg.Active, handImg.Active) = (false, false);
        m_Mask.Block();
        yield return Wait.Seconds(0.5f);
        m_Mask.Active = false;
    }
}
