using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

/// <summary>What all play windows share, in a level of ten goals that needs no scene.</summary>
public sealed class PlayFrameTests : IDisposable
{
    readonly Play game = Play.Taught();

    public PlayFrameTests() => game.In(() => Stage.Now.One<WindowTable>().Add(WindowID_SixthMode, () => new TenGoals()));

    public void Dispose() => game.Dispose();

    sealed class TenGoals : BaseGameWindow
    {
        public string Did = "";
        public int Built;
        public Action Build = () => { };
        public bool Sound = true, First;
        public ItemBase? Marked;

        public override int GameType => 3;
        public override string AdjustLevelContext => $"findObj-{m_LevelData?.levelID ?? 0}";
        public override string ModeName => "FindObj";

        protected override void SetPassLevelConfig() => (maxClipCount, oneStarRemianCount, twoStarRemianCount, threeStarRemianCount) = (10, 6, 3, 0);

        protected override void LoadLevel()
        {
            isFirstLevel = First;
            var level = TextureManager.I.GetLevelAsset_Decode(m_LevelData!.assetName, (_, _, _, _) => BuildLevel(Sound, () =>
            {
                Built++;
                Build();
            }));
            StartLoading(level, 1, () => IsInGame = true);
        }

        public void Find(int index) => SendAdjust_FoundItem(index);
        public GameSuccessCallback Buttons(int stars) => SuccessActions(stars);
        public override ItemBase FindOneItem() => new("goal");
        protected override void MarkItem(ItemBase itemBase) => targetGlassItem = Marked = itemBase;
        protected override void RefreshPropsCount() { }
        protected override void RealEnterNextLevel() => Did += "next ";
        protected override void RealRestartLevel() => Did += "restart ";
    }

    TenGoals Window => game.In(() => UICenterMasterManager.I.GetGameWindowScript<TenGoals>(WindowID_SixthMode)!);

    TenGoals Open(string level = "01_cat", Action<TenGoals>? prepare = null)
    {
        var window = new TenGoals();
        prepare?.Invoke(window);
        game.In(() => Stage.Now.One<WindowTable>().Add(WindowID_SixthMode, () => window));
        game.Open(WindowID_SixthMode, new LevelContextData(2, 7, level, false, null, 0));
        return window;
    }

    TenGoals Played(Action<TenGoals>? prepare = null)
    {
        var window = Open(prepare: prepare);
        game.Until(() => window.IsInGame, 4).Wait(0.4);
        return window;
    }

    int Asked => game.Host.Heard.Count(static line => line == $"call {KelboAgent.ShowInterstitialKey}");
    bool Heard(string line) => game.Host.Heard.Contains(line);

    [Fact]
    public void A_level_is_built_behind_the_loading_window_which_stays_long_enough_to_be_read()
    {
        var window = Open();
        Assert.Equal(0.2f, game.In(() => ((ProgressBar)game.Get("UILoadWindow/Container/process")).Value), 0.15f);
        game.Wait(1.4);
        Assert.Equal((1, false), (window.Built, window.IsInGame));
        Assert.True(game.Shown("UILoadWindow"));
        game.Until(() => window.IsInGame, 1).UntilGone("UILoadWindow", 0.5);
        Assert.True(Heard("""1046 0 {"event":"GameState","data":{"level":"findObj-7","time":"0"}}"""));
    }

    [Theory]
    [InlineData("99_nowhere", true, false)]
    [InlineData("01_cat", false, false)]
    [InlineData("01_cat", true, true)]
    public void A_level_that_cannot_be_built_leads_back_to_the_menu(string level, bool sound, bool throws)
    {
        Open(level, window =>
        {
            window.Sound = sound;
            if (throws) window.Build = static () => throw new FormatException("no level");
        });
        game.Until("UITooltipWindow", 3);
        Assert.Equal(game.In(() => I18n.GetText(Strings.LoadFail)), game.Text("Tip_0/Text"));
        Assert.True(game.Shown("UIMenuWindow"));
        Assert.True(game.In(() => GameCenterController.I.CanPopWindow));
        Assert.Null(Window);
        game.UntilGone("UILoadWindow", 1);
    }

