namespace Peekarium;

/// <summary>The menu's page of the mystery cases. It clears the menu away while one is played.</summary>
public sealed class MarloRect : BaseMenuRect, IMessageCallback
{
    const float HideAfter = 2;

    readonly HomeList marloLevelList;
    Tween? hiding;
    GameState currentGameState = GameState.Exit;

    public MarloRect() : base("MarloRect")
    {
        marloLevelList = Add(new HomeList());
        marloLevelList.ToBack();
    }

    protected override void OnCreate()
    {
        On<MarloGameStateEvent>(change => OnMMEvent(change.State));
        MessageFlow.Register(SystemDefine.PurchaseCode, this);
    }

    // The menu may go while a case is open, as when the player's time is over.
    protected override void OnDestroy()
    {
        if (currentGameState != GameState.Exit) Leave();
    }

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        Active = true;
        onComplete?.Invoke();
    }

    void OnMMEvent(GameState state)
    {
        currentGameState = state;
        if (state == GameState.LoadGame) Begin();
        if (state == GameState.InGame) Enter();
        if (state != GameState.Exit) return;
        Leave();
        marloLevelList.ScrollView.Active = true;
        UIMenuWindow.I?.ShowAllOther();
    }

    // From the tap on the card on the back key belongs to the case.
    static void Begin()
    {
        GameCenterController.I.IsInMainGame = false;
        TellMode(open: true);
    }

    void Enter()
    {
        TexturePool.ClearPool();
        MarloGameModeMiddleWare.PublicContentReport();
        hiding?.Kill();
        hiding = After(HideAfter, HideOther);
    }

    void HideOther()
    {
        marloLevelList.ScrollView.Active = false;
        UIMenuWindow.I?.HideAllOther();
    }

    void Leave()
    {
        hiding?.Kill();
        TellMode(open: false);
        GameCenterController.I.IsInMainGame = true;
        MessageManager.I.UnRegisterMarloPurchaseCall();
        ZQReportHelper.PublicContentReport(ZQ_AREA_ID.Non, null, -1);
    }

    static void TellMode(bool open)
    {
        DebugSys.Log(open ? "a case opens" : "a case closes", 1);
        KelboAgent.SendMessage(SystemDefine.ModeOpenOrClose, open ? 1 : 0, $"{MenuPanel.Marlo}");
    }

    /// <summary>The ads were bought off; the purchase itself is kept elsewhere.</summary>
    public void OnMessageReceived(Message message)
    {
        if (message.Text == SystemDefine.sku_takeoutad && currentGameState == GameState.InGame) MessageManager.I.InvokeMarloPurchaseCall();
    }
}
