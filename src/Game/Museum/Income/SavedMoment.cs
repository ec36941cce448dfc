namespace Peekarium;

/// <summary>A moment of the player's clock as the saves write it, which have whole seconds only. This run remembers it exactly.</summary>
struct SavedMoment
{
    string text;
    DateTime exact;

    /// <summary>Now, where the save says nothing, or nothing that can be read.</summary>
    public DateTime Read(string saved)
    {
        if (saved is "") return TimeUtility.Now;
        if (saved == text) return exact;
        var read = PersistentDate.StringToDateTime(saved);
        (text, exact) = (saved, read == default ? TimeUtility.Now : read);
        return exact;
    }

    /// <summary>What to save for now.</summary>
    public string Now()
    {
        exact = TimeUtility.Now;
        return text = PersistentDate.DateTimeToString(exact);
    }
}
