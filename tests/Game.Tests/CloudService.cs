using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Peekarium.Tests;

/// <summary>A small stand-in of the service that keeps the players' saves, and of one with files for all. Tests ask it directly; started by hand it listens on this machine.</summary>
sealed class CloudService(Func<DateTimeOffset> now, string origin = "http://cloud") : IWeb
{
    sealed class Book(string id)
    {
        public readonly string Id = id;
        public byte[]? Save;
        public long Updated;
        public string Hash => Convert.ToHexString(SHA256.HashData(Save!));
    }

    readonly Dictionary<string, List<Book>> libraries = [];
    int made;

    public string BaseUrl => origin + "/api";

    /// <summary>All requests: "PUT library/somebody/book".</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Files by their path, for everybody.</summary>
    public Dictionary<string, byte[]> Pages { get; } = [];

    /// <summary>The game's own files, where it lets answers be written to one.</summary>
    public IFiles? Disk { get; init; }

    /// <summary>What a request gets instead of its answer: another text, or <see cref="Lost"/>. Null lets it pass.</summary>
    public Func<string, string?>? Trouble { get; set; }

    /// <summary>The connection breaks.</summary>
    public const string Lost = "lost";

    /// <summary>The newest save of a player.</summary>
    public string? Save(string player) => libraries.GetValueOrDefault(player)?.MaxBy(static book => book.Updated)?.Save is { } save ? Encoding.UTF8.GetString(save) : null;

    WebLoad IWeb.Send(WebRequest request)
    {
        var load = new WebLoad();
        var path = request.Address[(origin.Length + 1)..].Replace("api/", "");
        Asked.Add($"{request.Method} {path}");
        var trouble = Trouble?.Invoke(Asked[^1]);
        var (status, data) = trouble switch
        {
            null => Answer(request.Method, path, request.Headers.GetValueOrDefault("x-token"), request.Body ?? [], request.BodyType),
            Lost => (0, null),
            _ => (200, Encoding.UTF8.GetBytes(trouble)),
        };
        if (request.ToFile is { } file && status == 200) Disk!.Write(file, data!);
        load.Finish(status, data, status == 200 ? null : $"The server answers {status}.");
        return load;
    }

    /// <summary>A book from another device; without a save it is empty.</summary>
    public void Add(string player, string? save)
    {
        if (!libraries.TryGetValue(player, out var books)) libraries[player] = books = [];
        books.Add(new($"book{++made}") { Save = save is null ? null : Encoding.UTF8.GetBytes(save), Updated = now().ToUnixTimeMilliseconds() + made });
    }

    (int Status, byte[]? Data) Answer(string method, string path, string? token, byte[] body, string? type)
    {
        if (Pages.TryGetValue(path, out var page)) return (200, page);
        var words = path.Split('/').Select(Uri.UnescapeDataString).ToArray();
        if (words is ["files", var player, var id, _]) return Find(player, id)?.Save is { } save ? (200, save) : (404, []);
        if (words is not ["library", var owner, ..]) return (404, []);
        if (string.IsNullOrEmpty(token)) return (401, []);
        if (!libraries.TryGetValue(owner, out var books)) libraries[owner] = books = [];
        switch (method, words[2..])
        {
            case ("GET", ["books"]):
                return Reply(books.Select(book => new
                {
                    id = book.Id,
                    version = 0,
                    updatedAt = book.Updated,
                    files = book.Save is null ? [] : new[] { new { name = "save", length = book.Save.Length, url = $"{origin}/files/{owner}/{book.Id}/{book.Hash}", sha2 = book.Hash, updatedAt = book.Updated } },
                }));
            case ("PUT", ["book"]):
                Add(owner, null);
                return Reply(books[^1].Id);
            case ("POST", ["book", var to]) when Find(owner, to) is { } book:
                (book.Save, book.Updated) = (Part(Encoding.UTF8.GetString(body), type!, "syncOne"), now().ToUnixTimeMilliseconds() + ++made);
                return Reply(true);
            case ("DELETE", ["book", var gone]) when Find(owner, gone) is { } book:
                return Reply(books.Remove(book));
            default: return (404, []);
        }

        static (int, byte[]) Reply(object result) => (200, JsonSerializer.SerializeToUtf8Bytes(new { result, code = 200, message = "" }));
    }

    Book? Find(string owner, string id) => libraries.GetValueOrDefault(owner)?.Find(book => book.Id == id);

    static byte[] Part(string body, string type, string name)
    {
        var part = body.Split("--" + type[(type.IndexOf("boundary=") + 9)..]).Single(part => part.Contains($"name=\"{name}\""));
        var content = part[(part.IndexOf("\r\n\r\n") + 4)..].TrimEnd('\r', '\n');
        _ = JsonNode.Parse(content);
        return Encoding.UTF8.GetBytes(content);
    }

    /// <summary>Serves until it is ended.</summary>
    public void Listen()
    {
        using var server = new System.Net.HttpListener { Prefixes = { origin + "/" } };
        server.Start();
        while (true)
        {
            var call = server.GetContext();
            using var body = new MemoryStream();
            call.Request.InputStream.CopyTo(body);
            var path = call.Request.RawUrl!.TrimStart('/').Replace("api/", "");
            (int status, byte[]? data) = (500, null);
            try { (status, data) = Answer(call.Request.HttpMethod, path, call.Request.Headers["x-token"], body.ToArray(), call.Request.ContentType); }
            catch (Exception e) { Console.Error.WriteLine(e.Message); }
            Console.WriteLine($"{status} {call.Request.HttpMethod} {path}");
            call.Response.StatusCode = status;
            call.Response.Close(data ?? [], willBlock: true);
        }
    }
}
