/*
 * Plays the poster levels with real drags and taps, from loading to the success window. Open waits
 * until a level can be played, Pieces lists what is not yet home, and Put drags one piece onto a
 * cell of the 8 by 10 board. CP2, CP4 and CP6 have no pieces and are searched through FindAll
 * instead, unless a search follows the pieces. Other tests leave, restart or resize in the middle,
 * to see what is kept and what is dropped.
 */
namespace Peekarium.Tests;

/// <summary>The jigsaw: posters in pieces.</summary>
public sealed class PuzzleTests
{
    static Play Open(string poster, int seed = 1) => Open(Play.Taught(new StageSetup { Seed = seed }), poster);

    /// <summary>
    /// Returns once the load window is gone and the level reports that it is in game, so a caller
    /// may drag at once. It also takes a running game, which lets a test enter the same poster
    /// again.
    /// </summary>
    static Play Open(Play game, string poster) => game.Open(WindowID_ClassicPuzzleGameMode, new LevelContextData(1, 2, poster, restart: false, nextBtnAction: null, 0))
        .UntilGone("UILoadWindow").Until(() => GameCenterController.I.InGameWindow is { IsInGame: true });

    /// <summary>
    /// The list is a snapshot: a loop over it may send pieces home without disturbing the walk, but
    /// the same index can mean another piece in the next call.
    /// </summary>
    static List<ClassicPuzzleDragItem> Pieces(Play game) => [.. game.Stage.Root.All<ClassicPuzzleDragItem>(inactive: false).Where(static piece => !piece.IsHome)];

    /// <summary>The middle of a cell of the board.</summary>
    static Vector2 Cell(Play game, SeatPosition seat) => game.Middle(game.Get("m_SeatPoint")) + new Vector2(seat.x * 120 - 420, seat.y * 120 - 540) * game.Get("m_PuzzleMode").Scale.X;

    /// <summary>Drags a piece so that the cell by which it is held lies over a cell of the board.</summary>
    static Play Put(Play game, ClassicPuzzleDragItem piece, SeatPosition seat)
    {
        // On a screen 1080 wide the tray is wider than the view. A piece still in the tray is
        // swiped towards the middle until it can be grasped; one past the right edge needs a swipe
        // to the left, from 900 to 300.
        while (game.Stage.Screen.X == 1080 && piece.lastPositionList is null && game.Middle(piece).X is < 40 or > 1040)
        {
            var right = game.Middle(piece).X > 1040;
            game.Drag(right ? 900 : 200, 1700, right ? 300 : 800, 1700, 0.2, 0.3);
        }
        // Handle counts Y from the opposite edge to Drag, hence the flip: 220 on a screen 1920
        // high becomes 1700. Cell places seats around the middle of the board, so before scaling
        // seat (3, 4) lies at 3 * 120 - 420 = -60 and 4 * 120 - 540 = -60.
        var (from, to) = (new Vector2(piece.Handle.X, game.Stage.Screen.Y - piece.Handle.Y), Cell(game, seat));
        return game.Drag(from.X, from.Y, to.X, to.Y).Wait(0.4);
    }

    [Theory, InlineData("CP1"), InlineData("CP3"), InlineData("CP5", 1366, 768), InlineData("CP7"), InlineData("CP8")]
    public void A_poster_is_put_together_with_the_finger(string poster, float width = 1080, float height = 1920)
    {
        // The seed is the character code of the digit, 49 for CP1, so every poster runs with a
        // seed of its own.
        using var game = Open(Play.Taught(new StageSetup { Seed = poster[2], Window = new(width, height) }), poster);
        Assert.InRange(Pieces(game).Count, 17, 32);
        foreach (var piece in Pieces(game)) Assert.True(Put(game, piece, piece.piece.tarPositionList[0]).In(() => piece.IsHome), piece.Name);
        Assert.False(game.Wait(1.5).Shown("UIGameSuccessBWindow"), "The whole poster is seen first.");
        game.Until("UIGameSuccessBWindow");
    }

    [Fact]
    public void Pieces_can_be_ended_at_once()
    {
        using var game = Open("CP1");
        game.In(static () => ((UIClassicPuzzleGameWindow)GameCenterController.I.InGameWindow!).ForceOver());
        game.Until("UIGameSuccessBWindow");
        // Ending by force still earns all three stars, though no piece was placed by hand.
        Assert.Equal(3, game.In(static () => ConfigurationManager.I.GetWebLevelInfo_DecodeForName("CP1")!.starCount));
    }

