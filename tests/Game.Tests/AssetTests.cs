/*
 * Tests how pictures and level bundles are found, fetched, kept and given up, with smaller tests
 * of the cache, the numbered sprites and the picture header reader beside them. The test object is
 * itself the web: a game made by Run sends its requests to IWeb.Send, which records them and
 * answers from `store`. Shipped content lies in a real temporary folder, downloads lie in
 * MemoryFiles, and both outlive a single game so that a second one can meet what the first left.
 * Calls into the game go through Play.In, and results arrive while Frames runs.
 */
using System.Text;
using SkiaSharp;

namespace Peekarium.Tests;

/// <summary>
/// xUnit makes a new instance for each test case, so content folder, files, store and request list
/// start fresh and no case sees another's downloads.
/// </summary>
public sealed class AssetTests : IDisposable, IWeb
{
    /// <summary>
    /// Level is shipped as built-in content by the constructor. Saved is where finished downloads
    /// are expected, and unfinished ones are expected in its temp folder with "temp" added to the
    /// name.
    /// </summary>
    const string Level = "decodelevel_7.kelbo3d", Saved = "files/KelboSaved/saved/leveldata/";

    readonly string content = Directory.CreateTempSubdirectory("peekarium").FullName;
    readonly MemoryFiles files = new();
    readonly Dictionary<string, byte[]> store = [];
    /// <summary>
    /// The load is kept beside its address so that a test can finish it by hand or look at its
    /// abort token.
    /// </summary>
    readonly List<(string Address, WebLoad Load)> requests = [];
    readonly Play game;
    /// <summary>
    /// While this is set, Send leaves its loads open and the test decides when and how they end.
    /// </summary>
    bool slow;

    public AssetTests()
    {
        Ship("Configs/Deployment.json", """{"WebUrlHead":"http://store/"}"""u8.ToArray());
        Ship("DefaultRes/AssetBundles/Decode/" + Level, Bundle.Write([("config", "{}"u8.ToArray())]));
        game = Run();
    }

