namespace Peekarium;

/// <summary>Says that something is under way: its full stops come one by one. The text keeps its place.</summary>
public sealed class WaitingLabel(string name, float each) : Label(name), IStep
{
    string? about;
    float passed;
    int stops;

    /// <summary>A text that goes on, by its key.</summary>
    public void Wait(string key)
    {
        (about, passed, stops) = (key, 0, 0);
        Write();
    }

    /// <summary>A text that stands, by its key.</summary>
    public void Say(string key) => (about, Key) = (null, key);

    public void Step(float seconds)
    {
        if (about is null || (passed += seconds) < each) return;
        (passed, stops) = (0, (stops + 1) % 4);
        Write();
    }

    void Write() => Text = $"{I18n.GetText(about!)}{new string('.', stops)}<color=#00000000>{new string('.', 3 - stops)}</color>";
}
