namespace Peekarium;

/// <summary>Where the files of the cases lie in the content.</summary>
public static class PathConstant
{
    const string GameLevelResPath = "Assets/Vix/Textures/level", TextPath = "Assets/Vix/Texts";

    public static string GetGameLvPath(int resIndex) => $"{GameLevelResPath}/level_{resIndex}";
    public static string Picture(int resIndex) => $"{GetGameLvPath(resIndex)}/{BuildConfig.GetGameResName(resIndex)}.png";
    public static string Texts(string lang) => $"{TextPath}/{lang}.json";
}
