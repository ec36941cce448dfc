using System.Text;

namespace Peekarium.Tests;

/// <summary>Small scenes in the Decode window, as bundles that were fetched earlier.</summary>
public sealed class DecodeSceneTests : IDisposable
{
    const string State = "files/KelboSaved/map/deceodedata_99_test";

    readonly MemoryFiles files = new();
    readonly Play game;

    public DecodeSceneTests() => game = Play.Taught(new StageSetup { Files = files });
    public void Dispose() => game.Dispose();

    static UISeventhModeWindow Window => UISeventhModeWindow.I!;

    static byte[] Pixel()
    {
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(40, 40));
        using var image = surface.Snapshot();
        return image.Encode().ToArray();
    }

    void Open(string config, bool pictures = true, LevelContextData? level = null)
    {
        level ??= new(1, 99, "99_test", false, null, 0);
        (string, byte[])[] parts = [("config", Encoding.UTF8.GetBytes(config)), ("main", Pixel())];
        files.Write($"files/KelboSaved/saved/leveldata/decodelevel_{level.assetName}.kelbo3d", Bundle.Write(pictures ? parts : parts[..1]));
        game.Open(WindowID_SeventhMode, level);
    }

    static LevelPage Page(int id, params LevelClip[] clips) =>
        new() { pageInfo = new() { id = id }, mainName = "main", mainWidth = 1080, mainHeight = 1400, clipInfos = [.. clips] };

    static LevelClip Clip(int id, params KWEvent[] events) =>
        new() { clipName = $"clip {id}", width = 200, height = 200, triggerInfo = new() { id = id, loopLogic = true, clauses = [new() { events = [.. events] }] } };

    static LevelClip Goal(int id)
    {
        var clip = Clip(id);
        (clip.dy, clip.triggerInfo!.goalItem) = (300 * id, true);
        return clip;
    }

    void Open(params LevelPage[] pages) => Open($"{new LevelFile { pages = [.. pages] }}");
    void Begin() => game.Until(static () => Window is { IsInGame: true }, 5, "the level did not begin");
    KWTrigger Trigger(int id) => game.In(() => Window.GetTriggerScriptByID(id)!);

    [Theory]
    [InlineData("{", true)]
    [InlineData("[{\"pageInfo\": {}}]", true)]
    [InlineData("{\"mainName\": \"main\", \"mainWidth\": 1080.0, \"mainHeight\": 1400.0, \"clipInfos\": []}", false)]
    public void A_level_that_cannot_be_built_leads_back_and_keeps_the_old_scene(string config, bool pictures)
    {
        files.Write(State, [1, 2, 3]);
        Open(config, pictures: pictures);
        game.Until("UITooltipWindow", 5);
        Assert.True(game.Shown("UIMenuWindow"));
        Assert.Null(game.In(() => Window));
        Assert.Equal([1, 2, 3], files.Read(State));
    }

    [Theory]
    [InlineData(1, 7)]
    // There is no such step any more.
    [InlineData(2, 0)]
    public void A_kept_scene_goes_on_unless_an_update_has_changed_its_level(int step, int state)
    {
        files.Write(State, Encoding.UTF8.GetBytes($"{new DecodePagesData { clipDatas = [new() { kwID = 1, logicID = step, stateValue = 7 }] }}"));
        Open(Page(1, Clip(1)));
        Begin();
        Assert.Equal(state, Trigger(1).stateValue);
    }

    [Fact]
    public void A_clip_can_be_told_again_that_it_was_made_and_where_it_lies()
    {
        var clip = Clip(1, new KWEvent { actionType = ActionType.Create, results = [new() { resultType = ResultType.ChangeState, operationType = OperationType.Add, stateValue = 1 }] });
        (clip.dx, clip.dy) = (100, -200);
        Open(Page(1, clip));
        Begin();
        var trigger = Trigger(1);
        game.In(trigger.EndCreate);
        Assert.Equal((2, new Vector2(-100, 200)), (trigger.stateValue, game.In(() => RendererEx.ScrollRectSnapTo(trigger.Parent!, trigger))));
    }

    [Fact]
    public void A_change_of_rooms_tells_the_clips_when_each_page_has_arrived()
    {
        static RoomAniInfo Step(RoomAniType type, float seconds, params float[] values) => new() { aniType = type, duration = seconds, values = values };
        static KWEvent Adds(ActionType type, int value) => new() { actionType = type, results = [new() { resultType = ResultType.ChangeState, operationType = OperationType.Add, stateValue = value }] };

        void Begin()
        {
            Open([.. new[] { 1, 2, 3 }.Select(id => Page(id, Clip(id, Adds(ActionType.LeaveRoom, 1), Adds(ActionType.BackRoom, 10))))]);
            this.Begin();
        }

        Begin();
        void Enter(int room) => game.In(() => Window.ChangeRoom(new()
        {
            actId = room,
            roomInfos =
            [
                new() { id = 3 },
                new() { id = 1, aniInfos = [Step(RoomAniType.alpha, 0.5f, 1, 0)] },
                new() { id = 2, aniInfos = [Step(RoomAniType.idle, 0.3f), Step(RoomAniType.alpha, 0.5f, 0, 1)] },
            ],
        }));
        Enter(2);
        int[] Heard() => [Trigger(1).stateValue, Trigger(2).stateValue, Trigger(3).stateValue];
        game.Wait(0.6);
        Assert.Equal([1, 0, 1], Heard());
        game.Wait(0.3);
        Assert.Equal([1, 10, 1], Heard());
        // Only the room that the player is in can be touched, though another lies over it.
        Assert.Equal(2, game.In(() => GameUtility.UiHitted(new(540, 960))!.id));
        // A change that the next one overtakes is heard all the same.
        Enter(1);
        Enter(2);
        game.Wait(1);
        Assert.Equal([12, 21, 3], Heard());
        // Whoever leaves meanwhile has arrived when he comes back.
        Enter(1);
        game.In(static () => GameCenterController.I.ReturnToMenuWindow());
        Begin();
        Assert.Equal([22, 22, 4], Heard());
    }

    [Fact]
    public void What_hopped_when_the_player_left_stands_where_it_did_and_a_reset_still_brings_it_home()
    {
        var thing = Clip(1, new KWEvent
        {
            actionType = ActionType.Click,
            results = [new() { resultType = ResultType.ChangePosition, tsfItemID = 1, endValue = new(300, 0, 0) }, new() { resultType = ResultType.Animation, animItemID = 1, animID = 1 }],
        });
        thing.clipAnimations = [new DoMove_Trigger { animID = 1, End = new(300, 50, 0), loops = 2 }];
        Open(Page(0, thing));
        Begin();
        game.Tap(540, 960).In(static () => GameCenterController.I.ReturnToMenuWindow());
        Open(Page(0, thing));
        Begin();
        Assert.Equal(new(300, 0), Trigger(1).AnchoredPosition);
        game.In(Trigger(1).anims[0].StopAnimation);
        Assert.Equal(default, Trigger(1).AnchoredPosition);
    }

    [Fact]
    public void A_level_that_is_still_coming_in_cannot_be_paused()
    {
        Open(Page(0, Clip(1)));
        game.Until("UILoadWindow").UntilGone("UILoadWindow", 5).Press(Key.Back);
        Begin();
        Assert.False(game.Wait(0.5).Shown("UIPauseWindow"));
        game.Press(Key.Back).Until("UIPauseWindow");
    }

    [Fact]
    public void What_the_scene_did_to_the_view_ends_with_it()
    {
        Open(Page(0, Clip(1), Clip(2), Clip(3)));
        Begin();
        int[] Order() => game.In(() => new[] { 1, 2, 3 }.Select(id => Trigger(id).SiblingIndex).ToArray());
        game.In(() =>
        {
            Window.Tutorial(Trigger(1));
            Window.Tutorial(Trigger(2));
            Window.RecoverTutorialTrigger();
            Window.Blink([0.1f, 9, 1]);
        });
        Assert.Equal([0, 1, 2], Order());
        Assert.True(game.Wait(0.3).Shown("blinkImg"));
        game.In(() => Window.RestartLevel());
        Begin();
        Assert.False(game.Shown("blinkImg"));
    }

    [Theory]
    [InlineData(0), InlineData(1919)]
    public void What_is_dropped_on_a_bar_comes_back_into_the_scene(float y)
    {
        var thing = Clip(1, new KWEvent { actionType = ActionType.BeginDrag, results = [new() { resultType = ResultType.AddToDragList, dragItemID = 1 }] });
        Open(Page(0, thing));
        Begin();
        game.Drag(540, 960, 540, y).Drag(540, Math.Clamp(y, 200, 1650), 540, 900);
        Assert.Equal(800, game.Middle(Trigger(1)).Y, 1f);
    }

    [Fact]
    public void A_magnifier_finds_a_goal_of_a_level_without_tips()
    {
        Open(Page(0, Goal(1), Goal(2)));
        Begin();
        var glasses = game.In(PropsHelper.GetProp_Glass);
        game.Tap(game.Get("itemShowing").Children[0]).Wait(0.3).Tap("Tips/getBtn").Tap("Tips/getBtn").Wait(2);
        Assert.Equal((glasses - 1, true, false), (game.In(PropsHelper.GetProp_Glass), game.In(() => Window.GoalItemHasFound(1)), game.Shown("Tips")));

        game.In(() => PropsHelper.SetProp(PropsHelper.PropID_Glass, 0));
        game.Tap(game.Get("itemShowing").Children[1]).Wait(0.3).Tap("Tips/getBtn").Wait(1);
        Assert.False(game.In(() => Window.GoalItemHasFound(2)));
    }

    [Fact]
    public void Who_hurries_on_after_the_passing_find_is_offered_no_skip()
    {
        Open(Page(0, Goal(1), Goal(2)));
        Begin();
        game.Wait(0.5).Tap(540, 660).Tap("TopContainer/nextButton").Wait(1.5);
        Assert.False(game.Shown("UISkipLevelWindow"));
        game.Tap("TopContainer/nextButton").Until("UIGameSuccessBWindow", 1);
    }

    [Fact]
    public void A_spoilt_goal_offers_to_reset_the_scene()
    {
        var reset = Clip(5, new KWEvent { actionType = ActionType.Reset, results = [new() { resultType = ResultType.ShowingItemFree }] });
        Open(Page(0, Goal(1), Goal(2), reset));
        Begin();
        game.In(() => Window.ShowingItemForbid(2));
        game.Tap(game.Get("itemShowing").Children[1]).Wait(0.3);
        Assert.False(game.Shown("Tips/getBtn"));
        game.Tap("Tips/resetBtn").Wait(0.3);
        Assert.False(game.In(() => Window.GetShowingItemForID(2)!.forbid));
    }

    [Fact]
    public void The_bar_shows_the_found_goal_and_then_the_next_open_one()
    {
        Open(Page(0, [.. Enumerable.Range(1, 8).Select(Goal)]));
        Begin();
        var half = GoalBar.Card / 2 * game.In(() => Window.GetShowingItemForID(1)!.Parent!.Scale.X);
        float Left(int id) => game.Middle(game.In(() => Window.GetShowingItemForID(id)!)).X - half;
        void Find(int id)
        {
            game.In(() => Window.GetTriggerScriptByID(id)!.CheckAction_Click(forced: true));
            game.Wait(2);
        }

        Assert.Equal(20, Left(1), 0.5f);
        Assert.InRange(1080 - Left(6), half / 2, half * 1.5f);   // half a card says that there are more
        Find(8);
        Assert.Equal(1080 - 2 * half, Left(8), 0.5f);
        foreach (var id in new[] { 4, 5, 6, 7 }) Find(id);
        Assert.Equal(20, Left(1), 0.5f);
    }

    [Fact]
    public void After_the_last_level_of_a_festival_comes_the_first_that_is_still_to_be_passed()
    {
        game.Open(WindowID_SeventhMode, new LevelContextData(0, 4, "68_sweets", false, null, 11));
        Begin();
        foreach (var goal in game.In(static () => Window.All<KWTrigger>(inactive: true).Where(static clip => clip.goalItem).ToList())) game.In(() => goal.CheckAction_Click(forced: true));
        game.Until("UIGameSuccessBWindow", 8).Wait(4);
        Assert.Equal((3, true), game.In(() => ConfigurationManager.I.GetWebLevelInfo_FestivalForName("68") is { } level ? (level.starCount, level.passLevel) : default));
        game.In(() => Window.EnterNextLevel());
        game.Wait(1);
        Assert.Equal(("01_cat", 0), game.In(() => (Window.m_LevelData!.assetName, Window.modeType)));
    }
}
