namespace Peekarium.Engine;

/// <summary>A request under way, asked once a frame.</summary>
public sealed class WebLoad
{
    public volatile bool Done;
    public float Progress { get; internal set; }
    public int Status { get; internal set; }
    public byte[]? Data { get; internal set; }
    public string? Error { get; internal set; }
    public bool Succeeded => Done && Error is null;
    public CancellationTokenSource Cancel { get; } = new();
    public void Abort() => Cancel.Cancel();
}

public sealed record WebRequest(string Address, string Method = "GET", float Timeout = 45)
{
    public byte[]? Body { get; init; }
    public string? BodyType { get; init; }
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
    /// <summary>Writes the answer into this file of the game's instead of memory; removed again on failure.</summary>
    public string? ToFile { get; init; }
}

public interface IWeb { WebLoad Send(WebRequest request); }

public sealed class NoWeb : IWeb
{
    public WebLoad Send(WebRequest request) => new() { Error = "No network.", Done = true };
}
