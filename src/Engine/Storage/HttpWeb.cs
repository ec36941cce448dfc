using System.Net;
using System.Net.Http.Headers;

namespace Peekarium.Engine;

public sealed class HttpWeb(IFiles files) : IWeb
{
    const int Piece = 64 << 10;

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
            Moved();
            using var message = Message(request, request.Renews ? Moved : null);
            using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            status = (int)answer.StatusCode;
            if (!answer.IsSuccessStatusCode) error = $"The server answers {status}.";
            var file = error is null ? request.ToFile : null;
            await using var to = file is null ? new MemoryStream() : files.Create(file);
            begun = file;
            await Copy(answer.Content, to, request.Limit, load, request.Renews ? Moved : null, patience.Token);
            if (file is null) data = ((MemoryStream)to).ToArray();

            void Moved() => patience.CancelAfter(TimeSpan.FromSeconds(request.Timeout));
        }
        catch (OperationCanceledException) { error = load.Aborted.IsCancellationRequested ? "Aborted." : "It took too long."; }
        catch (Exception e) { error = e.Message; }
        if (error is not null && begun is not null) files.Delete(begun);
        load.Finish(status, data, error);
    }

    static HttpRequestMessage Message(WebRequest request, Action? moved)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);
        if (request.Body is { } body)
        {
            message.Content = new Pieces(body, moved);
            if (request.BodyType is { } type) message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        }
        foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    static async Task Copy(HttpContent from, Stream to, long limit, WebLoad load, Action? moved, CancellationToken stop)
    {
        var length = from.Headers.ContentLength;
        await using var stream = await from.ReadAsStreamAsync(stop);
        var block = new byte[Piece];
        for (var sum = 0L; ;)
        {
            var count = await stream.ReadAsync(block, stop);
            if (count == 0) return;
            moved?.Invoke();
            sum += count;
            if (Math.Max(sum, length ?? 0) > limit) throw new InvalidDataException($"The answer has more than {limit} bytes.");
            await to.WriteAsync(block.AsMemory(0, count), stop);
            if (length > 0) load.Progress = (float)sum / length.Value;
        }
    }

    sealed class Pieces(byte[] body, Action? moved) : HttpContent
    {
        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) => SerializeToStreamAsync(stream, context, default);

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken stop)
        {
            for (var at = 0; at < body.Length; at += Piece)
            {
                await stream.WriteAsync(body.AsMemory(at, Math.Min(Piece, body.Length - at)), stop);
                moved?.Invoke();
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            length = body.Length;
            return true;
        }
    }
}
