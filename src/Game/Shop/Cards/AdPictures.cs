using System.Security.Cryptography;
using System.Text;

namespace Peekarium;

/// <summary>The pictures of cards by their address: fetched once, then kept on the disk, and shared by all who show one.</summary>
public sealed class AdPictures
{
    const int MostFailures = 5, LargestSide = 4096, LargestFile = 8 << 20;

    sealed class Known
    {
        /// <summary>It goes with the last card that shows it.</summary>
        public readonly WeakReference<Sprite> Sprite = new(null!);
        public Routine? Loading;
        public int Failures;
    }

    readonly Dictionary<string, Known> all = [];

    public static AdPictures I => Stage.Now.One<AdPictures>();

    /// <summary>Brings the picture, or null. One that fails again and again is given up for this run.</summary>
    public IEnumerator<Wait> LoadSprite(string url, Action<Sprite?> complete)
    {
        var key = Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(url)));
        if (!all.TryGetValue(key, out var known)) all[key] = known = new();
        if (!known.Sprite.TryGetTarget(out var sprite) && known.Failures < MostFailures)
        {
            // It goes on for others when whoever asked first is gone, and holds what it has found until all have looked.
            var loading = known.Loading ??= GameCenterController.I.Run(Load(url, key, known));
            yield return Wait.For(loading);
            known.Sprite.TryGetTarget(out sprite);
            GC.KeepAlive(loading);
        }
        complete(sprite);
    }

    static IEnumerator<Wait> Load(string url, string key, Known known)
    {
        var path = $"{KelboAgent.Host.CacheDir}/NativeAd/Textures/{key}";
        var files = Files;
        Sprite? sprite = null;
        for (var fetches = 0; fetches < 2 && sprite is null; fetches++)
        {
            if (fetches == 1)
            {
                var load = Stage.Now.Web.Send(new(url) { ToFile = path + ".part", Limit = LargestFile });
                yield return Wait.Until(() => load.Done);
                if (!load.Succeeded) break;
                files.Move(path + ".part", path);
            }
            if (!files.Exists(path)) continue;
            var work = Stage.Now.Work(() => files.Read(path) is { } file ? Decode(key, file) : null);
            yield return Wait.For(work);
            sprite = work.Result;
            if (sprite is null) files.Delete(path);
        }
        if (sprite is null) known.Failures++;
        else known.Sprite.SetTarget(sprite);
        known.Loading = null;
    }

    // Lists promise no other kinds.
    static Sprite? Decode(string name, byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec is not { EncodedFormat: SKEncodedImageFormat.Bmp or SKEncodedImageFormat.Jpeg or SKEncodedImageFormat.Png, Info: { Width: <= LargestSide, Height: <= LargestSide } }) return null;
        try { return new(name, Picture.Decode(file)); }
        catch (InvalidDataException) { return null; }
    }
}
