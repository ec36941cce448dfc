namespace Peekarium;

/// <summary>Preview pictures that cards share. Beside those in use it keeps the last few, so that scrolling back costs nothing.</summary>
public static class TexturePool
{
    const int m_MaxCount = 10;

    static OrderedDictionary<string, ImageAsset> Textures => Stage.Now.One<Memory>().Textures;
    static OrderedDictionary<string, int> References => Stage.Now.One<Memory>().References;

    /// <summary>How many cards show each picture.</summary>
    public static IReadOnlyDictionary<string, int> m_TextrueReferenceDic => References;

    public static void AddTexture(string name, ImageAsset asset)
    {
        Textures[name] = asset;
        CheckPool();
    }

    public static void AddReference(string levelName, string groupType) => AddReference(ResourcesUtils.GetLevelShowingCompletelyName(levelName, groupType));
    public static void MinusReference(string levelName, string groupType) => MinusReference(ResourcesUtils.GetLevelShowingCompletelyName(levelName, groupType));

    public static void AddReference(string name) => References[name] = References.GetValueOrDefault(name) + 1;

    public static void MinusReference(string name)
    {
        if (References.TryGetValue(name, out var count)) References[name] = count - 1;
    }

    // What nobody has ever asked to keep goes at once; the idle ones go, the oldest first, while there are too many.
    static void CheckPool()
    {
        foreach (var name in Textures.Keys.Where(static name => !References.ContainsKey(name)).ToArray()) Remove(name);
        var tooMany = Textures.Count - m_MaxCount;
        if (tooMany <= 0) return;
        foreach (var name in References.Keys.Where(static name => References[name] <= 0 && Textures.ContainsKey(name)).Take(tooMany).ToArray()) Remove(name);
    }

    /// <summary>Gives up this picture, used or not, while there are too many.</summary>
    public static void CheckPool(string name)
    {
        if (Textures.Count > m_MaxCount && References.ContainsKey(name)) Remove(name);
    }

    public static void ClearPool()
    {
        foreach (var asset in Textures.Values) asset.UnloadAsset();
        Textures.Clear();
        References.Clear();
    }

    static void Remove(string name)
    {
        if (Textures.Remove(name, out var asset)) asset.UnloadAsset();
        References.Remove(name);
    }

    sealed class Memory
    {
        public readonly OrderedDictionary<string, ImageAsset> Textures = [];
        public readonly OrderedDictionary<string, int> References = [];
    }
}