    [Fact]
    public void Loading_can_be_given_up_and_tried_again()
    {
        game.In(() =>
        {
            UICenterMasterManager.I.ShowWindow(WindowID_SixthMode, new LevelContextData(1, 1, "01_cat", false, null, 0));
            ((Button)game.Get("UILoadWindow/Container/close")).Click();
        });
        game.Wait(3);
        Assert.Null(Window);
        Assert.True(game.Shown("UIMenuWindow"));
        Assert.Equal(1, Played().Built);
    }

    [Fact]
    public void The_back_key_pauses_and_goes_on()
    {
        var window = Played();
        game.Press(Key.Back).Until("UIPauseWindow", 0.1);
        Assert.False(window.IsInGame);
        game.Wait(1).Press(Key.Back).UntilGone("UIPauseWindow", 1);
        Assert.True(window.IsInGame);
        var states = game.Host.Told.Where(static message => message.Key == SystemDefine.SendGameState).Select(static message => message.State);
        Assert.Equal([0, 2, 3], states);
    }

    [Theory]
    [InlineData("restart", "restart ")]
    [InlineData("close", "")]
    [InlineData("back", "")]
    public void The_pause_window_leads_where_its_button_says(string button, string did)
    {
        var window = Played();
        game.Press(Key.Back).Wait(0.7).Tap("UIPauseWindow/Container/" + button).Wait(1);
        Assert.Equal(did, window.Did);
        Assert.Equal(button == "close", window.IsInGame);
        Assert.Equal(button == "back", game.Shown("UIMenuWindow"));
    }

    [Theory]
    [InlineData(0, 0), InlineData(3, 0), InlineData(4, 1), InlineData(6, 1), InlineData(7, 2), InlineData(9, 2), InlineData(10, 3)]
    public void Stars_follow_the_finds(int found, int stars) => Assert.Equal(stars, Played().ComputeStarCount(found));

    [Fact]
    public void One_star_takes_a_find_however_many_goals_may_stay_unfound()
    {
        var window = Played();
        window.oneStarRemianCount = 12;
        Assert.Equal((1, 10, 10), (window.GetClipCountByStar(1), window.GetClipCountByStar(0), window.GetClipCountByStar(5)));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("first", 0)]
    [InlineData("skip", 0)]
    [InlineData("bought", 0)]
    [InlineData("switch", 0)]
    [InlineData("silence", 1)]
    public void The_next_level_comes_with_or_without_an_ad(string reason, int asked)
    {
        var window = Played(window => window.First = reason == "first");
        game.Host.AnswersAds = reason != "silence";
        game.Host.Tell(SystemDefine.IncentiveVideoButtons, 0, reason == "switch" ? """{"NextLevel":false}""" : "{}");
        game.Wait(0.1).In(() =>
        {
            if (reason == "bought") Store.SetText(SystemDefine.HasTakeoutAD, "value");
            if (reason == "skip") window.SkipIncentiveADOnce();
            window.EnterNextLevel();
        });
        game.Wait(4);
        Assert.Equal(("next ", asked), (window.Did, Asked));
    }

