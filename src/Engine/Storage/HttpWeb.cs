using System.Net.Http.Headers;

namespace Peekarium.Engine;

public sealed class HttpWeb(IFiles files) : IWeb
{
    readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };

    public WebLoad Send(WebRequest request)
    {
        var load = new WebLoad();
        Task.Run(() => Run(request, load));
        return load;
    }

    async Task Run(WebRequest request, WebLoad load)
    {
        var status = 0;
        byte[]? data = null;
        string? error = null, begun = null;
        try
        {
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(load.Aborted);
            patience.CancelAfter(TimeSpan.FromSeconds(request.Timeout));
            using var message = Message(request);
            using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            status = (int)answer.StatusCode;
            if (!answer.IsSuccessStatusCode) error = $"The server answers {status}.";
            var file = error is null ? request.ToFile : null;
            await using var to = file is null ? new MemoryStream() : files.Create(file);
            begun = file;
            await Copy(answer.Content, to, request.Limit, load, patience.Token);
            if (file is null) data = ((MemoryStream)to).ToArray();
        }
        catch (OperationCanceledException) { error = load.Aborted.IsCancellationRequested ? "Aborted." : "It took too long."; }
        catch (Exception e) { error = e.Message; }
        if (error is not null && begun is not null) files.Delete(begun);
        load.Finish(status, data, error);
    }

    static HttpRequestMessage Message(WebRequest request)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);
        if (request.Body is { } body)
        {
            message.Content = new ByteArrayContent(body);
            if (request.BodyType is { } type) message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        }
        foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    static async Task Copy(HttpContent from, Stream to, long limit, WebLoad load, CancellationToken stop)
    {
        var length = from.Headers.ContentLength;
        await using var stream = await from.ReadAsStreamAsync(stop);
        var block = new byte[64 << 10];
        for (var sum = 0L; ;)
        {
            var count = await stream.ReadAsync(block, stop);
            if (count == 0) return;
            sum += count;
            if (Math.Max(sum, length ?? 0) > limit) throw new InvalidDataException($"The answer has more than {limit} bytes.");
            await to.WriteAsync(block.AsMemory(0, count), stop);
            if (length > 0) load.Progress = (float)sum / length.Value;
        }
    }
}
