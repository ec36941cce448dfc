namespace Peekarium;

/// <summary>The switches of sound; true is off.</summary>
public sealed class AudioInfo : SavedRecord
{
    public bool muteMusic;
    public bool muteSound;
    public bool muteShake = true;
}
