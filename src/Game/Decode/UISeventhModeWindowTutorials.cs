namespace Peekarium;

// The tutorials that begin with a level, and what they look up in it.
partial class UISeventhModeWindow
{
    const string First = "01", Second = "60";

    void AwaitTutorial(string head)
    {
        if (!ABTest_011.ContainNewTutorial()) hastutorial = SystemDefine.HasTutorial(TutorialFlag.OldRiddles);
        else if (head is First or Second) hastutorial = SystemDefine.HasTutorial(head is First ? Lesson.FirstRiddleWhole : Lesson.SecondRiddle);
        if (hastutorial) CanShowLimitAD(false);
    }

    void StartTutorial()
    {
        if (!hastutorial) return;
        // Who left in the middle of the first lesson goes on there.
        var fresh = !IsFestival && ((FoundCount == 0 && !info.passLevel)
            || (Head is First && FoundCount < maxClipCount && info.starCount < 2));
        if (!ABTest_011.ContainNewTutorial())
        {
            hastutorial = false;
            SystemDefine.WriteTutorial(Lesson.FirstRiddle);
            if (fresh && m_LevelData!.levelID == 1) Teach(Lesson.FirstRiddle);
        }
        else if (Head is First or Second)
        {
            hastutorial = Head is Second;
            var tutorial = hastutorial ? Lesson.SecondRiddle : Lesson.FirstRiddle;
            if (fresh) Teach(tutorial);
            else SystemDefine.WriteTutorial(tutorial);
        }
        else
        {
            hastutorial = false;
        }
    }

    /// <summary>The clip of a trigger, hidden or not.</summary>
    public Node? GetTutorTarget(int id) => GetKWtriggerByID(id);
    public bool Tutor_ClickTargetItem(int id) => GoalItemHasFound(id);

    public ShowingItem_Decode? GetFirstShowingItem() => GetShowingItemByIndex(0);
    public ShowingItem_Decode? GetShowingItemByIndex(int index) => showingItems.ElementAtOrDefault(index);
    public int GetShowingItemNum() => showingItems.Count;

    public bool HasTipShowing => tips.Shown;
    public PushButton Tutorial_GetGetTipBtn() => tips.getBtn;
    public Node Tutorial_GetItemShowingRT() => bar;

    /// <summary>The scene comes nearer, and goes back.</summary>
    public void Tutor_Zoom(float time)
    {
        var rest = view.Scale;
        view.ScaleTo(rest * 1.5f, time);
        view.ScaleTo(rest, time).Delay(2 * time);
    }
}
