namespace Peekarium;

/// <summary>Counts down to a moment, 00:00:00, or 00:00 once hours don't count.</summary>
public sealed class Countdown(string name, float fontSize = 48) : Heading(name, fontSize: fontSize), IStep
{
    long shown = -1;

    /// <summary>In Unix seconds.</summary>
    public long Until { get; set; }
    public TimeSpan Left { set => Until = TimeUtility.GetTarTimestamp(value.TotalSeconds); }
    public Action? Over { get; set; }
    public bool Short { private get; init; }

    public void Step(float seconds)
    {
        var left = Math.Max(Until - TimeUtility.GetCurrentTimestamp(), 0);
        if (left == shown) return;
        if (left == 0 && shown < 0 && Over is not null) Stage!.Log(LogKind.Warning, $"{Path} counts to a moment that is over: is its time set?");
        shown = left;
        Text = Short && left < 3600 ? MuseumCommon.SetTimeTextNoHour(left) : MuseumCommon.SetTimeText(left);
        if (left == 0) Over?.Invoke();
    }
}
