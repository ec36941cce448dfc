using Peekarium.Engine;
using static Peekarium.WindowID;

namespace Peekarium.Bench;

/// <summary>What a frame of a Decode level costs in its window, from the step to the pixels.</summary>
static class Levels
{
    public static void Run()
    {
        foreach (var head in new[] { "05", "06", "17" })
        {
            using var game = Play.Taught();
            var name = game.In(() => ConfigurationManager.I.GetWebAssetConfig_Decode(head)!.assetName);
            game.Open(WindowID_SeventhMode, new LevelContextData(1, 1, name, false, null, 0)).Wait(5);
            Table.Row($"level {name}", 200, () =>
            {
                game.Frames(1);
                Frames.Draw(game.Stage.Draw);
            });
        }
    }
}
