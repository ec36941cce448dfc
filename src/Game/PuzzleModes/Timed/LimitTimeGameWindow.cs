namespace Peekarium;

/// <summary>Six things in a minute, drawn by chance from those in the picture. The three levels differ by how their things behave.</summary>
public abstract class LimitTimeGameWindow : TimedGameWindow, IClick
{
    const int findCount = 6;
    const float MissSeconds = 5;

    readonly SearchRoom mainImageView;
    readonly Node TopContainer;
    readonly ProcessOverlay processOverlay;
    readonly PropButton timerTool, glassTool;
    readonly GoalBar bottombg = new();
    readonly LimitTimeAD limitTimeAD = new("LimitTimeAD");
    LimitTimeLevelInfo progress = new();

    /// <summary>The picture, and what lies before all that can be found in it.</summary>
    protected readonly ZoomPicture root = new("root");
    protected readonly Node front;

    /// <summary>All things of the picture, in the level's order.</summary>
    protected List<SpriteClip> spriteClips { get; private set; } = [];

    protected LimitTimeGameWindow() : base(new Clock("RemainTime", "Text", 290))
    {
        front = root.Add(new Node("front") { BlocksHits = false });
        TopContainer = new Node("TopContainer")
        {
            Pivot = new(0.5f, 1),
            AnchorMax = Vector2.One,
            Children =
            [
                new IconButton("pauseButton", "pause") { Anchor = new(0, 1), AnchoredPosition = new(86, -82), Clicked = PauseBtnOnClick },
                clock,
                processOverlay = new ProcessOverlay("ProcessOverlay"),
                timerTool = new PropButton("timerTool", "timer") { Anchor = new(0.5f, 0), AnchoredPosition = new(-128, 78), Clicked = TimerToolOnClick },
                glassTool = new PropButton("glassTool", "Sprites/Atlas/PropIconAtlas/magnifier") { Anchor = new(0.5f, 0), AnchoredPosition = new(128, 78), Clicked = () => GlassToolOnClick(-1, true) },
            ],
        };
        var wall = new Backdrop(new WallSurface());
        Children =
        [
            wall,
            mainImageView = new SearchRoom(root, TopContainer, bottombg, wall)
            {
                Parts = [(clock, new(-150, -82), new(88, -82)), (processOverlay, new(280, -82), new(0, -206)), (TopContainer.Add(limitTimeAD), new(-388, -212), new(0, -212))],
            },
            .. Overlays,
            TopContainer, bottombg, maskObj,
        ];
    }

    public abstract string assetName { get; }
    protected override (NormalLevelConfig? Row, string Group) LevelPicture => (new() { assetName = assetName, showingImgName = assetName }, Mode.Group);

    /// <summary>Puts a thing of the level onto the picture.</summary>
    protected abstract SpriteClip MakeClip(ClipSiteInfo part, Sprite?[] sprites);

    /// <summary>Whether a tap finds it now.</summary>
    protected virtual bool CanFind(SpriteClip clip) => true;
    protected virtual void Found(SpriteClip clip) => clip.Parent!.Add(new FindItem()).Show(clip, null, null);

    protected override GameMode Mode => GameMode.LimitTime;
    public override bool? TakesWidth => true;
    public override string AdjustLevelContext => $"LimitTime-{assetName}";
    protected override float MaxTime => 60;
    protected override float TimerToolTime => 30;
    protected override string TimeText(int seconds) => $"{seconds}";
    protected override void TimeOver() => UICenterMasterManager.I.ShowWindow(WindowID_LimitTimeFailWindow, new ShowWindowData { unasked = true });
    protected override LimitTimeLevelInfo info => progress;
    protected override int PassStars => 3;
    protected override ProcessOverlay Process => processOverlay;

    protected override void RefreshPropsCount()
    {
        (glassTool.Count, timerTool.Count) = (PropsHelper.GetProp_Glass(), PropsHelper.GetProp_Timer());
        glassTool.Endless = IsInfinite();
    }

    protected override void Adapt()
    {
        base.Adapt();
        topHeight = mainImageView.Fit(bannerHeight);
    }

    protected override void Initialize()
    {
        base.Initialize();
        CanShowLimitAD(ABTestCell_DecodeLeave3.ShowNewIncentiveVideo());
        if (ABTest_008.ContainLimitTimeAD()) limitTimeAD.Init(1, this);
    }

    protected override void SetPassLevelConfig() => (maxClipCount, oneStarRemianCount, twoStarRemianCount, threeStarRemianCount) = (findCount, 3, 1, 0);

    protected override void LoadLevel()
    {
        progress = ConfigurationManager.I.GetWebLevelInfo_LimitTimeForName(assetName) ?? ConfigurationManager.I.AddWebLevelInfo_LimitTimeForName(assetName);
        // Each run draws its things anew.
        progress.foundClips.Clear();
        progress.foundClipsCache.Clear();
        StartLoading(TextureManager.I.GetLevelAsset(assetName, Mode.Group, (sprites, config) =>
            BuildLevel(config is { part.Count: >= findCount } && sprites is { Length: > findCount }, () => LoadImage(sprites!, config!)))!, 1, Begin);
    }

