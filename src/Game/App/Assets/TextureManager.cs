using System.Text.Json;

namespace Peekarium;

/// <summary>Hands out what a level's bundle holds, and the pictures on the cards of levels.</summary>
public sealed class TextureManager() : Node("TextureManager")
{
    // Pictures are decoded on few threads: the others draw the game.
    const int Ahead = 3;

    public static TextureManager I => Stage.Now.One<TextureManager>();

    /// <summary>What a play window has drawn for its level.</summary>
    public List<Sprite> LevelTextrueCache { get; } = [];

    public void DestroyTextures() => LevelTextrueCache.Clear();

    /// <summary>The bundle of a level; call its StartDownload. The callback gets null for all when it can't be had.</summary>
    public ABAsset? GetLevelAsset(string assetName, string groupType, Action<Sprite?[]?, LevelTextureConfig?> callback) =>
        groupType is ResourcesUtils.GroupType_FindHide or ResourcesUtils.GroupType_Different or ResourcesUtils.GroupType_PvpDifferent or ResourcesUtils.GroupType_LimitTime
            ? Unpack(assetName, groupType, (sprites, bundle) => callback(sprites, Config<LevelTextureConfig>(bundle)))
            : null;

    public ABAsset GetLevelAsset_FindObj(string assetName, Action<Sprite?[]?, FindObjConfig?> callback) =>
        Unpack(assetName, ResourcesUtils.GroupType_FindObj, (sprites, bundle) => callback(sprites, Config<FindObjConfig>(bundle)));

    /// <summary>With the text of the level, its tips in the player's language and the order of its goals.</summary>
    public ABAsset GetLevelAsset_Decode(string assetName, Action<Sprite?[]?, string?, TipClause?, List<string>?> callback) =>
        Unpack(assetName, ResourcesUtils.GroupType_Decode, (sprites, bundle) =>
        {
            var level = LevelText(bundle);
            if (level is null) callback(null, null, null, null);
            else callback(sprites, level, Tips(bundle!, I18n.Instance.CurrentLanguageExtend.Name), Guarded(() => Json.Read(bundle!.Text("tipsSort"), ProgressJson.Of<List<string>>())));
        });

    public ABAsset GetLevelAsset_FixGame(string assetName, Action<Sprite?[]?, string?, TipClause?> callback) =>
        Unpack(assetName, ResourcesUtils.GroupType_FixGame, (sprites, bundle) =>
        {
            var level = LevelText(bundle);
            if (level is null) callback(null, null, null);
            else callback(sprites, level, Tips(bundle!, $"{I18n.Instance.CurrentLanguage}"));
        });

    /// <summary>The pieces by their names.</summary>
    public ABAsset GetLevelAsset_ClassicPuzzle(string assetName, Action<Dictionary<string, Sprite>?, LevelTextureConfig?> callback) =>
        Load(assetName, ResourcesUtils.GroupType_ClassicPuzzle, asset =>
        {
            if (asset.Asset is not { } bundle)
            {
                Debuger.Log("<color=red>没有找到ab包</red>");
                callback(null, null);
                return;
            }
            if (bundle.Sprites.Count == 0) Debuger.Log("<color=red>没有找到ab包下的图片资源</red>");
            callback(bundle.Sprites.DistinctBy(static sprite => sprite.Name).ToDictionary(static sprite => sprite.Name), Config<LevelTextureConfig>(bundle));
        });

    static ABAsset Load(string assetName, string groupType, Action<ABAsset> then)
    {
        var asset = ResourcesUtils.GetABAsset(ResourcesUtils.GetLevelAssetCompletelyName(assetName, groupType), groupType);
        if (asset.IsValid) then(asset);
        else asset.AddCompleteAction(() => then(asset));
        return asset;
    }

    static ABAsset Unpack(string assetName, string groupType, Action<Sprite?[]?, Bundle?> callback) =>
        Load(assetName, groupType, asset => Stage.Now.Root.Run(Unpack(asset, groupType is ResourcesUtils.GroupType_Decode or ResourcesUtils.GroupType_FixGame, callback)));

