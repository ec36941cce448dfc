using System.Collections.Concurrent;

namespace Peekarium.Engine;

/// <summary>What the sounds go out through.</summary>
public interface ISoundDevice
{
    /// <summary>From now on <paramref name="mix"/> is asked for stereo samples, on any thread. False where nothing can sound.</summary>
    bool Open(Action<Span<float>> mix);
}

public sealed class SilentDevice : ISoundDevice
{
    public bool Open(Action<Span<float>> mix) => false;
}

/// <summary>The stage's sounds: makes sources and mixes them. Without a device they pass with the frames.</summary>
public sealed class SoundPlayer
{
    const int MostVoices = 64;

    readonly Stage stage;
    readonly ISoundDevice device;
    readonly ConcurrentQueue<Voice> coming = new();
    readonly List<Voice> voices = new(MostVoices);   // the mixing thread's own
    readonly float[] unheard = new float[2 * SoundClip.Rate / 10];
    bool? heard;
    double owed;

    internal SoundPlayer(Stage stage, ISoundDevice device) => (this.stage, this.device) = (stage, device);

    /// <summary>Told of each clip that begins to play.</summary>
    public event Action<SoundClip>? Started;

    public SoundSource NewSource() => new(this);

    internal void Start(Voice voice)
    {
        heard ??= device.Open(Mix);
        coming.Enqueue(voice);
        Started?.Invoke(voice.Clip);
    }

    /// <summary>There may be a device now: the next sound looks for it.</summary>
    public void TryAgain()
    {
        if (heard == false) heard = null;
    }

    internal void Frame()
    {
        if (heard == true) return;
        owed += stage.FrameSeconds * SoundClip.Rate;
        while (owed >= 1)
        {
            var count = Math.Min((int)owed, unheard.Length / 2);
            owed -= count;
            Mix(unheard.AsSpan(0, 2 * count));
        }
    }

    // Runs on the device's thread: it must neither allocate nor wait.
    void Mix(Span<float> mix)
    {
        mix.Clear();
        while (coming.TryDequeue(out var voice))
        {
            if (voices.Count < MostVoices) voices.Add(voice);
            else voice.Over = true;
        }
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].Mix(mix)) voices.RemoveAt(i);
        for (var i = 0; i < mix.Length; i++) mix[i] = Math.Clamp(mix[i] / 32768, -1, 1);
    }
}
