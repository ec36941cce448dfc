namespace Peekarium;

// Types of rooms that are not built yet, with the least that keeps their callers whole.

/// <summary>One reward of the reward window.</summary>
public sealed class AcquirePropInfo
{
    public int id;
    public bool isBigNum;
    public int num;
    public BigNum bigNum;
}
