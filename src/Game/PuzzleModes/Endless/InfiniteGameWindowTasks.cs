namespace Peekarium;

// What is looked for. A stage is a number of tasks that come in groups of one or two.
partial class InfiniteGameWindow
{
    const int refreshListInterval = 3;

    SpriteRefreshConfig_infinite refreshConfig = new();
    GameTask? task_1, task_2;
    float currentRankIndex;
    int currentLevelIndex, currentListCount, taskRemainSize, maxGroupCount, currentGrounpIndex;

    /// <summary>The kinds that were asked for lately.</summary>
    readonly List<int> refreshKeyCache = [];
    /// <summary>How many things of each kind lie on the strip.</summary>
    readonly Dictionary<int, int> tagsDic = [];

    static GameTask? Open(GameTask? task) => task is { Finished: false } ? task : null;

    // After the last stage of the table its rules stay.
    void SetSpriteRefreshConfig()
    {
        var stages = ConfigurationManager.I.infiniteSpriteRefreshConfigs;
        if (currentLevelIndex < stages.Count)
        {
            refreshConfig = stages[currentLevelIndex];
            currentRankIndex = (float)refreshConfig.rankIndex + Stage.Now.Random.Next(1, 10) * 0.1f;
        }
        else
        {
            currentRankIndex += Stage.Now.Random.Next(5, 10) * 0.1f;
        }
    }

    void RefreshLevelData()
    {
        taskRemainSize = refreshConfig.taskTotalCount;
        maxGroupCount = (int)Math.Ceiling(refreshConfig.taskTotalCount / (double)refreshConfig.onceRefreshCount);
        currentGrounpIndex = 0;
    }

    void RefreshLevel()
    {
        processLevelText.Text = $"{currentLevelIndex + 1}";
        RefreshLevelData();
        RefreshTaskShowing();
        RefreshSingleItemScore();
        ShowStartTip(0, 0, true, () => IsInGame = true);
    }

    /// <summary>Draws the next group when nothing of the last is open any more, and says whether it did.</summary>
    bool RefreshTaskShowing()
    {
        var next = Open(task_1) is null && Open(task_2) is null && currentGrounpIndex < maxGroupCount;
        if (next && !tagsDic.Keys.Any(static tag => tag > 0))
        {
            // Without anything to ask for the stage could not end.
            (next, IsInGame) = (false, false);
            LoadImage(ShowNextGroup);
        }
        if (next)
        {
            task_1 = NextTask(1);
            task_2 = NextTask(2);
            currentGrounpIndex++;
        }
        var (first, second) = (Open(task_1), Open(task_2));
        (taskCards[0].Text, taskCards[1].Text) = (first?.GetTaskCountStr(), second?.GetTaskCountStr());
        var alone = first is null || second is null;
        foreach (var card in taskCards) (card.Width, card.X) = alone ? (660, 66) : (430, card == taskCards[0] ? -160 : 292);
        remainSize.Count = GetRealRemainSize();
        return next;
    }

    void ShowNextGroup()
    {
        if (!RefreshTaskShowing()) return;
        IsInGame = false;
        ShowStartTip(0.2f, 0.3f, false, () => IsInGame = true);
    }

    GameTask? NextTask(int place)
    {
        if (taskRemainSize < 1 || refreshConfig.onceRefreshCount < place) return null;
        taskRemainSize--;
        var task = GenerateTask();
        if (task is null) Debuger.Log("库中无任务");
        return task;
    }

    GameTask? GenerateTask()
    {
        List<int> candidates = [.. tagsDic.Keys.Where(static tag => tag > 0)];
        if (refreshKeyCache.Count >= candidates.Count) refreshKeyCache.Clear();
        candidates.RemoveAll(refreshKeyCache.Contains);
        if (candidates.Count == 0)
        {
            Debuger.Log("字典库中的任务总数为0");
            return null;
        }
        var key = candidates[Stage.Now.Random.Next(candidates.Count)];
        if (hastutorial)
        {
            const int Feathers = 51;
            hastutorial = false;
            if (tagsDic.ContainsKey(Feathers)) key = Feathers;
        }
        refreshKeyCache.Add(key);
        return new(key, Math.Min(tagsDic[key], refreshConfig.maxRefreshCount));
    }

    int GetRealRemainSize() => taskRemainSize + (Open(task_1) is null ? 0 : 1) + (Open(task_2) is null ? 0 : 1);
    bool IsCompletedLevel() => GetRealRemainSize() < 1;

    void AddTagByDic(int tag) => tagsDic[tag] = tagsDic.GetValueOrDefault(tag) + 1;

    void MinusTagsByDic(int[] tags)
    {
        foreach (var tag in tags)
            if (tagsDic.GetValueOrDefault(tag) < 2) tagsDic.Remove(tag);
            else tagsDic[tag]--;
    }

    void RefreshTagsDic()
    {
        tagsDic.Clear();
        foreach (var item in spawnItems) Count(item);
    }

    void CheckClickHandle(SpawnItem item, Vector2 at)
    {
        CheckCloseGlassToolView(item);
        var tags = item.spawnItemConfig!.tag;
        var hit = Find(task_1, tags, currentSingleItemScore_1) | Find(task_2, tags, currentSingleItemScore_2);
        if (hit)
        {
            RefreshTagsDic();
            AudioManager.I.PlaySound(AudioName.FindItem);
            MinusTagsByDic(tags);
            EffectManager.I.PlayStarBoomParticle(item.GetCenterWorldPosition());
            GenerateNewSpawnItem(item);
            ShowNextGroup();
        }
        else
        {
            ClickFailHandle(at);
        }
        if (IsCompletedLevel()) ShowLevelIntervalWindow();
    }

    bool Find(GameTask? task, int[] tags, int score)
    {
        if (Open(task) is null || !task!.Contain(tags)) return false;
        task.Minus(1);
        AddScore(score);
        if (!task.Finished) return true;
        TaskHelper.UpdateTaskProcess(TaskTarget.FindThings, "1");
        AddTime2Timer(taskAddtionTime);
        SendAdjust_FoundItem(_groupIndex++);
        return true;
    }

    void ShowLevelIntervalWindow()
    {
        IsInGame = false;
        var bonus = refreshConfig.bonusTime;
        currentLevelIndex++;
        SetSpriteRefreshConfig();
        UICenterMasterManager.I.ShowWindowDelay(WindowDelay, WindowID_FifthLevelInterval, new(new LevelIntervalContextData(() =>
        {
            AddTime2Timer(bonus);
            if (++currentListCount < refreshListInterval)
            {
                RefreshLevel();
                return;
            }
            currentListCount = 0;
            LoadImage(RefreshLevel);
        }, refreshConfig.taskTotalCount, bonus, currentScore)));
    }
}
