namespace Peekarium;

/// <summary>The mystery cases in the order of their list, and what holds for all of them.</summary>
public static class BuildConfig
{
    /// <summary>Milliseconds until a heart comes back.</summary>
    public const long HEART_TIME_DOWN = 120_000;
    public const int LOVE_COUNT = 3;
    /// <summary>Magnifiers for one video.</summary>
    public const int VIDEO_TIP = 1;

    /// <summary>The size of a case's picture.</summary>
    public static readonly Vector2 GAME_VIEW_SIZE = new(900, 1060);
    public const float GAME_VIEW_ROTA = 900f / 1060;

    static readonly OrderedDictionary<int, string> GameResMap = new()
    {
        [18] = "beijing-2",
        [19] = "beijing-2",
        [10] = "beijing-2",
        [5] = "kulou-1",
        [11] = "beijing-2",
        [4] = "nvren-2",
        [1] = "dao-3",
        [3] = "ren-3",
        [7] = "xiangji-2",
        [2] = "nvren-3",
        [8] = "nvren-2",
        [12] = "beijing-2",
        [9] = "guanliyuan-2",
        [6] = "zawu-1",
        [14] = "beijing-1",
        [15] = "beijing-1",
        [16] = "beijing-1",
        [17] = "beijing-1",
        [20] = "beijing-3",
        [21] = "beijing-2",
        [22] = "beijing-1",
        [23] = "beijing-1",
        [27] = "beijing-2",
        [32] = "beijing-3",
        [24] = "beijing-2",
        [25] = "beijing-2",
        [26] = "beijing-1",
        [28] = "beijing-3",
        [29] = "beijing-2",
        [30] = "beijing-2",
        [31] = "beijing-2",
        [33] = "beijing-2",
        [34] = "beijing-2",
        [35] = "beijing-1",
        [36] = "beijing-2",
        [37] = "beijing-2",
        [38] = "beijing-2",
        [39] = "beijing-3",
        [40] = "beijing-3",
        [41] = "beijing-1",
        [42] = "beijing-1",
        [43] = "beijing-3",
        [44] = "beijing-3",
    };

    /// <summary>All cases by their ids.</summary>
    public static readonly IReadOnlyList<int> ResList = [.. GameResMap.Keys];

    /// <summary>The cases that are listed. Progress goes by the places in it.</summary>
    public static IReadOnlyList<int> Dst_Res_list => Stage.Now.One<Memory>().Listed;

    /// <summary>What texts are written in now.</summary>
    public static string curLang => Lang.Of(I18n.Instance.CurrentLanguageExtend);

    /// <summary>The name of a case's picture; null where there is no such case.</summary>
    public static string? GetGameResName(int resIndex) => GameResMap.GetValueOrDefault(resIndex);

    /// <summary>Which part of its picture a card shows: 1 the upper, 2 the middle, 3 the lower one.</summary>
    public static int GAME_LIST(int resIndex) => GameResMap[resIndex][^1] - '0';

    /// <summary>Leaves out what minors must not see.</summary>
    public static void RefreshGameList() => Stage.Now.One<Memory>().Listed = [.. ResList.Except(MarloGameModeMiddleWare.GetBannedList())];

    sealed class Memory
    {
        public IReadOnlyList<int> Listed = [];
    }
}
