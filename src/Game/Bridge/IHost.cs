namespace Peekarium;

/// <summary>How a host hands a message to the game: at any time, from any thread, never inside <see cref="IHost.Post"/>.</summary>
public delegate void Deliver(int key, int state, byte[]? data, byte type);

public enum ReturnState { Normal, Exit, Refresh, Error }

/// <summary>The application that loads the game. All but <see cref="Deliver"/> is called on the game's thread.</summary>
public interface IHost
{
    /// <summary>Folders for what is kept and for what may go, as paths of <see cref="IFiles"/>.</summary>
    string FilesDir { get; }
    string CacheDir { get; }

    /// <summary>The game's code is there; from now on the host may deliver.</summary>
    void Started(Deliver deliver);

    void Post(int key, int state, byte[]? data, byte type);

    /// <summary>A question that is answered at once. No answer is null, an empty one a record of defaults.</summary>
    byte[]? Call(int key, byte[]? data);

    /// <summary>What a player does with the cards for other games: "ad_show" or "ad_click", and the card as JSON.</summary>
    void TrackEvents(string key, string values) { }

    void Return(ReturnState state, long code);
}
