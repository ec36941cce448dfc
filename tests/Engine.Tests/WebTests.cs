/*
 * Tries HttpWeb against a real HttpListener on the loopback address. The constructor starts the
 * server and its Serve loop, which picks a behaviour by the path asked for. A test sends a
 * WebRequest, Wait blocks until the load is done, and the outcome is read from the load or from
 * the memory files that the web writes to. Dispose closes the listener.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Peekarium.Engine.Tests;

public sealed class WebTests : IDisposable
{
    readonly MemoryFiles files = new();
    readonly HttpWeb web;
    readonly HttpListener server = new();
    readonly string address;

    public WebTests()
    {
        web = new(files);
        // Port 0 makes the system pick a free port. It can only be read while the listener runs,
        // and the block gives it back before the HttpListener claims the same one.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            address = $"http://{free.LocalEndpoint}/";
        }
        server.Prefixes.Add(address);
        server.Start();
        _ = Serve();
    }

    public void Dispose() => server.Close();

    async Task Serve()
    {
        while (server.IsListening)
        {
            var call = await server.GetContextAsync();
            var answer = call.Response;
            switch (call.Request.Url!.AbsolutePath)
            {
                case "/echo":
                    using (var reader = new StreamReader(call.Request.InputStream))
                        answer.Close(Encoding.UTF8.GetBytes($"{call.Request.HttpMethod} {call.Request.ContentType} {call.Request.Headers["X-Who"]} {await reader.ReadToEndAsync()}"), false);
                    break;
                case "/slow":
                    // Half of the promised 100 bytes, and then the answer stays open, so a load
                    // stands at 0.5 until it times out or is aborted.
                    answer.ContentLength64 = 100;
                    answer.OutputStream.Write(new byte[50]);
                    answer.OutputStream.Flush();
                    break;
                case "/drops":
                    // Takes about 2 seconds in all, longer than the 1.5 second timeout of the
                    // test, while each pause of 0.4 seconds is shorter.
                    for (var i = 0; i < 5; i++)
                    {
                        answer.OutputStream.Write(new byte[10]);
                        answer.OutputStream.Flush();
                        await Task.Delay(400);
                    }
                    answer.Close();
                    break;
                case "/cut":
                    answer.ContentLength64 = 100;
                    answer.OutputStream.Write(new byte[50]);
                    answer.Abort();
                    break;
                default:
                    answer.StatusCode = 404;
                    answer.Close("nothing here"u8.ToArray(), false);
                    break;
            }
        }
    }

    static WebLoad Wait(WebLoad load)
    {
        Assert.True(SpinWait.SpinUntil(() => load.Done, 10_000));
        return load;
    }

    [Fact]
    public void An_answer_comes_to_memory_or_to_a_file()
    {
        var request = new WebRequest(address + "echo", "PUT") { Body = "text"u8.ToArray(), BodyType = "application/json", Headers = new Dictionary<string, string> { ["X-Who"] = "me" } };
        var load = Wait(web.Send(request));
        Assert.Equal((true, 200, 1f), (load.Succeeded, load.Status, load.Progress));
        Assert.Equal("PUT application/json me text", Encoding.UTF8.GetString(load.Data!));
        load = Wait(web.Send(request with { ToFile = "file" }));
        Assert.True(load.Succeeded);
        Assert.Equal("PUT application/json me text", Encoding.UTF8.GetString(files.Read("file")!));
    }

    /// <summary>
    /// In turn: an error status, a timeout halfway, an answer above the limit of 3 bytes, and a
    /// connection cut after 50 of 100 bytes. The status stays the one the server sent, even where
    /// the body fails.
    /// </summary>
    [Theory]
    [InlineData("missing", 45, 1000, 404), InlineData("slow", 0.2f, 1000, 200), InlineData("echo", 45, 3, 200), InlineData("cut", 45, 1000, 200)]
    public void A_failure_leaves_no_file(string page, float timeout, int limit, int status)
    {
        var load = Wait(web.Send(new WebRequest(address + page, Timeout: timeout) { ToFile = "file", Limit = limit }));
        Assert.NotNull(load.Error);
        Assert.Equal(status, load.Status);
        Assert.False(files.Exists("file"));
    }

    [Theory]
    [InlineData("missing", 45), InlineData("echo", float.NaN)]
    public void What_brings_nothing_new_leaves_the_old_file(string page, float timeout)
    {
        // The old content must survive both a 404 and a timeout that is no number.
        files.Write("file", [1]);
        Assert.NotNull(Wait(web.Send(new WebRequest(address + page, Timeout: timeout) { ToFile = "file" })).Error);
        Assert.Equal([1], files.Read("file"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void An_answer_that_comes_in_drops_is_waited_for_where_that_is_wanted(bool renews)
    {
        // With Renews each drop starts the timeout afresh, so all 5 x 10 bytes arrive; without it
        // the load fails and has no data.
        var load = Wait(web.Send(new WebRequest(address + "drops", Timeout: 1.5f) { Renews = renews }));
        Assert.Equal((renews, renews ? 50 : null), (load.Succeeded, load.Data?.Length));
    }

    [Fact]
    public void An_aborted_request_ends_and_takes_its_file_with_it()
    {
        var load = web.Send(new WebRequest(address + "slow") { ToFile = "file" });
        // By now 50 of 100 bytes have come and the file exists, so the abort has something to
        // remove.
        Assert.True(SpinWait.SpinUntil(() => load.Progress == 0.5f, 10_000));
        Assert.True(files.Exists("file"));
        load.Abort();
        Assert.Equal("Aborted.", Wait(load).Error);
        Assert.False(files.Exists("file"));
    }
}
