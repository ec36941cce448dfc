namespace Peekarium.Engine;

/// <summary>One playing of a clip. The game's thread sets the switches, the mixing one does the rest.</summary>
sealed class Voice(SoundClip clip, bool loop, float loudness)
{
    // A jump in loudness clicks; this spreads it over ten milliseconds.
    const float Step = 1f / (SoundClip.Rate / 100);

    public volatile float Loudness = loudness;
    public volatile bool Paused, Stopped, Over;

    float now = loudness;
    int at;

    public SoundClip Clip => clip;

    /// <summary>Adds itself to the stereo samples; false when it is over.</summary>
    public bool Mix(Span<float> mix)
    {
        var samples = clip.Samples;
        var (length, step, right) = (clip.Length, clip.Channels, clip.Channels - 1);
        var quiet = Paused || Stopped;
        var goal = quiet ? 0 : Loudness;
        for (var i = 0; i < mix.Length; i += 2)
        {
            if (now != goal) now += Math.Clamp(goal - now, -Step, Step);
            else if (quiet) return !(Over = Stopped);
            var from = at * step;
            mix[i] += samples[from] * now;
            mix[i + 1] += samples[from + right] * now;
            if (++at < length) continue;
            if (!loop) return !(Over = true);
            at = 0;
        }
        return true;
    }
}
