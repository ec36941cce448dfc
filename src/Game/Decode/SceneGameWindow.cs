namespace Peekarium;

/// <summary>The base of the windows whose levels are scenes of triggers: the view onto the scene, its entry, and who hears of keys and videos.</summary>
public abstract partial class SceneGameWindow : BaseGameWindow, ITriggerScene, IClick
{
    const float EnterScale = 2;
    const float KeepAgain = 1;

    static readonly Color backdrop = Color.Of("#6E4F5C");

    /// <summary>Covers what sticks out of a picture that is smaller than the screen.</summary>
    readonly HollowOutImage boundaryMask;
    readonly TouchRing ring;
    bool touched, moving;
    float sinceKept;

    protected SceneGameWindow()
    {
        layers = new Node("layers") { Size = sceneSize };
        Children =
        [
            new Image("background") { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, Tint = backdrop },
            view = new ScrollView("Scroll View") { Content = layers, Elastic = false },
            ring = new TouchRing(),
            top = new TopBar(),
            maskObj,
        ];
        boundaryMask = view.Add(new HollowOutImage("BoundaryMask") { Tint = backdrop, HollowCircle = false, Hits = false });
        boundaryMask.Stretch();
        top.pauseButton.Clicked = PauseBtnOnClick;
        top.nextButton.Clicked = GoOnOrSkip;
    }

    /// <summary>The whole screen, onto the scene.</summary>
    protected readonly ScrollView view;
    /// <summary>What the pages stand on.</summary>
    protected readonly Node layers;
    protected readonly TopBar top;

    /// <summary>The part of the screen between the bars.</summary>
    protected Edges area { get; private set; }
    /// <summary>The scale at which the scene rests.</summary>
    protected float layersOriginScale { get; private set; } = 1;

    protected override void InitWindowOnAwake()
    {
        base.InitWindowOnAwake();
        MessageManager.I.RegisterNativeKeyAction(NativeKeyDown);
        On<FocusChanged>(focus =>
        {
            if (!focus.Gained) SaveDecodeLevelData();
        });
        On<StageEnds>(_ => LeaveScene());
    }

    /// <summary>The height of the bar below the scene.</summary>
    protected virtual float BarHeight => bottomHeight;
    /// <summary>How far the scene's middle stands above the screen's.</summary>
    protected virtual float Rise => 0;

    protected override void Adapt()
    {
        base.Adapt();
        var half = Stage.Now.Screen / 2;
        area = new(0, half.X * 2, half.Y * 2 - topHeight, bannerHeight + BarHeight);
        layersOriginScale = Math.Min(Math.Min((half.Y - bannerHeight - 220) / 524, 1), (half.Y - topHeight) / 756);
        (view.Scale, view.Size, view.Y) = (new(layersOriginScale), half * 2 / layersOriginScale, Rise);
        RendererEx.SetContentRect([World(area.Left, half.Y), World(area.Right, half.Y), World(half.X, area.Top), World(half.X, area.Bottom)]);
        SeeBoundary();

        static Vector2 World(float x, float y) => GameUtility.ScreenToWorldPoint(new(x, y)).AsVector2();
    }

    protected override void Initialize()
    {
        base.Initialize();
        IsInGame = false;
        ForgetScene();
        maskObj.Active = true;
        maskObj.ToFront();
        top.Y = top.Height;
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        KeepScene(seconds);
        if (!IsInGame || !Stage!.PointerWentDown) return;
        foreach (var touch in Stage.Touches)
        {
            if (touch.Phase != TouchPhase.Began || touch.Position.Y < area.Bottom || touch.Position.Y > area.Top) continue;
            ring.Show(touch.Position);
            // Who reaches into the picture has read the tip.
            if (Stage.HitsAt(touch.Position) is [var hit, ..] && hit.IsBelow(view)) CloseTips();
        }
    }

    // As soon as the player's finger has gone, and each second while something moves: a program that ends without a farewell loses nothing that he has done.
    void KeepScene(float seconds)
    {
        sinceKept += seconds;
        if (Stage!.Touches.Count > 0) touched = true;
        else if (touched || (moving && sinceKept > KeepAgain))
        {
            SaveDecodeLevelData();
            (touched, moving) = (false, !Settled);
        }
    }

    /// <summary>The scene is kept with what was found in it: without what the find did there, some levels could not be solved any more.</summary>
    protected void KeepSceneOfFind() => After(0, SaveDecodeLevelData);

