namespace Peekarium.Engine;

/// <summary>Plays one clip at a time. Paused it counts as not playing. A change of its volume is smoothed, so a tween of it is a fade.</summary>
public sealed class SoundSource
{
    readonly SoundPlayer player;
    Voice? voice;
    bool mute;
    float volume = 1;

    internal SoundSource(SoundPlayer player) => this.player = player;

    public SoundClip? Clip { get; set; }
    public bool Loop { get; set; }
    public bool Playing => voice is { Over: false, Paused: false };
    public bool Paused => voice is { Over: false, Paused: true };

    /// <summary>Silent, but the clip goes on.</summary>
    public bool Mute { get => mute; set { mute = value; SetLoudness(); } }
    public float Volume { get => volume; set { volume = value; SetLoudness(); } }

    void SetLoudness()
    {
        if (voice is not null) voice.Loudness = Loudness;
    }

    float Loudness => mute ? 0 : volume;

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        Stop();
        if (Clip is not null) player.Start(voice = new Voice(Clip, Loop, Loudness));
    }

    public void Stop()
    {
        if (voice is not null) voice.Stopped = true;
        voice = null;
    }

    public void Pause()
    {
        if (voice is not null) voice.Paused = true;
    }

    public void Resume()
    {
        if (voice is not null) voice.Paused = false;
    }
}