    /// <summary>
    /// The game goes first, so that it no longer uses the folder when that is deleted.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(content, recursive: true);
    }

    /// <summary>
    /// A second call gives a game with the same content and the same saved files, much like a
    /// restart. The caller has to dispose what it gets.
    /// </summary>
    Play Run()
    {
        var play = new Play(new() { Content = content, Files = files, Web = this });
        play.In(() => KelboAgent.Connect(play.Host));
        return play;
    }

    /// <summary>
    /// A file that is already there is replaced, which lets a test put its own bundle in place of
    /// the constructor's level 7.
    /// </summary>
    void Ship(string path, byte[] data)
    {
        var file = Path.Combine(content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, data);
    }

    // A server with the files of `store`, reached through the web interface.
    WebLoad IWeb.Send(WebRequest request)
    {
        var load = new WebLoad();
        requests.Add((request.Address, load));
        // The target exists, though empty, from the moment of the request. Answer later fills it
        // or removes it.
        files.Write(request.ToFile!, []);
        if (slow) return load;
        Answer(request, load);
        return load;
    }

    /// <summary>
    /// The file is written or deleted before Finish, so that whoever is told of the end already
    /// finds the disk as it should be. An address that `store` lacks leaves data null and ends as
    /// 404.
    /// </summary>
    void Answer(WebRequest request, WebLoad load)
    {
        if (store.TryGetValue(request.Address, out var data)) files.Write(request.ToFile!, data);
        else files.Delete(request.ToFile!);
        load.Finish(data is null ? 404 : 200, null, data is null ? "Not there." : null);
    }

    static byte[] Png(int width = 2, int height = 2)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Red);
        return surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90).ToArray();
    }

    /// <summary>
    /// Waits ten frames and returns the asset in whatever state it then has; in slow mode that is
    /// an unfinished one. The listener is added before the start so that no outcome is missed, and
    /// with `told` null it records nothing.
    /// </summary>
    static AssetBase Load(Play play, string name, List<string>? told = null)
    {
        var asset = play.In(() => ResourcesUtils.GetABAsset(name, "Decode"));
        asset.AddCompleteAction(() => told?.Add($"{asset.AssetState}"));
        play.In(asset.StartDownload);
        play.Frames(10);
        return asset;
    }

    [Fact]
    public void A_full_cache_forgets_what_was_used_longest_ago()
    {
        var cache = new LRUCache<string, int>(2);
        cache.Insert("a", 1);
        cache.Insert("b", 2);
        // Reading counts as use: it makes "b" the oldest, so inserting "c" into the two places
        // pushes out "b" and not "a".
        Assert.True(cache.GetItem("a", out _));
        cache.Insert("c", 3);
        // Inserting a key that is present replaces its value and moves it to the front without
        // taking a second place, hence 4 before 3 and a size of 2.
        cache.Insert("a", 4);
        Assert.Equal(("[V: 4],[V: 3]", 2, false), (cache.CacheFeed(), cache.Size(), cache.GetItem("b", out _)));
    }

    [Fact]
    public void A_bundle_is_built_in_or_fetched_once_and_kept()
    {
        Assert.True(Load(game, Level) is { IsValid: true, UseDownLoad: false });
        Assert.Empty(requests);

        const string other = "decodelevel_8.kelbo3d";
        store["http://store/Levels/" + other] = Bundle.Write([("config", "{}"u8.ToArray())]);
        // A leftover of a broken run must neither be taken for the bundle nor stay behind once the
        // download is done.
        files.Write($"{Saved}temp/{other}temp", "half of an earlier run"u8.ToArray());
        Assert.True(Load(game, other) is { IsValid: true, UseDownLoad: true });
        Assert.Equal([Saved + other], files.List(Saved));

        // The new game shares `files`, so it finds the bundle on disk: UseDownLoad is false and
        // the count of requests is still one.
        using var later = Run();
        Assert.True(Load(later, other) is { IsValid: true, UseDownLoad: false });
        Assert.Single(requests);
    }

    /// <summary>
    /// The number is how many requests may go out. A missing file and an answer that is no bundle
    /// cost one each, while names with a path in them are refused before the web is asked. In all
    /// four rows one LoadFail is told and nothing is left on disk.
    /// </summary>
    [Theory]
    [InlineData("decodelevel_9.kelbo3d", null, 1), InlineData("decodelevel_9.kelbo3d", "no zip", 1), InlineData("../settings.json", null, 0), InlineData("a\\b", null, 0)]
    public void What_can_not_be_had_ends_the_load_once(string name, string? answer, int asked)
    {
        if (answer is not null) store["http://store/Levels/" + name] = Encoding.UTF8.GetBytes(answer);
        var told = new List<string>();
        Assert.False(Load(game, name, told).IsValid);
        Assert.Equal(["LoadFail"], told);
        Assert.Equal(asked, requests.Count);
        Assert.Empty(files.List(Saved));
    }

    [Fact]
    public void A_picture_for_an_ad_cannot_choose_its_place()
    {
        // The first name would climb out of the save folder, so its load fails without a request
        // although the picture is there to be had. "cat" passes and is stored with .png added.
        foreach (var (name, state) in (ReadOnlySpan<(string, AssetState)>)[("../../savedProps", AssetState.LoadFail), ("cat", AssetState.LoadSuccess)])
        {
            store["http://ads/" + name] = Png();
            var asset = game.In(() => ResourcesUtils.GetADImageAsset(name, "http://ads/" + name));
            game.In(asset.StartDownload);
            game.Frames(10);
            Assert.Equal(state, asset.AssetState);
        }
        Assert.Equal(["http://ads/cat"], requests.Select(request => request.Address));
        Assert.Equal([Saved + "cat.png"], files.List(Saved));
    }

    [Fact]
    public void Two_who_want_a_file_share_its_download()
    {
        slow = true;
        var first = Load(game, "decodelevel_8.kelbo3d");
        // Forgetting the known assets makes the second Load create an asset of its own while the
        // first download is still open; otherwise both could be the same object.
        game.In(ResourcesUtils.ClearAssetDic);
        var second = Load(game, "decodelevel_8.kelbo3d");
        Assert.NotSame(first, second);
        // Here the test plays the server: it fills the temporary file first and then finishes the
        // one shared load, which has to complete both assets.
        files.Write($"{Saved}temp/decodelevel_8.kelbo3dtemp", Bundle.Write([("config", "{}"u8.ToArray())]));
        Assert.Single(requests).Load.Finish(200, null);
        game.Frames(5);
        Assert.True(first.IsValid && second.IsValid);
    }

    [Fact]
    public void Previews_load_a_few_at_a_time()
    {
        slow = true;
        // Nine previews are wanted and eight requests go out. The ninth follows when one of the
        // eight ends, even by failing.
        var assets = game.In(() => Enumerable.Range(0, 9).Select(i => ResourcesUtils.GetImageAsset($"decodeshowing_{i}.png", "Decode")).ToArray());
        game.Frames(20);
        Assert.Equal(8, requests.Count);
        requests[3].Load.Finish(404, null, "Not there.");
        game.Frames(5);
        Assert.Equal(9, requests.Count);
        // Clearing aborts the loads still open and puts their assets back to NotStarted, so they
        // can be asked for again. The one that had already failed keeps its LoadFail.
        game.In(() => DownloadManager.I.ClearStack());
        Assert.Equal(AssetState.LoadFail, assets[3].AssetState);
        Assert.All(assets.Where(asset => asset != assets[3]), asset => Assert.Equal(AssetState.NotStarted, asset.AssetState));
        Assert.All(requests.Where(request => !request.Load.Done), request => Assert.True(request.Load.Aborted.IsCancellationRequested));
    }

    /// <summary>
    /// The tips are chosen by language: an exact match first, English for a language that is
    /// missing, and ChineseSimplified for Chinese. Without a fitting entry or with unreadable text
    /// the tips are null, yet the level still arrives.
    /// </summary>
    [Theory]
    [InlineData("""[{"type":"English","contexts":[]},{"type":"French","contexts":[]}]""", "German", "English")]
    [InlineData("""[{"type":"English","contexts":[]},{"type":"French","contexts":[]}]""", "French", "French")]
    [InlineData("""[{"type":"ChineseSimplified","contexts":[]}]""", "Chinese", "ChineseSimplified")]
    [InlineData("""[{"type":"French","contexts":[]}]""", "German", null)]
    [InlineData("broken", "English", null)]
    public void A_Decode_level_comes_with_its_pictures_and_the_tips_of_the_language(string tips, string language, string? chosen)
    {
        // The entries cover the cases of the sprite list. "sprites/ready" loses its folder and
        // comes first, "b", "a" and "c" follow in bundle order, the unreadable "a" keeps its place
        // as null, and "cat_ske" gives no sprite. The edge of 3 turns the 9 by 8 picture "c" into
        // 3 by 2.
        Ship("DefaultRes/AssetBundles/Decode/" + Level, Bundle.Write(
        [
            ("config", """{"a":1}"""u8.ToArray()), ("tips", Encoding.UTF8.GetBytes(tips)), ("tipsSort", """["b","a"]"""u8.ToArray()),
            ("b", Png()), ("cat_ske", "{}"u8.ToArray()), ("a", "no picture"u8.ToArray()), ("c", Png(9, 8)), Bundle.Edges(new() { ["c"] = 3 }), ("sprites/ready", Png()),
        ]));
        game.In(() => I18n.Instance.CurrentLanguageExtend = SystemLanguageExtend.CreateFrom(language));
        (Sprite?[]? Sprites, string? Config, TipClause? Tips, List<string>? Order)? got = null;
        game.In(() => TextureManager.I.GetLevelAsset_Decode("7", (sprites, config, tips, order) => got = (sprites, config, tips, order)).StartDownload());
        // Even a built-in level is not handed over inside StartDownload; the callback comes with a
        // later frame.
        Assert.Null(got);
        game.Frames(5);
        Assert.Equal(["ready", "b", null, "c"], got!.Value.Sprites!.Select(sprite => sprite?.Name));
        // What a shadow takes round a thing is no part of it.
        Assert.Equal(new(3, 2), got.Value.Sprites![^1]!.Size);
        Assert.Equal("""{"a":1}""", got.Value.Config);
        Assert.Equal(chosen, got.Value.Tips?.type);
        Assert.Equal(["b", "a"], got.Value.Order!);
    }

    /// <summary>
    /// Each proper failure adds 1 and any other callback adds 100, so a sum of 2 proves one call
    /// for each name with both values null. The readable picture "b" does not save a level whose
    /// config is broken.
    /// </summary>
    [Fact]
    public void A_level_whose_text_is_broken_is_told_like_a_missing_one()
    {
        Ship("DefaultRes/AssetBundles/Decode/" + Level, Bundle.Write([("config", "{"u8.ToArray()), ("b", Png())]));
        var told = 0;
        foreach (var name in (string[])["7", "missing"])
            game.In(() => TextureManager.I.GetLevelAsset_Decode(name, (sprites, config, _, _) => told += sprites is null && config is null ? 1 : 100).StartDownload());
        game.Frames(10);
        Assert.Equal(2, told);
    }

    [Fact]
    public void The_pool_keeps_ten_idle_previews()
    {
        for (var i = 0; i < 13; i++) Ship($"DefaultRes/Images/Decode/decodeshowing_{i}.png", Png());
        var got = new List<string>();
        game.In(() =>
        {
            // Twelve previews are referenced and three let go again, which leaves nine in use.
            // Number 12 is loaded without a reference. Of thirteen pictures ten stay: the nine and
            // the idle "7".
            for (var i = 0; i < 12; i++) TexturePool.AddReference($"{i}", "Decode");
            foreach (var i in (int[])[2, 5, 7]) TexturePool.MinusReference($"{i}", "Decode");
            for (var i = 0; i < 13; i++) TextureManager.I.GetLevelShowingSprite($"{i}", "Decode", sprite => got.Add(sprite.Name));
        });
        game.Frames(30);
        Assert.Equal(13, got.Count);
        // Two of the three idle ones went, and the one that no card has asked to keep.
        Assert.Equal(["2", "5", "12"], Enumerable.Range(0, 13).Select(i => $"{i}").Where(i => !game.In(() => ResourcesUtils.GetImageAssetDirectly($"decodeshowing_{i}.png", "Decode")).IsValid));
    }

    /// <summary>
    /// Heads are asked for by an index from 0 while their names count from 1, so index 0 gives
    /// ic_avatar_1 and HeadCount is already past the end. Item backgrounds take the number itself,
    /// so 0 has no picture. Numbers outside the atlas give null instead of an error.
    /// </summary>
    [Fact]
    public void Numbered_pictures_end_with_their_atlas()
    {
        using var game = new Play();
        game.In(() =>
        {
            var sprites = SpriteManager.I;
            Assert.Equal("ic_avatar_1", sprites.GetHead(0)!.Name);
            Assert.Equal($"ic_avatar_{sprites.HeadCount}", sprites.GetHead(sprites.HeadCount - 1, gray: true)!.Name);
            Assert.Null(sprites.GetHead(sprites.HeadCount));
            Assert.Null(sprites.GetHead(-1));
            Assert.Equal("play_ring_1", sprites.GetDecodeItemBG(1)!.Name);
            Assert.Null(sprites.GetDecodeItemBG(0));
            Assert.Null(sprites.GetLevelSlice("07"));
        });
    }

    /// <summary>
    /// The bytes are written in hex, with spaces for reading. The BMP height D4FEFFFF is -300, a
    /// picture stored from the top down, and is told as 300. A JPEG takes its size from the C2
    /// marker, height before width, and passes over C3; with C3 alone the type is known and the
    /// size stays 0. The lossless WEBP stores width less one, so 511 means 512. Input cut short
    /// gives Unknown.
    /// </summary>
    [Theory]
    [InlineData("89504E470D0A1A0A 0000000D49484452 00000280000001E0 0806000000", "PNG", 640, 480)]
    [InlineData("424D 00000000000000000000000000000000 80020000 D4FEFFFF 0100", "BMP", 640, 300)]
    [InlineData("FFD8 FFC3 0011 08 0101 0101 FFC2 0011 08 01E0 0280 03 00", "JPEG", 640, 480)]
    [InlineData("FFD8 FFC3 0011 08 0101 0101 03 00", "JPEG", 0, 0)]
    [InlineData("52494646 00000000 57454250 5650384C 00000000 2F FF0100 00 00", "WEBP", 512, 1)]
    [InlineData("52494646 00000000 57454250 56503820 00000000 000000 9D012A 8813 E001", "WEBP", 904, 480)]
    [InlineData("52494646 00000000 574542", "Unknown", 0, 0)]
    [InlineData("FF", "Unknown", 0, 0), InlineData("89", "Unknown", 0, 0), InlineData("", "Unknown", 0, 0)]
    public void A_picture_tells_its_size(string bytes, string type, int width, int height)
    {
        var data = Convert.FromHexString(bytes.Replace(" ", ""));
        var text = $"Header[type: {type}, width: {width}, height: {height}]";
        Assert.Equal(text, $"{ImageHeader.ParserImage(data)}");
        // The stream reader has to agree with the array reader. Inputs below eight bytes are tried
        // with the array alone.
        if (data.Length >= 8) Assert.Equal(text, $"{ImageHeader.ParserImage(new MemoryStream(data))}");
    }
}
