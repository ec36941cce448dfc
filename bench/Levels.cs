using System.Numerics;
using static Peekarium.WindowID;

namespace Peekarium.Bench;

/// <summary>What a frame costs in its window, from the step to the pixels.</summary>
static class Levels
{
    public static void Run()
    {
        using (var menu = Play.Taught())
        {
            menu.Until("DecodeItem_2").Wait(5);
            menu.Stage.Pointers.Down(new(540, 900));
            Measure(menu, "menu with locked cards, pulled", frame => menu.Stage.Pointers.Move(new(540, 900 + Math.Abs(frame % 80 - 40) * 10)));
        }
        foreach (var head in new[] { "05", "06", "17" })
        {
            using var game = Play.Taught();
            var name = game.In(() => ConfigurationManager.I.GetWebAssetConfig_Decode(head)!.assetName);
            game.Open(WindowID_SeventhMode, new LevelContextData(1, 1, name, false, null, 0)).Wait(5);
            Measure(game, $"level {name}", static _ => { });
        }
        foreach (var name in new[] { "1_town", "4_fair" })
        {
            using var game = Play.Taught();
            game.In(static () => SystemDefine.WriteTutorial(1));
            game.Open(WindowID_SixthMode, new LevelContextData(0, 1, name, false, null, 0)).Wait(5);
            var (a, b) = (new Vector2(300, 900), new Vector2(700, 900));
            game.Stage.Pointers.Down(a);
            Measure(game, $"wide scene {name}, pulled", frame => game.Stage.Pointers.Move(a + new Vector2(frame % 40 * 10, 0)));
            game.Stage.Pointers.Down(b, 1);
            Measure(game, $"wide scene {name}, pinched", frame => game.Stage.Pointers.Move(b + new Vector2(frame % 40 * 5, 0), 1));
        }
    }

    public static void Measure(Play game, string name, Action<int> move)
    {
        var frame = 0;
        Table.Row(name, 200, () =>
        {
            move(frame++);
            game.Frames(1);
            Frames.Draw(game.Stage.Draw);
        });
    }
}
