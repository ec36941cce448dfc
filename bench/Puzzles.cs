using System.Numerics;
using static Peekarium.WindowID;

namespace Peekarium.Bench;

/// <summary>What a frame costs while a hand moves much: the last piece over a full board, and the endless strip.</summary>
static class Puzzles
{
    public static void Run()
    {
        Jigsaw();
        Strip();
    }

    static void Jigsaw()
    {
        using var game = Play.Taught();
        game.Open(WindowID_ClassicPuzzleGameMode, new LevelContextData(1, 2, "CP1", false, null, 0)).Wait(4);
        var pieces = game.Stage.Root.All<ClassicPuzzleDragItem>(inactive: false).ToList();
        var board = game.Get("m_SeatPoint");
        foreach (var piece in pieces[1..])
        {
            var (x, y) = piece.piece.tarPositionList[0];
            game.In(() =>
            {
                var table = (IPuzzleTable)game.Get("UIClassicPuzzleGameWindow");
                table.Lift(piece);
                piece.ScreenPosition += board.LocalToScreen(new(x * 120 - 420, 540 - y * 120)) - piece.Handle;
                table.Drop(piece, piece.Handle);
            });
            game.Wait(0.5);
        }
        game.Wait(1);
        var last = game.Middle(pieces[0]);
        var (start, turn) = (new Vector2(last.X, game.Stage.Screen.Y - last.Y), 0f);
        game.Stage.Pointers.Down(start);
        game.Frames(2);
        game.Stage.Pointers.Move(start + new Vector2(0, 200));
        game.Frames(2);
        Table.Row("last piece over a full board", 200, () =>
        {
            turn += 0.05f;
            game.Stage.Pointers.Move(new(540 + 250 * MathF.Cos(turn), 1100 + 250 * MathF.Sin(turn)));
            game.Frames(1);
            Frames.Draw(game.Stage.Draw);
        });
    }

    static void Strip()
    {
        using var game = Play.Taught();
        game.In(static () => SystemDefine.WriteTutorial(2));
        game.Open(WindowID_FifthMode).Until("StartTips").UntilGone("StartTips");
        game.Stage.Pointers.Down(new(900, 900));
        game.Frames(2);
        var x = 900f;
        Table.Row("endless strip, pulled", 200, () =>
        {
            game.Stage.Pointers.Move(new(x -= 5, 900));
            game.Frames(1);
            Frames.Draw(game.Stage.Draw);
        });
    }
}
