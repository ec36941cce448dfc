/*
 * Names the clips that code passes to AudioManager's PlayMusic and PlaySound. AudioManager looks a
 * value up among the level's clips, ignoring letter case, and otherwise as a resource under
 * AudioClip/.
 */
namespace Peekarium;

/// <summary>The sounds that code plays.</summary>
public static class AudioName
{
    /// <summary>
    /// The value is what gets looked up, not the constant's name: FindItem asks for "finditem",
    /// GlassTool for "glassTool".
    /// </summary>
    public const string
        BGM = "bgm",
        BGM_Marlo = "bgm_marlo",
        BGM_Christmas = "bgm_christmas",
        Click = "click",
        FindItem = "finditem",
        EndLevel = "endlevel",
        Countdown = "countdown",
        CountdownLast = "countdownlast",
        RedTime = "redtime",
        TimerTool = "timertool",
        GlassTool = "glassTool",
        Scan = "scan",
        ScanResult = "scan_result",
        SecondError = "seconderror",
        SecondFail = "secondfail",
        DragPuzzleStart = "dragpuzzlestart",
        DragPuzzleEnd = "dragpuzzleend",
        ClassicPuzzle_RightPlace = "classicpuzzle_rightplace",
        ClassicPuzzle_Drag = "classicpuzzle_dragdrop";

    /// <summary>
    /// museum_lvUp ("museum_lvup") and museum_levelup are two separate clip names.
    /// </summary>
    public const string
        museum_bgm2 = "museum_bgm2",
        museum_enlist = "museum_enlist",
        museum_levelup = "museum_levelup",
        museum_unlock = "museum_unlock",
        museum_coin = "museum_coin",
        museum_lvUp = "museum_lvup",
        museum_coin_sel = "museum_coin_sel",
        museum_event_rich = "museum_event_rich",
        museum_event_star = "museum_event_star",
        museum_event_thief = "museum_event_thief",
        museum_event_dog = "museum_event_dog";
}
