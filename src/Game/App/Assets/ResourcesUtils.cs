/*
 * Builds the paths and web addresses of content files and keeps one asset object per name. Paths
 * made from a file name pass through Place, which answers with an empty string for a name that
 * could leave its folder. The methods that return an asset go through Registered, but differ in
 * loading: GetABAsset leaves the start to the caller, GetImageAsset queues it, GetConfigAsset
 * starts it. The registries and the running downloads sit in the Memory object that Stage.Now
 * hands out.
 */
namespace Peekarium;

/// <summary>Names and places of content that is shipped or fetched later, and the one asset that stands for each such file.</summary>
public static class ResourcesUtils
{
    /// <summary>
    /// Passed as groupType, such a value becomes a folder in a shipped path, like
    /// AssetBundles/Decode/, so its spelling must match the folder's.
    /// </summary>
    public const string
        GroupType_Common = "Common",
        GroupType_Decode = "Decode",
        GroupType_FindHide = "FindHide",
        GroupType_FindObj = "FindObj",
        GroupType_Different = "Different",
        GroupType_PvpDifferent = "PvpDifferent",
        GroupType_LimitTime = "LimitTime",
        GroupType_ClassicPuzzle = "ClassicPuzzle",
        GroupType_FixGame = "FixGame";

    /// <summary>A mode's bundle of preview pictures.</summary>
    public enum ResourcesType { ShowImgDecode, ShowImgFindHide, ShowImgFindObj, ShowImgDifferent, ShowImgFixGame, ShowImgClassPuzzle, Non }

    static string WebUrlHead => Deployment.Value();
    static string ConfigStorageUrlHead => Deployment.Value();
    static string ConfigHostingUrlHead => Deployment.Value();

    public static string StreamingPathHead => Resources.Folder + "/DefaultRes/";
    public static string GetLevelStreamingPathByName(string name, string groupType) => Place($"{StreamingPathHead}AssetBundles/{groupType}/", name);
    public static string GetImageStreamingPathByName(string name, string groupType) => Place($"{StreamingPathHead}Images/{groupType}/", name);
    public static string GetConfigStreamingPathByName(string name) => Place($"{StreamingPathHead}Configs/", name);
    public static string GetCommonStreamingPathByName(string name) => Place($"{StreamingPathHead}Common/", name);
    public static string GetVideoStreamingPathByName(string name) => Place($"{StreamingPathHead}VideoClip/", name);
    public static string GetShowImgStreamingPathByName(string name) => Place($"{StreamingPathHead}Images/", name);
    /// <summary>
    /// Bundles, pictures and config texts are all saved in this one folder, so their file names
    /// must differ from each other.
    /// </summary>
    public static string GetSavedPathByName(string name) => Place($"{PathUtilsEx.SavedDir}/leveldata/", name);
    public static string GetViedoSavedPathByName(string name) => Place($"{PathUtilsEx.SavedDir}/videodata/", name);
    /// <summary>
    /// AssetBase.Fetch lets a download grow here as the asset's name plus "temp", then moves it to
    /// its saved path.
    /// </summary>
    public static string GetTempSavePath() => $"{PathUtilsEx.SavedDir}/leveldata/temp";
    public static string GetLevelWebUrlByName(string name) => Place($"{WebUrlHead}Levels/", name);
    public static string GetImageWebUrlByName(string name) => Place($"{WebUrlHead}Images/", name);

    /// <summary>
    /// The storage address takes folder and name as one path segment, hence the encoded slash %2F.
    /// </summary>
    public static string GetConfigWebUrlByName(string name, bool hosting) =>
        hosting ? Place($"{ConfigHostingUrlHead}/configs/", name) : Place($"{ConfigStorageUrlHead}/o/configs%2F", name + "?alt=media");

    // Names come from the host and from lists on the web too. One that would lead out of its folder has no place: its asset can't be loaded.
    static string Place(string folder, string name) => name.Length == 0 || name.AsSpan().ContainsAny('/', '\\') || name.Contains("..") ? "" : folder + name;

    public static string GetLevelAssetCompletelyName(string name, string? groupType) => GameMode.Of(groupType).BundleFile(name);
    public static string GetLevelShowingCompletelyName(string name, string? groupType) => GameMode.Of(groupType).CardFile(name);
    public static string GetShowImgABNameByGroup(ResourcesType type) => GameMode.Of(type).PreviewsFile;
    public static ResourcesType GetResourcesTypeByGroup(string? group) => GameMode.Of(group).Previews;

    /// <summary>A bundle. It starts nothing: add what is to happen then, and call StartDownload.</summary>
    public static ABAsset GetABAsset(string name, string groupType) => Registered(name, () =>
        new ABAsset(name, GetLevelStreamingPathByName(name, groupType), GetSavedPathByName(name), GetLevelWebUrlByName(name)));

    /// <summary>A picture, which the download queue loads when it is its turn.</summary>
    public static ImageAsset GetImageAsset(string name, string groupType)
    {
        var asset = GetImageAssetDirectly(name, groupType);
        // A picture asked for twice before it is loaded is queued twice. The second turn finds the
        // load running or the content there and fetches nothing; after a failure it is another
        // try.
        if (!asset.IsValid) DownloadManager.I.Push(asset);
        return asset;
    }

