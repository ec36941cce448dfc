namespace Peekarium;

/// <summary>How a host hands a message to the game: at any time, from any thread, never inside <see cref="IHost.Post"/>.</summary>
public delegate void Deliver(int key, int state, byte[]? data, byte type);

public enum ReturnState { Normal, Exit, Refresh, Error }

/// <summary>The application that loads the game.</summary>
public interface IHost
{
    string FilesDir { get; }
    string CacheDir { get; }
    void Started(Deliver deliver);
    void Post(int key, int state, byte[]? data, byte type);
    byte[]? Call(int key, byte[]? data);
    void Return(ReturnState state, long code);
}
