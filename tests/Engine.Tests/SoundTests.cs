namespace Peekarium.Engine.Tests;

public sealed class SoundTests
{
    /// <summary>A device that is asked by hand.</summary>
    sealed class Tape : ISoundDevice
    {
        Action<Span<float>> mix = static _ => { };

        public bool Open(Action<Span<float>> mix)
        {
            this.mix = mix;
            return true;
        }

        public float[] Take(int count)
        {
            var samples = new float[2 * count];
            mix(samples);
            return samples;
        }
    }

    static SoundClip Clip(string name, int length, Func<int, int> sample, int channels = 1) =>
        SoundClip.Read(name, SoundClip.Write([.. Enumerable.Range(0, length * channels).Select(i => (short)sample(i))], channels))!;

    [Fact]
    public void Clips_are_mixed_and_pause_where_they_stand()
    {
        var tape = new Tape();
        var sound = new Stage(new StageSetup { SoundDevice = tape }).Sound;
        var low = sound.NewSource();
        low.Clip = Clip("low", 100_000, i => i < 50_000 ? 8192 : 4096);
        low.Play();
        var sides = sound.NewSource();
        sides.Clip = Clip("sides", 2, i => i < 2 ? -8192 : 16384, channels: 2);
        sides.Play();
        Assert.Equal([0, 0, 0.75f, 0.75f, 0.25f, 0.25f], tape.Take(3));
        Assert.False(sides.Playing);

        low.Pause();
        Assert.True(low is { Playing: false, Paused: true });
        var ending = tape.Take(5000);
        Assert.All(ending.Zip(ending.Skip(2)), pair => Assert.True(pair.First >= pair.Second));   // softly, without a click
        Assert.Equal(0, ending[^1]);
        tape.Take(200_000);
        low.Resume();
        Assert.Equal(0.25f, tape.Take(40_000)[^1]);
        Assert.Equal(0.125f, tape.Take(20_000)[^1]);
        low.Mute = true;
        Assert.Equal(0, tape.Take(20_000)[^1]);
        Assert.True(low.Playing);
        tape.Take(20_000);
        Assert.False(low.Playing);
    }

    [Fact]
    public void Without_a_sound_card_clips_last_as_long_as_they_should()
    {
        var stage = new Stage(new StageSetup());
        var heard = new List<string>();
        stage.Sound.Started += clip => heard.Add(clip.Name);
        var (once, loop) = (stage.Sound.NewSource(), stage.Sound.NewSource());
        (once.Clip, loop.Clip, loop.Loop) = (Clip("once", SoundClip.Rate / 2, _ => 1), Clip("loop", 100, _ => 1), true);
        once.Play();
        loop.Play();
        for (var i = 0; i < 29; i++) stage.Frame(1 / 60f);
        Assert.True(once.Playing);
        for (var i = 0; i < 2; i++) stage.Frame(1 / 60f);
        Assert.False(once.Playing);
        Assert.True(loop.Playing);
        Assert.Equal(["once", "loop"], heard);
    }

    [Fact]
    public void A_sound_is_read_as_it_was_written_and_what_is_none_gives_none()
    {
        short[] leaps = [short.MaxValue, short.MinValue, 0, -1, short.MinValue, short.MaxValue, 3, 9];
        for (var channels = 1; channels <= 2; channels++) Assert.Equal(leaps, SoundClip.Read("", SoundClip.Write(leaps, channels))!.Samples.ToArray());
        var good = SoundClip.Write(leaps, 1);
        for (var length = 0; length < good.Length; length++) Assert.Null(SoundClip.Read("", good[..length]));
        good[7] = 1;   // sixteen million samples, says the head
        Assert.Null(SoundClip.Read("", good));
    }
}