    [Fact]
    public void A_piece_lies_anywhere_on_free_cells_and_goes_back_where_there_are_none()
    {
        using var game = Open("CP1");
        var (first, second) = (Pieces(game)[0], Pieces(game)[1]);
        // Walks all 80 cells once, row by row from the given index and wrapping at the end: 36 is
        // seat (4, 4). It takes the first cell that is not the piece's home and where the whole
        // piece stays on the board, so a refusal can't come from the edge.
        SeatPosition Aside(ClassicPuzzleDragItem piece, int from) => Enumerable.Range(from, 80).Select(static seat => new SeatPosition(seat % 8, seat / 8 % 10))
            .First(seat => seat != piece.piece.tarPositionList[0] && piece.CellsAt(seat).All(static cell => cell is { x: >= 0 and < 8, y: >= 0 and < 10 }));
        var wrong = Aside(first, 36);
        Put(game, first, wrong);
        // A piece in a wrong place keeps its cells but is shown gray; back in the tray Gray is 0
        // again.
        Assert.Equal((wrong, false, 1f), (first.lastPositionList![0], first.IsHome, first.Gray));

        // The place is taken: the other stays in the tray.
        Put(game, second, first.lastPositionList.First(cell => second.CellsAt(cell).All(static seat => seat is { x: >= 0 and < 8, y: >= 0 and < 10 })));
        // The chosen cell would hold the second piece entirely on the board, so only the first
        // piece lying there can turn it away.
        Assert.Null(second.lastPositionList);
        Assert.Equal("ScrollRect", second.Parent!.Parent!.Parent!.Name);

        // Beside everything it goes back to where it lay, and in the tray to its slot.
        var at = Cell(game, wrong);
        // Y 60 is above the board, where a piece returns to its last cells; Y 1700 is the tray,
        // where it gives them up.
        game.Drag(at.X, at.Y, 540, 60).Wait(0.4);
        Assert.Equal(wrong, first.lastPositionList[0]);
        game.Drag(at.X, at.Y, 540, 1700).Wait(0.4);
        Assert.Equal((true, 0f), (first.lastPositionList is null, first.Gray));
        Put(game, first, first.piece.tarPositionList[0]);
        Assert.True(first.IsHome);
    }

    [Fact]
    public void What_lies_where_it_belongs_stays_there_until_the_level_begins_anew()
    {
        using var game = Open("CP1");
        var info = game.In(static () => ConfigurationManager.I.GetWebLevelInfo_DecodeForName("CP1")!);
        // Sorted, because only which pieces are left matters here and not their order in the tray.
        string[] Loose() => [.. Pieces(game).Select(static piece => $"{piece.Name} {piece.piece.shape.type}").Order()];
        // Leaves through the pause window and enters again, so what Loose then shows comes from
        // the kept progress.
        Play Again() => Open(game.Press(Key.Back).Wait(1).Tap("UIPauseWindow/Container/back").Wait(2), "CP1");
        var all = Loose();
        foreach (var piece in Pieces(game)[..3]) Put(game, piece, piece.piece.tarPositionList[0]);
        var left = Loose();
        Again();
        Assert.Equal(left, Loose());
        Assert.Equal(all.Length - 3, left.Length);

        // A whole poster is seen whole, and can be begun anew.
        game.In(static () => ((UIClassicPuzzleGameWindow)GameCenterController.I.InGameWindow!).ForceOver());
        game.Until("UIGameSuccessBWindow").Wait(3).In(static () => GameCenterController.I.ReturnToMenuWindow());
        Open(game.Wait(1), "CP1");
        Assert.True(game.Shown("m_PuzzleMode/whole") && Loose() is [] && info.IsSolved());
        // The load window must be seen before its absence counts; otherwise UntilGone could
        // succeed before the restart has begun.
        game.Press(Key.Back).Wait(1).Tap("UIPauseWindow/Container/restart").Until("UILoadWindow").UntilGone("UILoadWindow").Wait(1);
        Assert.Equal((false, 0), (game.Shown("m_PuzzleMode/whole"), info.foundClips.Count));

        // Of these pieces there is one.
        info.foundClips = [4203, 4203, 4299, -512, 7, int.MaxValue];
        Again();
        // Entering the level cleans the list: the repeated 4203 and the four numbers that match no
        // piece of this poster are dropped.
        Assert.Equal([4203], info.foundClips);
        Assert.False(info.IsSolved(), "The next level would begin anew.");
    }