    protected virtual void LoadImage(Sprite?[] sprites, LevelTextureConfig config)
    {
        foreach (var part in (Node[])[.. root.mainImage.Children, .. front.Children]) part.Destroy();
        root.Show(sprites.MainTexture(), new(config.width, config.height));
        Adapt();
        spriteClips = [];
        foreach (var part in config.part)
        {
            if (part.name.StartsWith("2-", StringComparison.Ordinal)) front.Add(new OrnamentClip()).SetData(0, sprites.Named(part.name), new(part.dx, -part.dy), root.Size, Vector2.One);
            else spriteClips.Add(MakeClip(part, sprites));
        }
        DrawGoals(sprites);
    }

    /// <summary>Shows a clip where the level has it.</summary>
    protected T Put<T>(T clip, ClipSiteInfo part, Sprite? sprite) where T : SpriteClip
    {
        root.mainImage.Add(clip).SetData(spriteClips.Count + 1, spriteClips.Count + 1, sprite, new(part.dx, -part.dy), root.Size, Vector2.One, alphaMode: false);
        return clip;
    }

    void DrawGoals(Sprite?[] sprites)
    {
        SpriteClip[] goals = [.. GameUtility.GetRandomRangeIndex(0, spriteClips.Count, findCount)!.Select(index => spriteClips[index])];
        bottombg.Show([.. goals.Select((clip, i) => new ShowingItem("ShowingItem", clip.id, sprites.Named($"{clip.targetSpriteName}-d") ?? clip.Sprite) { index = i + 1 })]);
        foreach (var clip in spriteClips.Except(goals)) clip.Complete();
        ShowGoals(findCount);
    }

    void Begin()
    {
        ShowBanner();
        progress.sendAdjust_enter = true;
        mainImageView.Enter(EnterSeconds);
        root.ZoomFrom(root.maxScale, EnterSeconds).Then(() =>
        {
            IsInGame = true;
            bottombg.CheckOnCenter();
        });
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (canShowLimitAD) StepOffers(limitTimeAD, seconds);
    }

    public void PointerClick(Pointer p)
    {
        if (IsInGame) TapPicture(p, clip =>
        {
            if (CanFind(clip)) ClickSuccessHandle(clip);
            else Miss(p.Position);
        });
    }

    protected virtual void ClickSuccessHandle(SpriteClip clip)
    {
        if (bottombg.Find(clip.id) is not { } card) return;
        CheckCloseGlassToolView(clip);
        clip.Complete();
        oldStarCount = progress.starCount;
        if (!Find(clip.id, card.index)) return;
        if (AllFound) KeepTime();
        clip.ToFront();
        EffectManager.I.PlayStarBoomParticle(clip.GetCenterWorldPosition());
        Found(clip);
        bottombg.FlyStar(clip.GetCenterWorldPosition, card, Flight);
    }

    void KeepTime()
    {
        var time = (int)(MaxTime - currentTime);
        if (progress.passLevelTime >= 0 && progress.passLevelTime <= time) return;
        progress.passLevelTime = time;
        WriteInfo();
    }

    protected override void TellPass(bool skipped)
    {
        TaskHelper.UpdateTaskProcess(TaskTarget.PassTimed, "1");
        base.TellPass(skipped);
    }

    protected override void Miss(Vector2 at)
    {
        Buzz();
        GameCenterController.I.ShowFailTip_5s(at, this);
        LoseTime(MissSeconds);
    }

    protected override void ShowCompleteWindow(bool immediate)
    {
        var stars = ComputeStarCount(FoundCount);
        var actions = new GameSuccessCallback
        {
            NextAction = () => Finish(RestartLevel),
            TaskAciton = static () => UICenterMasterManager.I.ShowWindow(WindowID_Task),
            MenuAction = () => Finish(ReturnMenu),
            MuseumAction = () => Finish(ReturnMuseum),
            CloseAction = () => CheckShowComment(stars, ReturnMenu),
        };
        ShowSuccessWindow(immediate, new(stars, oldStarCount, actions, "61-0-0", progress.packageAcquired ? "" : AdjustLevelContext, I18n.GetText(Strings.Restart), 1, 0, area_id));

        void Finish(Action then)
        {
            SendGameState(1, (int)duration, AdjustLevelContext);
            CheckShowComment(stars, then);
        }
    }

    public override ItemBase? FindOneItem() => Aim(spriteClips.Find(static clip => !clip.completed));

    protected override void MarkItem(ItemBase itemBase)
    {
        itemBase.ToFront();
        root.Hold(itemBase, maskObj, Spotlight);
    }

    protected override void LetGo() => root.Free();

    public override void PauseBtnOnClick()
    {
        SkipIncentiveADOnce();
        base.PauseBtnOnClick();
    }

    protected override string RestartText => "limitTime";

    // For the window that says that the time is up.
    public void LeaveAfterFailed()
    {
        ZQReportHelper.LevelFailedReport((int)duration);
        GameCenterController.I.ReturnToMenuWindow();
    }

    public void RestartLevel_action()
    {
        SendGameState(1, (int)duration, AdjustLevelContext);
        RestartLevel();
    }
}
