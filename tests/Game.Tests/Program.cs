namespace Peekarium.Tests;

static class Program
{
    /// <summary>Started by hand, this is a service that keeps saves for as long as it runs: dotnet run --project tests/Game.Tests 8177.</summary>
    static void Main(string[] args)
    {
        var service = new CloudService(static () => DateTimeOffset.UtcNow, $"http://localhost:{(args is [var port] ? port : "8177")}");
        Console.WriteLine($"The game finds it with --set BaseUrl={service.BaseUrl}");
        service.Listen();
    }
}
