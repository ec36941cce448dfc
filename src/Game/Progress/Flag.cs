namespace Peekarium;

/// <summary>Marks in the key-value store: a key that is there.</summary>
public static class Flag
{
    public static void Set(string key) => Store.SetText(key, "value");

    /// <summary>Sets it; true the first time.</summary>
    public static bool First(string key)
    {
        if (Store.Has(key)) return false;
        Set(key);
        return true;
    }
}