    /// <summary>
    /// Leaves the queue alone, so the caller has to see to the loading.
    /// </summary>
    public static ImageAsset GetImageAssetDirectly(string name, string groupType) => Registered(name, () =>
        new ImageAsset(name, GetImageStreamingPathByName(name, groupType), GetSavedPathByName(name), GetImageWebUrlByName(name)));

    /// <summary>
    /// The registry key lacks the ".png" that the saved file gets. webPath counts only when the
    /// asset is made: a later call with the same name and another address gets the known asset.
    /// </summary>
    public static ImageAsset GetADImageAsset(string name, string webPath) => Registered(name, () =>
        new ImageAsset(name, "", GetSavedPathByName(name + ".png"), webPath));

    /// <summary>A text. Its loading begins at once.</summary>
    public static ConfigAsset GetConfigAsset(string name, bool isJson) => Registered(name, () =>
    {
        var asset = new ConfigAsset(name, GetSavedPathByName(name), GetConfigWebUrlByName(name, hosting: false), isJson);
        // Runs only when the asset is made; later calls get the same object without a new fetch,
        // until ClearAssetDic empties the registry.
        asset.StartDownload();
        return asset;
    });

    /// <summary>
    /// The key is the name alone. An asset first asked for under one groupType keeps that group's
    /// shipped path, whatever group a later call gives.
    /// </summary>
    static T Registered<T>(string name, Func<T> make) where T : AssetBase
    {
        var assets = Stage.Now.One<Memory>().Assets;
        // A name held by another kind of asset counts as unknown, and the new asset takes over its
        // entry.
        if (assets.GetValueOrDefault(name) is T known) return known;
        var asset = make();
        assets[name] = asset;
        return asset;
    }

    /// <summary>
    /// Drops the content but not the registration, so a later StartDownload fills the same object
    /// again.
    /// </summary>
    public static void RemoveAssetBundle(ABAsset? asset) => asset?.UnloadAsset();

    public static void ClearAssetDic()
    {
        var assets = Stage.Now.One<Memory>().Assets;
        DebugSys.Log($"Kelbo:清空资源数量：{assets.Count}", 1);
        // Must come before Clear, after which the assets can't be reached from here. Callers that
        // still hold one see it lose its content, and a new request makes another object.
        // ShowImages and Running are left as they are.
        foreach (var asset in assets.Values) asset.UnloadAsset();
        assets.Clear();
        Stage.Now.FreePictures();
    }

    /// <summary>Removes what an interrupted run left half fetched.</summary>
    public static void DeleteAllTempFile()
    {
        var folder = GetTempSavePath();
        var left = Files.List(folder + "/");
        DebugSys.Log((left.Count > 0 ? "已删临时文件除路径下的所有文件：" : "无需清除，该临时文件路径不存在：") + folder, 1);
        // Spares the files of downloads still running. The pattern has to match the temporary path
        // in AssetBase.Fetch: key "a" gives "atemp" in this folder.
        var running = Downloads.Where(static download => !download.Value.Done).Select(download => $"{folder}/{download.Key}temp");
        foreach (var file in left.Except(running)) Files.Delete(file);
    }

    /// <summary>Loads the preview pictures of a mode that ships them in one bundle.</summary>
    public static void LoadShowImgABAsset(ResourcesType type, Action completeAction)
    {
        var bundles = Stage.Now.One<Memory>().ShowImages;
        if (!bundles.TryGetValue(type, out var asset))
        {
            var name = GetShowImgABNameByGroup(type);
            // With no saved or web place, only the shipped bundle is tried.
            bundles[type] = asset = new(name, GetShowImgStreamingPathByName(name), "", "");
        }
        // A failed load counts as complete too: the action runs at once, no new try is made, and
        // GetShowImg gives null.
        if (asset.LoadCompelte)
        {
            completeAction();
            return;
        }
        // Added before the start, so that the end of the load can't miss it. A second caller
        // during the load only adds its action, as StartDownload returns while one is running.
        asset.AddCompleteAction(completeAction);
        asset.StartDownload();
    }

    /// <summary>
    /// Null where the bundle was not asked for, has not loaded or was unloaded.
    /// </summary>
    public static Sprite? GetShowImg(ResourcesType type, string name) => Stage.Now.One<Memory>().ShowImages.GetValueOrDefault(type)?.Asset?.Sprite(name);
    /// <summary>
    /// The entry stays and its state returns to NotStarted, so the next LoadShowImgABAsset reads
    /// the bundle again.
    /// </summary>
    public static void UnloadShowImgABAsset(ResourcesType type) => Stage.Now.One<Memory>().ShowImages.GetValueOrDefault(type)?.UnloadAsset();

    /// <summary>What this run has asked the web for, by the file's name.</summary>
    internal static Dictionary<string, WebLoad> Downloads => Stage.Now.One<Memory>().Running;

    sealed class Memory
    {
        public readonly Dictionary<string, AssetBase> Assets = [];
        public readonly Dictionary<ResourcesType, ABAsset> ShowImages = [];
        /// <summary>
        /// A finished download keeps its entry until Fetch puts a new one in its place, so readers
        /// have to check Done.
        /// </summary>
        public readonly Dictionary<string, WebLoad> Running = [];
    }
}
