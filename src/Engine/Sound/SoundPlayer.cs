namespace Peekarium.Engine;

/// <summary>Samples of one sound, 44.1 kHz stereo. Read-only and shared by all stages.</summary>
public sealed class SoundClip(string name, float[] samples)
{
    public string Name { get; } = name;
    public float[] Samples { get; } = samples;
    public float Seconds => Samples.Length / 88200f;
}

/// <summary>Plays one clip at a time. Paused it counts as not playing.</summary>
public sealed class SoundSource
{
    public SoundClip? Clip { get; set; }
    public bool Loop { get; set; }
    public bool Mute { get; set; }
    public float Volume { get; set; } = 1;
    public bool Playing { get; private set; }
    public void Play() => Playing = true;
    public void Stop() => Playing = false;
    public void Pause() => Playing = false;
    public void Resume() => Playing = true;
}

public interface ISoundDevice { void Open(Action<Span<float>> mix); }

public sealed class SilentDevice : ISoundDevice { public void Open(Action<Span<float>> mix) { } }

/// <summary>The stage's sounds: makes sources and mixes them.</summary>
public sealed class SoundPlayer
{
    readonly Stage stage;

    internal SoundPlayer(Stage stage, ISoundDevice device) => (this.stage, _) = (stage, device);

    /// <summary>A shipped sound by name, or null.</summary>
    public SoundClip? Clip(string name) => null;
    public SoundSource NewSource() => new();
    internal void Frame() => _ = stage;
}