    // In the middle of it the player fills the screen, or goes back to a window.
    [Theory, InlineData("CP1"), InlineData("CP1", true), InlineData("CP2")]
    public void Motions_end_where_a_window_of_another_shape_has_room(string poster, bool whole = false)
    {
        foreach (var (from, to) in ((Vector2, Vector2)[])[(new(540, 960), new(1366, 768)), (new(1366, 768), new(540, 960))])
        {
            using var game = Open(Play.Taught(new StageSetup { Window = from }), poster);
            // Three kinds of motion are set going: the whole poster, a piece flying home, or,
            // where there are no pieces, a found clip.
            if (whole) game.In(static () => ((UIClassicPuzzleGameWindow)GameCenterController.I.InGameWindow!).ForceOver());
            else if (Pieces(game) is [var piece, ..]) Put(game, piece, piece.piece.tarPositionList[0]);
            else game.Tap(game.Stage.Root.All<SpriteClip>(inactive: false).Last());
            // One frame later the motion is still under way when the window changes shape. The
            // places reached after 1.5 seconds are the measure for the second change, which comes
            // after a detour through the old shape.
            game.Frames(1).Stage.Fit(to);
            var places = game.Wait(1.5).In(Places);
            game.Stage.Fit(from);
            game.Frames(30).Stage.Fit(to);
            Assert.All(game.Frames(30).In(Places).Zip(places), static place => Assert.True(Vector2.Distance(place.First, place.Second) < 1));

            // Corners are taken in screen coordinates and compared pairwise in tree order, so both
            // calls must meet the same nodes.
            Vector2[] Places() => [.. game.Stage.Root.All<Node>(inactive: false).Where(static node => node is GoalCard or ClassicPuzzleDragItem or { Name: "frame", Parent.Name: "m_PuzzleMode" }).Select(static node => node.LocalToScreen(node.Rectangle.Corner))];
        }
    }

    [Fact]
    public void A_piece_in_the_hand_goes_with_the_attempt()
    {
        using var game = Open("CP1");
        var (piece, fingers) = (Pieces(game).First(piece => game.Middle(piece).X is > 100 and < 980), game.Stage.Pointers);
        // Finger 0 holds the piece while finger 1 presses restart. Finger 0 is lifted only in the
        // new attempt, where its release must not disturb the new pieces.
        fingers.Down(piece.Middle, 0);
        fingers.Move(piece.Middle + new Vector2(0, 300), 0);
        game.Press(Key.Back).Wait(1);
        var restart = game.Get("UIPauseWindow/Container/restart").Middle;
        fingers.Down(restart, 1);
        game.Frames(2);
        fingers.Up(restart, 1);
        game.Until("UILoadWindow").UntilGone("UILoadWindow").Wait(1);
        fingers.Up(restart, 0);
        piece = Pieces(game)[0];
        Assert.True(Put(game, piece, piece.piece.tarPositionList[0]).In(() => piece.IsHome));
    }

    /// <summary>
    /// FindOneItem hands out clips until none is left. Each tap must complete its clip, or the test
    /// fails at once instead of being handed the same clip forever.
    /// </summary>
    static void FindAll(Play game)
    {
        var window = game.In(static () => (UIClassicPuzzleGameWindow)GameCenterController.I.InGameWindow!);
        while (game.In(window.FindOneItem) is SpriteClip clip) Assert.True(game.Tap(clip).Wait(0.2).In(() => clip.completed), clip.targetSpriteName);
        game.Until("UIGameSuccessBWindow");
    }

    [Theory, InlineData("CP2"), InlineData("CP4"), InlineData("CP6")]
    public void Some_posters_are_searched(string poster)
    {
        using var game = Open(poster);
        Assert.Empty(Pieces(game));
        FindAll(game);
        // The var pattern matches whatever comes and only gives the level a name inside the
        // expression.
        Assert.Equal((3, true), game.In(() => ConfigurationManager.I.GetWebLevelInfo_DecodeForName(poster)!) is var info ? (info.starCount, info.passLevel) : default);
    }

    [Fact]
    public void A_search_can_follow_the_last_piece()
    {
        using var game = Play.Taught(new StageSetup { Seed = 1 });
        game.In(static () =>
        {
            // Both the answer and the game type are set before the level opens, so that CP2 begins
            // with pieces and not with its usual search.
            ABAnswers.Set(nameof(ABTest_016), nameof(ABTest_016.ContainClassPuzzleMode2), true);
            ConfigurationManager.I.GetWebLevelInfo_DecodeForName("CP2")!.gameType = 10;
        });
        Open(game, "CP2");
        foreach (var piece in Pieces(game)) Put(game, piece, piece.piece.tarPositionList[0]);
        game.Until("UIClassicPuzzleCompleteWindow").Wait(1).Tap("m_ConfirmBtn").UntilGone("UIClassicPuzzleCompleteWindow").Wait(1);

        // Who comes back goes on with the search.
        game.Tap("pauseButton").Wait(1).Tap("UIPauseWindow/Container/back").Wait(2);
        FindAll(Open(game, "CP2"));
    }
}