    // The ready pictures come first, then those that are decoded.
    static IEnumerator<Wait> Unpack(ABAsset asset, bool figures, Action<Sprite?[]?, Bundle?> callback)
    {
        if (asset.Asset is not { } bundle)
        {
            Debuger.Log(figures ? "<color=red>没有找到ab包</red>" : $"没有找到ab包:<color=red>{asset.Name}</color>");
            callback(null, null);
            yield break;
        }
        var sprites = new List<Sprite?>(bundle.Sprites);
        var pictures = bundle.Texts.Where(text => IsPicture(text.Name, figures)).ToArray();
        var decoding = new Queue<Task<(Sprite? Sprite, string Error)>>();
        yield return Wait.Frame;   // never inside the call that began it
        for (var next = 0; next < pictures.Length || decoding.Count > 0;)
        {
            for (; next < pictures.Length && decoding.Count < Ahead; next++)
            {
                var (name, data) = pictures[next];
                decoding.Enqueue(Stage.Now.Work(() => (ImageHeader.Decode(data, name, out var error)?.Beyond(bundle.Edge(name)), error)));
            }
            if (!decoding.Peek().IsCompleted) yield return Wait.For(decoding.Peek());
            var (sprite, wrong) = decoding.Dequeue().Result;
            if (sprite is null) ImageHeader.LogError(wrong);
            sprites.Add(sprite);
        }
        callback([.. sprites], bundle);
    }

    // The data of jointed figures stays in the bundle for the scene.
    static bool IsPicture(string name, bool figures) => name is not ("config" or "tips" or "tipsSort" or "end") && !(figures && (name.Contains("_tex") || name.Contains("_ske")));

    static T? Config<T>(Bundle? bundle) where T : class => bundle is null ? null : Guarded(() => JsonSerializer.Deserialize(bundle.Text("config") ?? "", ProgressJson.Of<T>()));

    // A level without a sound text can't be played; it can without tips.
    static string? LevelText(Bundle? bundle) => bundle is null ? null : Guarded(() =>
    {
        var text = bundle.Text("config") ?? "";
        using var _ = JsonDocument.Parse(text);
        return text;
    });

    static TipClause? Tips(Bundle bundle, string language) => Guarded(() => TipClause.Choose(bundle.Text("tips"), language));

    static T? Guarded<T>(Func<T?> read) where T : class
    {
        try { return read(); }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            Stage.Now.Log(LogKind.Error, $"Kelbo:TextureManager Exception:{e.Message}");
            return null;
        }
    }

    /// <summary>Fetches the next level's bundle while this one is played. A find-the-hidden-items level is known by its chapter too.</summary>
    public void PerLoadNextLevelAsset(int levelID, string groupType, int chapterID = 0)
    {
        if (GameMode.Of(groupType).Row(chapterID, levelID + 1) is { } next) ResourcesUtils.GetABAsset(ResourcesUtils.GetLevelAssetCompletelyName(next.assetName, groupType), groupType).FetchAhead();
    }

    /// <summary>The picture of a level's card: at once when it is loaded, else when the queue has loaded it, or now with <paramref name="force"/>.</summary>
    public void GetLevelShowingSprite(string assetName, string groupType, Action<Sprite> callback, bool force = false)
    {
        var name = ResourcesUtils.GetLevelShowingCompletelyName(assetName, groupType);
        HandOut(ResourcesUtils.GetImageAsset(name, groupType), callback, force, asset => TexturePool.AddTexture(name, asset));
    }

    /// <summary>A picture by its file's name, outside the pool.</summary>
    public void GetTextrueNoPool(string fullName, string groupType, Action<Sprite> callback) =>
        HandOut(ResourcesUtils.GetImageAssetDirectly(fullName, groupType), callback, force: true, static _ => { });

    static void HandOut(ImageAsset asset, Action<Sprite> callback, bool force, Action<ImageAsset> then)
    {
        if (asset.Texture2D is { } loaded)
        {
            callback(loaded);
            return;
        }
        asset.AddCompleteAction(() =>
        {
            if (asset.Texture2D is { } picture)
            {
                callback(picture);
                then(asset);
            }
            else
            {
                Debuger.Log($"<color=yellow>没有加载到名称为{asset.Name}图片</color>");
            }
        });
        if (force) asset.StartDownload();
    }
}