    [Fact]
    public void The_reports_of_an_attempt_know_its_props_and_finds()
    {
        var window = Played();
        game.In(() =>
        {
            PropsHelper.ChangeProp_Glass(5, force: true);
            PropsHelper.ChangeProp_Timer(5, force: true);
            window.GlassToolOnClick(-1, false);
            window.GlassToolOnClick(-1, false);
            Assert.Equal(4, PropsHelper.GetProp_Glass());
            window.CheckCloseGlassToolView(window.Marked!);
            window.TimerToolOnClick();
            window.GlassToolOnClick(-1, false);
        });
        game.Wait(3).In(() => window.Find(4));
        game.In(() =>
        {
            window.ComputeStarCount(7);
            window.RestartLevel();
        });
        var stage = game.Host.Told.Last(static message => message.Key == SystemDefine.NewAdjust).Text.Replace("\\", "");
        Assert.Contains("""
            "use_tool":"43002:2,43001:1"
            """, stage);
        Assert.Matches("\"steps_time\":\"4:[345]\"", stage);
        Assert.Contains("\"result\":-4", stage);
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void Without_a_magnifier_only_the_endless_one_helps(bool owned, bool allowed, bool used)
    {
        var window = Played();
        game.In(() =>
        {
            PropsHelper.ChangeProp_Glass(0, force: true);
            if (owned) Store.SetText(SystemDefine.HasInfiniteGlass, "value");
            window.GlassToolOnClick(-1, allowed);
        });
        Assert.Equal((used, used), (window.GlassToolUsed, window.IsInGame));
        if (!used) game.Wait(1).Tap("UIShopWindow_headline/Container/close");
        Assert.True(window.IsInGame);
    }

    [Fact]
    public void The_player_is_asked_for_a_rating_after_the_fifth_level_and_the_ninth()
    {
        var window = Played();
        game.In(() =>
        {
            Store.SetInt("CheckNeedComment", 1);
            OnlineParaManager.I.decodeIndexList.Clear();
            OnlineParaManager.I.decodeIndexList.AddRange(["a", "b", "c", "d", "e", "f", "g", "h", "i", "j"]);
        });
        var asked = "";
        foreach (var level in (string[])["e", "f", "f", "i", "j"])
        {
            game.Open(WindowID_SixthMode);
            game.In(() =>
            {
                window.ShowWindow(new LevelContextData(1, 1, level, false, null, 0));
                window.Buttons(3).CloseAction!();
                asked += $"{level}{(Store.Has("firstcomment") ? 1 : 0)}{(Store.Has("secondcomment") ? 1 : 0)} ";
            });
        }
        Assert.Equal("e00 f10 f10 i10 j11 ", asked);
    }

    [Theory]
    [InlineData(10, 9, 5, 0, 3, 180, 1)]
    [InlineData(10, 9, 5, 0, 10, 330, 3)]
    [InlineData(1, 1, 0, 0, 0, 0, 0)]
    [InlineData(6, 2, 2, 2, 3, 247.5, 0)]
    [InlineData(6, 2, 2, 2, 5, 330, 3)]
    public void The_bar_lights_a_star_when_the_level_has_won_it(int goals, int one, int two, int three, int found, float length, int stars)
    {
        var bar = game.In(() => Stage.Now.Spawn(new ProcessOverlay("bar")));
        game.In(() =>
        {
            bar.Init(goals, one, two, three);
            bar.RefreshShowing(found);
        });
        game.Wait(0.3);
        Assert.Equal(length, bar.Find<ProgressBar>("process")!.Value * 330, 0.1f);
        var lit = one == three ? bar.Find<StarRow>("threeStars")!.Stars : bar.All<Node>(inactive: false).Count(static node => node.Name == "lit");
        Assert.Equal(stars, lit);
    }

    [Fact]
    public void An_item_knows_its_centre_in_the_picture()
    {
        var item = new ItemBase("item") { Size = new(40, 20), Pivot = Vector2.Zero, AnchoredPosition = new(7, 5) };
        game.In(() => Stage.Now.Spawn(new Node("root") { Tag = "Root", AnchoredPosition = new(900, 900), Children = [new Node("group") { AnchoredPosition = new(100, 50), Children = [item] }] }));
        Assert.Equal(new Vector2(127, 65), item.GetCenterAnchorPosition());
        Assert.Same(item, item.GetRaycastRect());
    }
}
