namespace Peekarium.Engine;

public sealed record WebRequest(string Address, string Method = "GET", float Timeout = 45)
{
    /// <summary>The time counts anew with each piece that goes or comes: slow is not dead.</summary>
    public bool Renews { get; init; }
    public byte[]? Body { get; init; }
    public string? BodyType { get; init; }
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
    /// <summary>Writes the answer into this file of the game's instead of memory; removed again on failure.</summary>
    public string? ToFile { get; init; }
    /// <summary>An answer with more bytes fails.</summary>
    public long Limit { get; init; } = 64 << 20;
}

/// <summary>A request under way, asked once a frame.</summary>
public sealed class WebLoad
{
    readonly CancellationTokenSource cancel = new();
    volatile bool done;

    /// <summary>0 to 1, as far as the length is known.</summary>
    public float Progress { get; set; }
    public bool Done => done;
    public int Status { get; private set; }
    /// <summary>The answer, also that of a server which refuses.</summary>
    public byte[]? Data { get; private set; }
    public string? Error { get; private set; }
    public bool Succeeded => done && Error is null;

    public CancellationToken Aborted => cancel.Token;
    public void Abort() => cancel.Cancel();

    public void Finish(int status, byte[]? data, string? error = null)
    {
        (Status, Data, Error) = (status, data, error);
        done = true;
    }
}

public interface IWeb { WebLoad Send(WebRequest request); }

public sealed class NoWeb : IWeb
{
    public WebLoad Send(WebRequest request)
    {
        var load = new WebLoad();
        load.Finish(0, null, "No network.");
        return load;
    }
}
