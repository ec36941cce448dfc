/*
 * Takes a timestamp when made and logs the time since then when disposed, so a using block
 * measures its own body.
 */
namespace Peekarium;

/// <summary>Logs how long the block took that it was made for.</summary>
public sealed class CustomTimer(string timerName, int numTests) : IDisposable
{
    /// <summary>
    /// At least 1, since Dispose divides by it.
    /// </summary>
    readonly int _numTests = Math.Max(numTests, 1);
    readonly long begun = Stage.Now.Clock.GetTimestamp();

    public void Dispose()
    {
        var milliseconds = (long)Stage.Now.Clock.GetElapsedTime(begun).TotalMilliseconds;
        Debuger.Log(FormattableString.Invariant($"{timerName} finished:{milliseconds:0.00}milliseconds total,{(double)milliseconds / _numTests:0.000000} millliseconds per-testfor {_numTests} tests"));
    }
}
