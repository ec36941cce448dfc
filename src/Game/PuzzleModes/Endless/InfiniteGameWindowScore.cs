namespace Peekarium;

// The clock, the points, and the end.
partial class InfiniteGameWindow
{
    const int taskAddtionTime = 5, wrongTapTime = 10;

    Tween? t;
    int currentScore, currentSingleItemScore_1, currentSingleItemScore_2, _groupIndex;

    protected override float MaxTime => 120;
    protected override float TimerToolTime => 60;
    protected override string TimeText(int seconds) => $"{seconds / 60}:{seconds % 60:00}";
    protected override void TimeOver() => ShowGameOverWindow(false);

    void AddScore(int points)
    {
        var from = currentScore;
        currentScore += points;
        t?.Kill();
        t = scoreText.Count(from, currentScore, 0.3f, score => scoreText.Text = I18n.GetLine(Strings.Score, MathF.Round(score)));
    }

    // What a thing is worth is set when a stage begins; later groups of the stage keep it.
    void RefreshSingleItemScore()
    {
        currentSingleItemScore_1 = refreshConfig.taskScore / (task_1?.count ?? 1);
        currentSingleItemScore_2 = refreshConfig.taskScore / (task_2?.count ?? 1);
    }

    void ClickFailHandle(Vector2 at)
    {
        Buzz();
        GameCenterController.I.ShowFailTip(at, this);
        LoseTime(wrongTapTime);
    }

    /// <param name="initiative">The player has left by himself.</param>
    void ShowGameOverWindow(bool initiative)
    {
        IsInGame = false;
        TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = true;
        var best = PVPDataHelper.GetChallengeScore(week: false);
        PVPDataHelper.SetChallengeScore(currentScore, force: false);
        UICenterMasterManager.I.ShowWindowDelay(WindowDelay, WindowID_FifthGameOver, new(new FifthGameOverContextData(currentScore, best, currentScore >= 1 ? currentRankIndex : 0, new(
            () =>
            {
                AddTime2Timer(TimerToolTime);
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
