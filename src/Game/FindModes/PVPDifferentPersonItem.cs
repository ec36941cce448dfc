namespace Peekarium;

/// <summary>Somebody in a duel, and how far he is. That of an opponent plays for him.</summary>
public sealed class PVPDifferentPersonItem : Node, IStep
{
    readonly Label scoreText;
    Tween? tweener;
    int round = -1, currentClipIndex, waitInterval;
    float timer, stepTimer;
    bool active, followLogic, waitLogic;

    public PVPDifferentPersonItem(AIPerson person) : base("PVPDifferentPersonItem")
    {
        (aiID, isPlayer) = (person.id, person.isPlayer);
        var hue = isPlayer ? Palette.Yellow : null;
        Portrait head;
        Children =
        [
            head = new Portrait("head", 186, hue) { Y = 22, Interactable = false },
            new Card("score", hue, 190, 78) { Y = -88, Hits = false, Children = [scoreText = new Heading("text", fontSize: 36) { Size = new(180, 66) }] },
        ];
        head.Show(person.Face);
        NextRound();
    }

    public bool isPlayer { get; }
    public int aiID { get; }
    public required Action Finished { get; init; }

    /// <summary>What it takes to end the round.</summary>
    public int needFindItemCount { get; set { field = value; ShowCount(); } } = 10;

    int FoundItemCount => PVPAIHelper.GetFoundItemCount(aiID);
    List<DifferentAIClip> Steps => PVPAIHelper.GetAIPerson(aiID)?.aiCore?.Clips(round) ?? [];

    void ShowCount() => scoreText.Text = $"<size=50>{FoundItemCount}</size>/{needFindItemCount}";

    public void NextRound()
    {
        round++;
        PVPAIHelper.SetFoundItemCount(aiID, 0);
        (currentClipIndex, timer, stepTimer) = (0, 0, 0);
        (active, followLogic, waitLogic) = (true, true, true);
        waitInterval = Stage.Now.Random.Next(PVPAIHelper.WaitIntervalMin, PVPAIHelper.WaitIntervalMax);
        ShowCount();
    }

    public void Stop()
    {
        active = false;
        tweener?.Kill();
        Scale = Vector3.One;
    }

    public void AddFoundItemCount()
    {
        var count = PVPAIHelper.AddFoundItemCount(aiID);
        ShowCount();
        Shake(needFindItemCount - count);
    }

    // Once a second it looks whether the time of the next find has come.
    public void Step(float seconds)
    {
        if (!active || isPlayer) return;
        timer += seconds;
        stepTimer += seconds;
        if (stepTimer < 1) return;
        stepTimer = 0;
        if (Steps.ElementAtOrDefault(currentClipIndex) is not { } clip || timer < clip.time) return;
        timer = 0;
        currentClipIndex++;
        PVPAIHelper.SetFoundItemCount(aiID, clip.count);
        ShowCount();
        CheckWaitLogic();
        Shake(needFindItemCount - clip.count);
        if (clip.count >= needFindItemCount) Finished();
    }

    /// <summary>Who is far ahead of the player gives him time, once a round.</summary>
    void CheckWaitLogic()
    {
        if (!waitLogic || FoundItemCount - PVPAIHelper.GetFoundItemCount(0) < waitInterval) return;
        waitLogic = false;
        Steps.ElementAtOrDefault(FoundItemCount)?.time = PVPAIHelper.Between(PVPAIHelper.WaitTimeMin, PVPAIHelper.WaitTimeMax);
    }

    /// <summary>Who has fallen behind the player hurries, once a round.</summary>
    public void CheckFollowLogic()
    {
        if (!followLogic || isPlayer || PVPAIHelper.GetFoundItemCount(0) - FoundItemCount < PVPAIHelper.FollowInterval) return;
        followLogic = false;
        foreach (var clip in Steps.Skip(FoundItemCount).Take(Stage.Now.Random.Next(PVPAIHelper.FollowInterval) + 1))
            clip.time = PVPAIHelper.Between(PVPAIHelper.FollowTimeMin, PVPAIHelper.FollowTimeMax);
    }

    // An opponent who is nearly there keeps beating like a heart.
    void Shake(int remains)
    {
        tweener?.Kill();
        Scale = Vector3.One;
        tweener = remains > 1 || isPlayer
            ? this.ScaleTo(1.2f, 0.2f).Loop(2, Loop.BackAndForth)
            : this.ScaleTo(1.1f, 0.2f).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
    }
}
