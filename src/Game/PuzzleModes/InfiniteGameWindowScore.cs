namespace Peekarium;

// The clock, the points, and the end.
partial class InfiniteGameWindow
{
    const float gameTotalTime = 120;
    const int taskAddtionTime = 5, wrongTapTime = 10, moreTime = 60;

    Tween? t, seq;
    float timer;
    bool setDangerColor;
    int currentScore, currentSingleItemScore_1, currentSingleItemScore_2, _groupIndex, shownSeconds;

    void TickTime(float seconds)
    {
        if (!IsInGame) return;
        timer -= seconds;
        if (timer <= 10 && !setDangerColor)
        {
            Warn(timer);
            setDangerColor = true;
        }
        if (timer <= 0)
        {
            timer = 0;
            ShowGameOverWindow(false);
        }
        SetTimeText(timer);
    }

    void Warn(float time)
    {
        SetTimerBarColor(time);
        information.Hurry = time <= 10;
    }

    void SetTimeText(float time)
    {
        var seconds = (int)MathF.Ceiling(MathF.Max(time, 0));
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        information.Text.Text = $"0{seconds / 60}\"{seconds % 60:00}\"";
    }

    void AddTime2Timer(float seconds)
    {
        ShowAddtimeAnimation(seconds);
        DebugSys.Log($"timer:{timer} add:{seconds}", 1);
        timer = MathF.Min(timer + seconds, gameTotalTime);
        Warn(timer);
        setDangerColor = false;
        SetTimeText(timer);
    }

    void ShowAddtimeAnimation(float seconds)
    {
        const float Low = 480, Rise = 300;
        addtimeText.Text = $"+{seconds}s";
        (addtimeText.Alpha, addtimeText.Y) = (1, Low);
        seq?.Kill();
        seq = new Sequence(addtimeText).Append(addtimeText.MoveYTo(Low + Rise, 2)).Join(addtimeText.FadeTo(0, 1).Delay(1)).Play();
    }

    protected override void OnUseTimerToolSuccess()
    {
        base.OnUseTimerToolSuccess();
        AddTime2Timer(moreTime);
    }

    void AddScore(int points)
    {
        var from = currentScore;
        currentScore += points;
        t?.Kill();
        t = scoreText.Count(from, currentScore, 0.3f, score => scoreText.Text = $"{I18n.GetText(Strings.Score)}:{MathF.Round(score)}");
    }

    // What a thing is worth is set when a stage begins; later groups of the stage keep it.
    void RefreshSingleItemScore()
    {
        currentSingleItemScore_1 = refreshConfig.taskScore / (task_1?.count ?? 1);
        currentSingleItemScore_2 = refreshConfig.taskScore / (task_2?.count ?? 1);
    }

    void ClickFailHandle(Vector2 at)
    {
        AudioManager.I.PlayVibrate();
        AudioManager.I.PlaySound(AudioName.SecondError);
        GameCenterController.I.ShowFailTip(at, this);
        timer -= wrongTapTime;
    }

    /// <param name="initiative">The player has left by himself.</param>
    void ShowGameOverWindow(bool initiative)
    {
        IsInGame = false;
        Warn(100);
        TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = true;
        var best = PVPDataHelper.GetChallengeScore(week: false);
        PVPDataHelper.SetChallengeScore(currentScore, force: false);
        UICenterMasterManager.I.ShowWindowDelay(WindowDelay, WindowID_FifthGameOver, new(new FifthGameOverContextData(currentScore, best, currentScore >= 1 ? currentRankIndex : 0, new(
            () =>
            {
                AddTime2Timer(moreTime);
                IsInGame = true;
            },
            () =>
            {
                try
                {
                    SendAdjust(initiative ? -2 : 0, currentLevelIndex);
                    ReturnHome();
                }
                catch (Exception e) { Stage.Now.Log(LogKind.Error, $"Kelbo:{Name}:ShowGameOverWindow:callback_2:{e.Message}", $"{e}"); }
            },
            ReturnHome))));
    }

    void ReturnHome()
    {
        ZQReportHelper.LevelCompleteReport(1, (int)duration, currentLevelIndex + 1);
        GameCenterController.I.ReturnToMenuWindow();
    }
}
