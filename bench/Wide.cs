using System.Numerics;
using System.Runtime.InteropServices;
using Peekarium.Engine;
using SkiaSharp;
using static Peekarium.WindowID;

namespace Peekarium.Bench;

/// <summary>What a frame costs in a window of 1920 x 1080, where pictures take the whole width, while the player pulls.</summary>
static class Wide
{
    const int Width = 1920, Height = 1080;

    static readonly IntPtr pixels = Marshal.AllocHGlobal(Width * Height * 4);

    static readonly (string Name, WindowID Window, LevelContextData? Level)[] modes =
    [
        ("differences", WindowID_EighthMode, Level("2_bakery")), ("hidden things", WindowID_FourthMode, null), ("wide scene", WindowID_SixthMode, Level("1_town")),
        ("level against time", WindowID_LimitTimeMode, null), ("conveyor", WindowID_LimitTimePipelining, null), ("duel", WindowID_PVPDifferentMode, null), ("poster's piece", WindowID_ClassicPuzzleGameMode, Level("CP1")), ("endless strip", WindowID_FifthMode, null),
    ];

    static LevelContextData Level(string name) => new(0, 1, name, restart: false, nextBtnAction: null, modeType: 0);

    public static void Run()
    {
        foreach (var (name, window, level) in modes)
        {
            using var game = Play.Taught(new StageSetup { Window = new(Width, Height) }, static () =>
            {
                foreach (var lesson in (ReadOnlySpan<int>)[TutorialFlag.Searching, TutorialFlag.Endless, TutorialFlag.Comparing]) SystemDefine.WriteTutorial(lesson);
            });
            game.Wait(1).Open(window, level ?? game.In(() => Stage.Now.One<WindowTable>().Example(window)));
            game.Until(() => GameCenterController.I.InGameWindow is { IsInGame: true }).Wait(1);
            var at = game.Stage.Root.All<ClassicPuzzleDragItem>(inactive: false).FirstOrDefault()?.Handle ?? new(600, 900);
            game.Stage.Pointers.Wheel(at, new(0, 3));
            game.Wait(1).Stage.Pointers.Down(at);
            Table.Row($"{name}, pulled", 200, () =>
            {
                game.Stage.Pointers.Move(at + new Vector2(Math.Abs(game.Stage.FrameNumber % 80 - 40) * 10, 0));
                game.Frames(1);
                Draw(game.Stage);
            });
        }
    }

    static void Draw(Stage stage)
    {
        using var recorder = new SKPictureRecorder();
        stage.Show(recorder.BeginRecording(new SKRect(0, 0, Width, Height)), new(Width, Height));
        using var picture = recorder.EndRecording();
        Bands.Draw(picture, pixels, Width, Height, Width * 4);
    }
}
