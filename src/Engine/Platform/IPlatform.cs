namespace Peekarium.Engine;

/// <summary>What the window's system does for the game.</summary>
public interface IPlatform
{
    string Clipboard { get; set; }
    /// <summary>The player's languages, the preferred first, like "de-DE".</summary>
    IReadOnlyList<string> Locales { get; }
    void BeginTyping(Node field);
    void EndTyping();
    /// <summary>Whether there is a motor.</summary>
    bool Vibrates => false;
    void Vibrate() { }
    Display Display => new("none", "none", "none", default, 1);
    void ToggleFull() { }
    /// <summary>Ends the program.</summary>
    void Close() { }
}

/// <summary>What pictures are drawn with, and on how large a screen.</summary>
public readonly record struct Display(string Card, string Vendor, string Way, Vector2 Pixels, float Density)
{
    /// <summary>The card's own, in bytes; 0 where its driver doesn't tell.</summary>
    public long Memory { get; init; }
    /// <summary>What tells this card from others; null where its driver doesn't.</summary>
    public string? Id { get; init; }
}

public sealed class NoPlatform : IPlatform
{
    public string Clipboard { get; set; } = "";
    public IReadOnlyList<string> Locales { get; init; } = ["en-US"];
    public void BeginTyping(Node field) { }
    public void EndTyping() { }
}
