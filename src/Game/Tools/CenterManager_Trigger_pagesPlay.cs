namespace Peekarium;

// The scene runs: its triggers work as in the game.
public sealed partial class CenterManager_Trigger_pages
{
    const float GameCallInterval = 30;

    const float TopBar = 162, GoalBar = 230;

    /// <summary>What the game's own bars leave of the phone's screen.</summary>
    Edges area;

    readonly List<DecodePage> playedPages = [];
    readonly Dictionary<int, KWTrigger> triggers = [];
    readonly List<string> found = [];
    SceneServices? services;
    int goals;
    float sinceCall;

    public override bool Edits => services is null;

    /// <summary>The script of the level that is played; most have none.</summary>
    public DecodeLevelBase? LevelBase { get; private set; }

    /// <summary>The names of the goals that were found, in their order.</summary>
    public IReadOnlyList<string> Found => found;

    /// <summary>Plays the scene as it stands now. The edited one waits meanwhile.</summary>
    public void Play()
    {
        if (!Edits || Above<EditorScreen>() is not { } screen) return;
        Choose(null);
        var level = LevelFile.Parse($"{Save()}");
        foreach (var page in decodePages) page.Active = false;
        (Size, Scale, AnchoredPosition) = (new(1080, 1920), Vector3.One, default);
        services = new(screen.View, this, screen.Blink, () => area, id => playedPages.Find(page => page.pageInfo.id == id));
        var (low, high) = screen.View.Box();
        area = new(low.X, high.X, high.Y - TopBar, low.Y + GoalBar);
        RendererEx.SetContentRect([World(area.Left, 0), World(area.Right, 0), World(0, area.Top), World(0, area.Bottom)]);
        AudioManager.I.LoadMusicFile(PicturesOf(Folder).Sounds);
        screen.View.Enabled = false;
        services.ScrollAs(level.scrollInfo);
        foreach (var page in level.pages) PlayPage(page);
        foreach (var page in playedPages.OrderBy(static page => page.pageInfo.id)) page.ToFront();
        goals = triggers.Values.Where(static trigger => trigger.goalItem).DistinctBy(static trigger => trigger.Name).Count();
        LevelBase = ActionMessageBase.GetDecodeLevelBaseWithName(Folder);
        LevelBase?.Init(null);
        CallGame();

        static Vector2 World(float x, float y) => GameUtility.ScreenToWorldPoint(new(x, y)).AsVector2();
    }

    public void Stop()
    {
        services?.RecoverTutorialTrigger();
        services?.End();
        services = null;
        LevelBase?.Hide();
        LevelBase = null;
        foreach (var page in playedPages) page.Destroy();
        playedPages.Clear();
        triggers.Clear();
        found.Clear();
        AudioManager.I.StopAllSound();
        foreach (var page in decodePages) page.Active = true;
        ShowWhole();
    }

    void PlayPage(LevelPage record)
    {
        var page = Add(new DecodePage(record, LoadSprite(record.mainName ?? "")));
        playedPages.Add(page);
        foreach (var clip in record.clipInfos)
        {
            var trigger = new KWTrigger(clip, this);
            ((clip.parentID > 0 ? GetTriggerScriptByID(clip.parentID) : null) ?? page.GetLayerTsf(clip.layer)).Add(trigger);
            if (gameType == 1) trigger.CheckAction_Creat();
            else trigger.Name = clip.objName ?? "";
            if (clip.Mask || trigger.Name is "UpBGMask" or "DownBGMask") (trigger.Clips, trigger.Tint) = (true, Color.White.Fade(0));
            triggers.TryAdd(trigger.id, trigger);
            trigger.SetClipAnimations();
        }
    }

    public void Step(float seconds)
    {
        if (Edits) return;
        LevelBase?.Update();
        if ((sinceCall += seconds) > GameCallInterval) CallGame();
    }

    void CallGame()
    {
        sinceCall = 0;
        if (gameType == 11) Each(static trigger => trigger.GameCallBack());
    }

