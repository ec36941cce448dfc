namespace Peekarium;

// The scene runs: its triggers work as in the game.
public abstract partial class ClipEditor : ITriggerScene, IStep
{
    const float GameCallInterval = 30, TopBar = 162, GoalBar = 230;

    readonly List<DecodePage> playedPages = [];
    readonly Dictionary<int, KWTrigger> triggers = [];
    readonly List<string> found = [];
    /// <summary>What the game's own bars leave of the phone's screen.</summary>
    Edges area;
    SceneServices? services;
    int goals;
    bool tipsRead;
    float sinceCall;
    /// <summary>The scene is written for itself, not for a file.</summary>
    bool silent;

    /// <summary>Whether clips can be worked on now.</summary>
    public bool Edits => services is null;

    /// <summary>The script of the level that is played; most have none.</summary>
    public DecodeLevelBase? LevelBase { get; private set; }

    /// <summary>The names of the goals that were found, in their order.</summary>
    public IReadOnlyList<string> Found => found;

    /// <summary>The pages that are seen: those that are played, or those that are worked on.</summary>
    protected IReadOnlyList<DecodePage> Seen => Edits ? Pages : playedPages;

    protected virtual DecodePage MakePage(LevelPage record) => new(record, LoadSprite(record.mainName ?? ""));

    /// <summary>The scene as a level file holds it.</summary>
    public abstract LevelFile ToLevel();

    /// <summary>The scene as it stands, without a word about what it lacks.</summary>
    protected string Written()
    {
        silent = true;
        try { return $"{ToLevel()}"; }
        finally { silent = false; }
    }

    /// <summary>Plays the scene as it stands now. The edited one waits meanwhile.</summary>
    public void Play()
    {
        if (!Edits || Above<EditorScreen>() is not { } screen) return;
        Choose(null);
        StopAnimations();
        var level = LevelFile.Parse(Written());
        foreach (var page in Pages) page.Active = false;
        (Size, Scale, AnchoredPosition) = (new(1080, 1920), Vector3.One, default);
        services = new(screen.View, this, screen.Blink, () => area, id => playedPages.Find(page => page.pageInfo.id == id));
        var (low, high) = screen.View.Box();
        area = new(low.X, high.X, high.Y - TopBar, low.Y + GoalBar);
        RendererEx.SetContentRect([World(area.Left, 0), World(area.Right, 0), World(0, area.Top), World(0, area.Bottom)]);
        AudioManager.I.LoadMusicFile(Shown.Sounds);
        screen.View.Enabled = false;
        services.ScrollAs(level.scrollInfo);
        foreach (var page in level.pages) PlayPage(page);
        foreach (var page in playedPages.OrderBy(static page => page.pageInfo.id)) page.ToFront();
        goals = triggers.Values.Where(static trigger => trigger.goalItem).DistinctBy(static trigger => trigger.Name).Count();
        LevelBase = ActionMessageBase.GetDecodeLevelBaseWithName(Shown.ConfigName);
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
        AudioManager.I.UnloadABAudioClip();
        ShowPage(Page);
    }

