namespace Peekarium;

/// <summary>Where the game keeps its files. Progress files take <see cref="SavedDir"/> as the beginning of their name, without a separator.</summary>
public static class PathUtilsEx
{
    public static string FilesDir => KelboAgent.Host.FilesDir + "/KelboSaved";
    public static string CacheDir => KelboAgent.Host.CacheDir + "/KelboSaved";
    public static string MapDir => FilesDir + "/map";
    public static string SavedDir => FilesDir + "/saved";

    /// <summary>A progress file as the last start found it in order.</summary>
    public static string LastGood(string name) => $"{FilesDir}/last/{name}";

    /// <summary>Makes the folders; they stand from before the first scene on.</summary>
    public static void InitDir()
    {
        foreach (var folder in (ReadOnlySpan<string>)[FilesDir, CacheDir, MapDir, SavedDir]) Files.MakeFolder(folder);
    }

    public static string SavedFile(long map, long archive) => $"{SavedDir}/saved_{map}_{archive}";
    public static string SavedFile(GameInfo info) => SavedFile(info.Map, info.Archive);
    public static string MapFile(long map) => $"{SavedDir}/saved_{map}";
    public static string MapFile(GameInfo info) => MapFile(info.Map);
}