    void Each(Action<KWTrigger> action)
    {
        foreach (var trigger in All<KWTrigger>(inactive: false).ToArray()) action(trigger);
    }

    public KWTrigger? GetTriggerScriptByID(int id) => triggers.GetValueOrDefault(id);
    public Sprite? GetSprite(string name) => LoadSprite(name);
    public string? GetText(string name) => PicturesOf(Folder).Text(name);

    public void ClickGoalItemHandle(KWTrigger trigger)
    {
        if (found.Contains(trigger.Name)) return;
        found.Add(trigger.Name);
        AudioManager.I.PlaySound(AudioName.FindItem);
        Stage.Now.Log(LogKind.Log, $"Found {trigger.Name}, {found.Count} of {goals}.");
        // In a picture to mend two clips of one name are one goal.
        if (gameType != 11) return;
        foreach (var twin in triggers.Values.Where(other => other.goalItem && other.Name == trigger.Name))
        {
            twin.found = true;
            twin.HideItem();
        }
    }

    public void FixgameGoalItemFound(KWTrigger trigger) => ClickGoalItemHandle(trigger);

    public bool GoalItemTipsUnlock(int id) => true;
    public void ChangeRoom(RoomMessage message) => services?.ChangeRoom(message);
    public void ActiveScroll(bool active) => services?.ActiveScroll(active);
    public void MoveSceneCanvas(KWTrigger trigger) => services?.MoveSceneCanvas(trigger);
    public void BringIntoReach(KWTrigger trigger) => SceneServices.BringIntoReach(trigger, area);
    public void FocusWithTrigger(KWTrigger trigger, float moveSp, int ease) => services?.FocusWithTrigger(trigger, moveSp, ease);
    public void Tutorial(KWTrigger trigger) => services?.Tutorial(trigger);
    public void RecoverTutorialTrigger() => services?.RecoverTutorialTrigger();
    public void Blink(float[] durations) => services?.Blink(durations);

    /// <summary>Here a video counts as watched, without any.</summary>
    public void OpenDecodeIncentiveVideo(int triId) => Each(trigger => trigger.CheckAction_IncentiveVideo(triId));

    /// <summary>A volume key of the phone, "++" or "--".</summary>
    public void NativeKeyDown(string key) => Each(trigger => trigger.CheckAction_KeyKey(key));

    public void ResetButtonOnclick() => Each(static trigger => trigger.CheckAction_Reset());

    void WritePlay(Gui gui)
    {
        gui.Text($"found {found.Count} of {goals}   {string.Join(", ", found)}", found.Count == goals ? Gui.Lit : Gui.Warning);
        gui.Row(1, 1, 1);
        if (gui.Button("volume +")) NativeKeyDown("++");
        if (gui.Button("volume -")) NativeKeyDown("--");
        if (gui.Button("reset")) ResetButtonOnclick();
        if (Stage.Now.Sensors is not HandSensors hand) return;
        gui.Row(1, 1, 1);
        if (gui.Button("shake")) Shake(hand);
        hand.Gravity = gui.Toggle("upside down", hand.Gravity.Y > 0) ? new(0, 1, 0) : new(hand.Gravity.X, hand.Gravity.Y > 0 ? -1 : hand.Gravity.Y, hand.Gravity.Z);
        hand.Battery = gui.Toggle("charging", hand.Battery == Battery.Charging) ? Battery.Charging : Battery.Discharging;
        gui.Row(1, 1, 1);
        if (gui.Button("lean left")) hand.Gravity = new(-1, 0, 0);
        if (gui.Button("upright")) hand.Gravity = new(0, -1, 0);
        if (gui.Button("lean right")) hand.Gravity = new(1, 0, 0);
        gui.Text(hand.HasGyroscope ? "The machine can sense how it is held." : "", Gui.Faint);
    }

    // One jerk, then still again.
    void Shake(HandSensors hand)
    {
        hand.Acceleration = new(1, 1, 1);
        After(0.1f, () => hand.Acceleration = new(0, -1, 0));
    }
}