    void PlayPage(LevelPage record)
    {
        var page = Add(MakePage(record));
        playedPages.Add(page);
        foreach (var clip in record.clipInfos)
        {
            var trigger = new KWTrigger(clip, this);
            ((clip.parentID > 0 ? GetTriggerScriptByID(clip.parentID) : null) ?? page.GetLayerTsf(clip.layer)).Add(trigger);
            if (gameType == 1) trigger.CheckAction_Creat();
            else trigger.Name = clip.objName ?? "";
            if (clip.Mask || trigger.Name is "UpBGMask" or "DownBGMask") (trigger.Clips, trigger.Tint) = (true, Color.White.Fade(0));
            if (trigger.Name is "UpMaskBorder" or "DownMaskBorder") trigger.Surface = new PictureFrameSurface(EditClip.FrameRim);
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
        if (gameType == 11) Each(this, static trigger => trigger.GameCallBack());
    }

    static void Each(Node below, Action<KWTrigger> action)
    {
        foreach (var trigger in below.All<KWTrigger>(inactive: false).ToArray()) action(trigger);
    }

    public KWTrigger? GetTriggerScriptByID(int id) => triggers.GetValueOrDefault(id);
    public Sprite? GetSprite(string name) => LoadSprite(name);
    public string? GetText(string name) => Shown.Text(name);

    public void ClickGoalItemHandle(KWTrigger trigger)
    {
        if (found.Contains(trigger.Name)) return;
        found.Add(trigger.Name);
        AudioManager.I.PlaySound(AudioName.FindItem);
        Stage!.Log(LogKind.Log, $"Found {trigger.Name}, {found.Count} of {goals}.");
        // In a picture to mend two clips of one name are one goal.
        if (gameType != 11) return;
        foreach (var twin in triggers.Values.Where(other => other.goalItem && other.Name == trigger.Name))
        {
            twin.found = true;
            twin.HideItem();
        }
    }

    public void FixgameGoalItemFound(KWTrigger trigger) => ClickGoalItemHandle(trigger);

    public bool GoalItemTipsUnlock(int id) => tipsRead;
    public void ChangeRoom(RoomMessage message) => services?.ChangeRoom(message);
    public void ActiveScroll(bool active) => services?.ActiveScroll(active);
    public void MoveSceneCanvas(KWTrigger trigger) => services?.MoveSceneCanvas(trigger);
    public void BringIntoReach(KWTrigger trigger) => SceneServices.BringIntoReach(trigger, area);
    public void FocusWithTrigger(KWTrigger trigger, float moveSp, int ease) => services?.FocusWithTrigger(trigger, moveSp, ease);
    public void Tutorial(KWTrigger trigger) => services?.Tutorial(trigger);
    public void RecoverTutorialTrigger() => services?.RecoverTutorialTrigger();
    public void Blink(float[] durations) => services?.Blink(durations);

    public static void KwTriggerBackRoom(Node room) => Each(room, static trigger => trigger.CheckAction_BackRoom());
    public static void KwTriggerLeaveRoom(Node room) => Each(room, static trigger => trigger.CheckAction_LeaveRoom());

    /// <summary>Here a video counts as watched, without any.</summary>
    public void OpenDecodeIncentiveVideo(int triId) => Each(this, trigger => trigger.CheckAction_IncentiveVideo(triId));

    /// <summary>A volume key of the phone, "++" or "--".</summary>
    public void NativeKeyDown(string key) => Each(this, trigger => trigger.CheckAction_KeyKey(key));

    public void ResetButtonOnclick() => Each(this, static trigger => trigger.CheckAction_Reset());

    /// <summary>Begins or ends the play. True while clips can be worked on.</summary>
    protected bool PlayButton(Gui gui)
    {
        if (gui.Button(Edits ? "play" : "stop", Gui.Lit))
        {
            if (Edits) Play();
            else Stop();
        }
        if (!Edits) WritePlay(gui);
        return Edits;
    }

    // What a hand can't do to a picture on a screen.
    void WritePlay(Gui gui)
    {
        gui.Text($"found {found.Count} of {goals}", found.Count == goals ? Gui.Lit : Gui.Warning);
        gui.Row(1, 1, 1, 1);
        gui.Switch("tips read", ref tipsRead);
        if (gui.Button("volume +")) NativeKeyDown("++");
        if (gui.Button("volume -")) NativeKeyDown("--");
        if (gui.Button("reset")) ResetButtonOnclick();
        if (Stage!.Sensors is not HandSensors hand) return;
        gui.Row(1, 1, 1);
        if (gui.Button("shake")) Shake(hand);
        if (gui.Toggle("charging", hand.Battery == Battery.Charging) != (hand.Battery == Battery.Charging)) hand.Battery = hand.Battery == Battery.Charging ? Battery.Discharging : Battery.Charging;
        if (gui.Toggle("gyroscope", hand.HasGyroscope) != hand.HasGyroscope)
        {
            // Triggers look for it once, at the beginning.
            hand.HasGyroscope = !hand.HasGyroscope;
            Stop();
            Play();
        }
        gui.Row(1, 1, 1, 1);
        foreach (var (name, pull) in ((string, Vector3)[])[("upright", new(0, -1, 0)), ("to the left", new(-1, 0, 0)), ("to the right", new(1, 0, 0)), ("upside down", new(0, 1, 0))])
            if (gui.Button(name, hand.Gravity == pull ? Gui.Lit : null)) hand.Gravity = pull;
    }

    // One jerk, then still again.
    void Shake(HandSensors hand)
    {
        hand.Acceleration = new(1, 1, 1);
        After(0.1f, () => hand.Acceleration = new(0, -1, 0));
    }

    // Only the animations run, on the clips as they are edited.

    readonly List<BaseAnimation_Trigger> moving = [];

    public bool Animating => moving.Count > 0;

    public void PlayAllAutoplayAnimation() => PlayAnimations(static animation => animation.autoPlay);

    /// <summary>Each clip that is shown plays its own, until <see cref="StopAnimations"/>.</summary>
    protected void PlayAnimations(Func<BaseAnimation_Trigger, bool> which)
    {
        StopAnimations();
        foreach (var clip in EditClips.Where(static clip => clip.ActiveInTree).ToArray())
        {
            // The records stay as they are: what plays is a copy.
            foreach (var animation in clip.Copy().clipAnimations.Where(which))
            {
                animation.autoPlay = false;
                animation.Load(this);
                animation.SetClipAnimation(clip);
                animation.PlayAnimation(null);
                moving.Add(animation);
            }
        }
    }

    protected void StopAnimations()
    {
        foreach (var animation in moving) animation.KillAnimation();
        moving.Clear();
        foreach (var clip in EditClips) clip.Show();
    }
}
