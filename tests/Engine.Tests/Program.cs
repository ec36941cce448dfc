namespace Peekarium.Engine.Tests;

static class Program
{
    /// <summary>Writes files until it is killed: what the crash test starts.</summary>
    static void Main(string[] args)
    {
        var files = new DiskFiles(args[0], Console.Error.WriteLine);
        for (var n = 1; ; n++)
        {
            files.Write("first", StorageTests.Marked(n));
            files.Write("second", StorageTests.Marked(n));
            if (n % 50 == 0) files.Flush();
            if (n == 50) Console.WriteLine("running");
        }
    }
}
