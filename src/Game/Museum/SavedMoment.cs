namespace Peekarium;

/// <summary>A moment of the player's clock as the saves write it, which have whole seconds only. This run remembers it exactly.</summary>
struct SavedMoment
{
    string text;
    DateTime exact;

    /// <summary>Now, where the save says nothing.</summary>
    public DateTime Read(string saved)
    {
        if (saved is "") return TimeUtility.Now;
        if (saved != text) (text, exact) = (saved, PersistentDate.StringToDateTime(saved));
        return exact;
    }

    /// <summary>What to save for now.</summary>
    public string Now()
    {
        exact = TimeUtility.Now;
        return text = PersistentDate.DateTimeToString(exact);
    }
}
