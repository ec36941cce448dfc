namespace Peekarium;

// The two halves, and the pairs of things that are to look alike in them.
partial class UIFixGameWindow
{
    const float Rim = 28, Gap = 50, MostGrowth = 245;

    /// <summary>The two clips of each goal by the name that they share, in the level's order.</summary>
    readonly OrderedDictionary<string, List<KWTrigger>> targetDic = [];
    readonly List<Half> halves = [];

    /// <summary>A half's mask or frame as its level has it.</summary>
    readonly record struct Half(KWTrigger Clip, float Y, float Height, bool Frame);

    // The places of the masks and frames are the level's, whatever was kept.
    protected override void Built(KWTrigger trigger, LevelClip clip)
    {
        trigger.Name = clip.objName ?? "";
        var (mask, frame) = (trigger.Name is "UpBGMask" or "DownBGMask", trigger.Name is "UpMaskBorder" or "DownMaskBorder");
        if (!mask && !frame) return;
        trigger.AnchoredPosition = new(clip.dx, clip.dy);
        halves.Add(new(trigger, clip.dy, clip.height, frame));
        if (mask) (trigger.Clips, trigger.Tint) = (true, Color.White.Fade(0));
        else Frame(trigger, whole: trigger.Name is "UpMaskBorder");
    }

    void Frame(KWTrigger frame, bool whole)
    {
        frame.Surface = new PictureFrameSurface(Rim);
        var corner = new Vector2(58, -52);
        if (!whole)
        {
            frame.Add(new Image("broken")
            {
                Surface = new DotSurface(Palette.Orange),
                Size = new(104),
                Anchor = new(0, 1),
                AnchoredPosition = corner,
                Children = [new Image("icon", "tab-repair") { Size = new(76) }],
            });
        }
        var mark = frame.Add(new DoneMark("whole", 104) { Anchor = new(0, 1), AnchoredPosition = corner, Active = whole });
        if (!whole) mended = mark;
    }

    // On a tall screen both halves grow away from each other.
    void AdaptContentSize()
    {
        if (halves.Count == 0) return;
        var (highest, lowest) = ((area.Top - area.Bottom) / 2 / layersOriginScale, 0f);
        foreach (var half in halves)
            if (!half.Frame) lowest = Math.Max(lowest, Math.Abs(half.Y) + half.Height / 2);
        var growth = Math.Clamp(highest - lowest - Gap, 0, MostGrowth);
        foreach (var (clip, y, height, _) in halves) (clip.Height, clip.Y) = (height + growth, y + MathF.Sign(y) * growth / 2);
    }

    protected override void TakeGoal(KWTrigger goal)
    {
        if (!targetDic.TryGetValue(goal.Name, out var pair))
        {
            targetDic.Add(goal.Name, pair = []);
            AddFixGameQuestion();
        }
        pair.Add(goal);
    }

    void AddFixGameQuestion()
    {
        if (fixGameQuestionList.Find(static question => !question.Active) is not { } question) fixGameQuestionList.Add(question = m_TargetList.Add(new FixGameQuestion()));
        question.Active = true;
        question.Init();
    }

    // Both clips of a pair are found, also where the scene was not kept.
    void ShowFound()
    {
        foreach (var (name, pair) in targetDic)
        {
            if (IsFound(name))
            {
                Hide(pair);
                NextQuestion()?.Show(isCompleted: true, useAnimation: false, null);
            }
            else if (pair.Exists(goal => info.forbidItem.Contains(goal.id)))
            {
                NextQuestion()?.Forbid(useAnimation: false, null);
            }
        }
    }

    static void Hide(List<KWTrigger> pair)
    {
        foreach (var goal in pair)
        {
            goal.found = true;
            goal.HideItem();
        }
    }

    bool IsFound(string name) => targetDic.TryGetValue(name, out var pair) && pair.Exists(goal => info.foundClips.Contains(goal.id));
    FixGameQuestion? NextQuestion() => fixGameQuestionList.Find(static question => question is { Active: true, Open: true });

    /// <summary>The scene has spoilt a goal; it may free all again.</summary>
    public void ShowingItemForbid(int triggerid)
    {
        if (info.forbidItem.Contains(triggerid)) return;
        info.forbidItem.Add(triggerid);
        WriteInfo();
        if (GetTriggerScriptByID(triggerid) is not { } trigger || !targetDic.TryGetValue(trigger.Name, out var pair)) return;
        foreach (var goal in pair.Where(static goal => goal.isTrueGoal))
        {
            if (errorItemList.Find(static item => !item.Active) is not { } item) errorItemList.Add(item = view.Add(new ErrorItem()));
            item.Show(goal, view, nofill: false);
        }
        NextQuestion()?.Forbid(useAnimation: true, null);
    }

    public void ShowingItemFree()
    {
        info.forbidItem.Clear();
        WriteInfo();
    }
}