    protected override void EnterAnimation(Action then)
    {
        top.MoveYTo(0, EnterSeconds);
        view.Scale = new(EnterScale);
        // The window may change its size meanwhile.
        view.Count(EnterScale / layersOriginScale, 1, EnterSeconds, zoom => view.Scale = new(layersOriginScale * zoom)).Then(() => LookRound(then));
    }

    /// <summary>Shows what lies beyond the screen before the level can be touched.</summary>
    protected virtual void LookRound(Action then) => then();

    public override Node PauseButton => top.pauseButton;
    protected override Node NextButton => top.nextButton;
    protected override ProcessOverlay Process => top.process;

    protected SceneLevelInfo progress = new DecodeLevelInfo();
    protected override SceneLevelInfo info => progress;

    protected override void ShowProgress()
    {
        base.ShowProgress();
        top.Passed = info.passLevel;
    }

    /// <summary>What the photo shows: the scene, and how far it goes.</summary>
    protected abstract (Node Scene, Node Ground) Sight { get; }

    // The part that the author chose shows how it ended, here and on the card from now on. Who goes on before sees how far it has come there, or what is in sight.
    protected override Sprite? TakePhoto(bool won)
    {
        if (AllFound && !won)
        {
            if (HappyEnd.IsKept(LevelPicture.Group, m_LevelData!.assetName)) return null;
            // The program ended between the last find and the result.
            won = true;
        }
        var (at, width) = (new Vector2((area.Left + area.Right) / 2, (area.Bottom + area.Top) / 2), area.Right - area.Left);
        if (GetText("end")?.Split(' ') is [var x, var y, var wide] && new Vector2(Number(x), Number(y)) is var middle && layers.LocalToScreen(middle) is var there
            && (won || (there.X > area.Left && there.X < area.Right)))
        {
            at = there;
            width = layers.LocalToScreen(middle + new Vector2(Number(wide), 0)).X - at.X;
        }
        var picture = HappyEnd.Photograph(Sight.Scene, Sight.Ground, at, width);
        if (won) HappyEnd.Keep(LevelPicture.Group, m_LevelData!.assetName, picture);
        return new(m_LevelData!.assetName, picture);

        static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>Where the number of the next find is kept.</summary>
    protected abstract string OrderKey { get; }

    protected void ReportStep(string step)
    {
        var order = Store.GetInt(OrderKey) + 1;
        Store.SetInt(OrderKey, order);
        ZQReportHelper.LevelStepReport(info.unlockTips.Contains(step) ? 2 : 1, step, order);
    }

    // Nothing is left of the scene as it was. It goes first: should the program end here, what was found lies there anew.
    protected override void ForgetProgress()
    {
        DeleteDecodeLevelData();
        base.ForgetProgress();
        Store.SetInt(OrderKey, 0);
    }

    protected override void RealRestartLevel()
    {
        AudioManager.I.StopAllSound();
        EffectManager.I.Clear();
        base.RealRestartLevel();
    }

    /// <summary>A tap beside everything.</summary>
    public void PointerClick(Pointer p) => CloseTips();
    public virtual void CloseTips() { }

    /// <summary>Puts clips back that a tutorial has lifted out of their places.</summary>
    public virtual void RecoverTutorialTrigger() { }

    public KWTrigger? GetKWtriggerByID(int id) => GetTriggerScriptByID(id) is { Destroyed: false } trigger ? trigger : null;
    public bool GoalItemHasFound(int id) => info.foundClips.Contains(id);
    public float GetLayersScale() => layersOriginScale;

    public void BringIntoReach(KWTrigger trigger) => SceneServices.BringIntoReach(trigger, area);

    /// <summary>Takes the name of a volume key, "++" or "--".</summary>
    void NativeKeyDown(string key)
    {
        try { Each(trigger => trigger.CheckAction_KeyKey(key)); }
        catch (Exception e) { Stage.Now.Log(LogKind.Error, "Kelbo:DecodeMode Exception:NativeKeyDown：" + e.Message, $"{e}"); }
    }

    public void OpenDecodeIncentiveVideo(int triId)
    {
        var now = attempt;
        MessageManager.I.OpenDecodeIncentiveVideo(() =>
        {
            if (now == attempt) Each(trigger => trigger.CheckAction_IncentiveVideo(triId));
        });
    }

    /// <summary>Does something with each clip that is shown now.</summary>
    protected void Each(Action<KWTrigger> action)
    {
        if (!ActiveInTree) return;
        foreach (var trigger in layers.All<KWTrigger>(inactive: false).ToArray()) action(trigger);
    }
}
