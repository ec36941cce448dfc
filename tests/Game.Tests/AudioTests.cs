/*
 * Tests when music, effects and switches take effect, and what reaches the sound device. The
 * constructor writes small silent clips into a temporary content folder and lets `heard` collect
 * the name of each clip the stage starts, so most tests compare that list after moving the game's
 * clock with Wait. The last test looks at the mixed samples instead, through a device that plays
 * nothing.
 */
namespace Peekarium.Tests;

public sealed class AudioTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("peekarium").FullName;
    readonly List<string> heard = [];
    readonly Play game;
    readonly AudioManager audio;

    public AudioTests()
    {
        Directory.CreateDirectory(Path.Combine(content, "AudioClip"));
        foreach (var name in (string[])["bgm", "bgm_christmas", "click", "scan"])
            File.WriteAllBytes(Path.Combine(content, "AudioClip", name + ".snd"), SoundClip.Write(new short[SoundClip.Rate / 2], 1));
        game = new Play(new() { Content = content });
        // Listening begins before the first sound is asked for, so `heard` holds every start in
        // order.
        game.Stage.Sound.Started += clip => heard.Add(clip.Name);
        game.In(() => KelboAgent.Connect(game.Host));
        audio = game.In(() => AudioManager.I);
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(content, recursive: true);
    }

    [Fact]
    public void Music_changes_after_a_moment_and_the_same_goes_on()
    {
        game.In(() => audio.PlayMusic("bgm_christmas", loop: true));
        game.Wait(0.5);
        // The new request replaces the waiting one and begins its own delay. After 0.9 seconds
        // nothing has started, though the first request is 1.4 seconds old; 0.2 seconds later
        // "bgm" is on.
        game.In(() => audio.PlayMusic("bgm", loop: true));
        game.Wait(0.9);
        Assert.Empty(heard);
        game.Wait(0.2);
        // Asking for the music that already loops does not start it again, and a clip that does
        // not exist starts nothing.
        game.In(() => audio.PlayMusic("bgm", loop: true));
        game.In(() => audio.PlayMusic("missing", loop: true));
        game.Wait(2);
        Assert.Equal(["bgm"], heard);
        // The same clip asked for without looping starts over at once, with no delay.
        game.In(() => audio.PlayMusic("bgm", loop: false));
        Assert.Equal(["bgm", "bgm"], heard);
    }

    [Fact]
    public void Effects_pause_and_loop_by_name()
    {
        // Names are matched without regard to case. A looping effect that is already there,
        // playing or paused, is not started twice, while "click" without a loop starts at each
        // call.
        game.In(() =>
        {
            audio.PlaySound("scan", loop: true);
            audio.PlaySound("Scan", loop: true);
            audio.PauseSound("scan");
            audio.PlaySound("click");
            audio.PlaySound("Click");
            audio.ResumeSound("SCAN");
            audio.PlaySound("scan", loop: true);
        });
        Assert.Equal(["scan", "click", "click"], heard);
        // Once stopped, the loop is forgotten and the next call is a real start, the fourth.
        game.In(() => audio.StopSound("scan"));
        game.In(() => audio.PlaySound("scan", loop: true));
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void Switches_hold_after_a_restart()
    {
        var told = new List<string>();
        game.In(() =>
        {
            ConfigurationManager.I.ReadConfig();
            audio.Initialize();
            audio.AddSwitchListener((music, sound, shake) => told.Add($"{music} {sound} {shake}"));
            // Called without an argument the switches flip their state, and the listener hears all
            // three values after each flip: sound becomes muted, then shake stops being muted.
            audio.SwitchSoundState();
            audio.SwitchShakeState();
        });
        Assert.Equal(["False True True", "False True False"], told);
        // The second game shares the files of the first, so the switches must have been written at
        // once and not at the end of the first game.
        using var later = new Play(new() { Content = content, Files = game.Stage.Files });
        later.In(() =>
        {
            KelboAgent.Connect(later.Host);
            ConfigurationManager.I.ReadConfig();
            AudioManager.I.Initialize();
            Assert.Equal((false, true, false), (AudioManager.I.muteMusic, AudioManager.I.muteSound, AudioManager.I.muteShake));
        });
    }

    /// <summary>
    /// Keeps the mixing callback that Open receives and calls it when the test asks. Loudness
    /// therefore needs a device that has been opened.
    /// </summary>
    sealed class Tape : ISoundDevice
    {
        Action<Span<float>>? mix;

        public bool Open(Action<Span<float>> mix)
        {
            this.mix = mix;
            return true;
        }

        public float Loudness()
        {
            var samples = new float[4000];
            mix!(samples);
            // The last sample is scaled back to the 16-bit range, so a clip made of the value 100
            // reads as 100.
            return MathF.Round(samples[^1] * 32768);
        }
    }

    [Fact]
    public void The_host_silences_the_game_and_gives_back_what_the_player_wants_to_hear()
    {
        var tape = new Tape();
        // Constant clips of 100 and 1 make the sum tell who is heard: 101 is both, 100 the music
        // alone and 0 silence.
        foreach (var (name, sample) in (ReadOnlySpan<(string, short)>)[("bgm", 100), ("scan", 1)])
            File.WriteAllBytes(Path.Combine(content, "AudioClip", name + ".snd"), SoundClip.Write([.. Enumerable.Repeat(sample, 9999)], 1));
        using var game = new Play(new() { Content = content, SoundDevice = tape });
        game.In(() => KelboAgent.Connect(game.Host));
        game.In(() => AudioManager.I.PlayMusic("bgm", loop: true));
        game.In(() => AudioManager.I.PlaySound("scan", loop: true));
        // Music starts about a second after it is asked for, so the first measurement has to wait
        // for it.
        game.Wait(1.1);
        Assert.Equal(101, tape.Loudness());
        Host(0, 0);
        Host(1, 101);
        // The player's switch is changed while the host lets sound through; after the host's next
        // silence only the music may return.
        game.In(() => AudioManager.I.SwitchSoundState(mute: true));
        Host(0, 0);
        Host(1, 100);
        game.In(() => AudioManager.I.SwitchMusicState(mute: true));
        Host(1, 0);

        // The message is handled in a frame, so one has to pass before the samples are read.
        void Host(int state, float loudness)
        {
            game.Host.Tell(SystemDefine.AudioSwitch, state);
            game.Frames(1);
            Assert.Equal(loudness, tape.Loudness());
        }
    }
}
