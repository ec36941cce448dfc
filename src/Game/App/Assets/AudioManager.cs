/*
 * Plays one music track and a pool of effects by clip name, and holds three mute switches.
 * Initialize applies the saved switches and starts the background music; the Switch methods
 * without an argument flip, announce and save, while those with one only apply and announce. Names
 * pass through Knows and ClipOf, which look among the level's clips before the shipped ones. Host
 * messages change the mute of the sources but not the switch fields, so the player's choice
 * outlives them.
 */
namespace Peekarium;

/// <summary>Plays music and effects by name, and keeps the player's three switches. True is off.</summary>
public sealed class AudioManager() : Node("AudioManager"), IMessageCallback
{
    /// <summary>
    /// Seconds before a different track begins; a restart of the current one waits 0.
    /// </summary>
    const float MusicDelay = 1;

    public bool muteMusic, muteSound, muteShake;

    readonly SoundSource music = Sound.NewSource();
    /// <summary>
    /// Grows only when no source can be reused, and nothing is taken out again; a stopped source
    /// waits here for the next effect.
    /// </summary>
    readonly List<SoundSource> effects = [];
    /// <summary>
    /// Keys ignore letter case, so a level's clip "Click" is played where code asks for "click".
    /// </summary>
    readonly Dictionary<string, SoundClip> levelClips = new(StringComparer.OrdinalIgnoreCase);   // they go before the shipped ones
    /// <summary>
    /// The track last asked for, set while its delayed start may still be waiting.
    /// </summary>
    string musicName = "";
    Routine? musicStart;

    public static AudioManager I => Stage.Now.One<AudioManager>();

    /// <summary>Told of the three switches whenever one of them changes: music, sounds, vibration.</summary>
    public event Action<bool, bool, bool>? OnAudioStateChange;

    public void AddSwitchListener(Action<bool, bool, bool> listener) => OnAudioStateChange += listener;
    public void RemoveSwitchListener(Action<bool, bool, bool> listener) => OnAudioStateChange -= listener;

    protected override void OnCreate() => MessageFlow.Register(SystemDefine.AudioSwitch, this);

    /// <summary>
    /// Calls the overloads with an argument, so the settings just read are not written back.
    /// Listeners are told once per switch, and the first two calls can still carry old values of
    /// the switches that follow.
    /// </summary>
    public void Initialize()
    {
        var saved = ConfigurationManager.I.audioInfo;
        SwitchMusicState(saved.muteMusic);
        SwitchSoundState(saved.muteSound);
        SwitchShakeState(saved.muteShake);
        PlayMusic(AudioName.BGM, loop: true);
    }

    public void SwitchMusicState(bool mute)
    {
        SetMusicState(muteMusic = mute);
        TellSwitches();
    }

    public void SwitchSoundState(bool mute)
    {
        SetSoundState(muteSound = mute);
        TellSwitches();
    }

    public void SwitchShakeState(bool mute)
    {
        muteShake = mute;
        TellSwitches();
    }

    void TellSwitches() => OnAudioStateChange?.Invoke(muteMusic, muteSound, muteShake);

    // What the player switches is kept.
    public void SwitchMusicState() { SwitchMusicState(!muteMusic); Save(); }
    public void SwitchSoundState() { SwitchSoundState(!muteSound); Save(); }
    public void SwitchShakeState() { SwitchShakeState(!muteShake); Save(); }

    void Save() => ConfigurationManager.I.ChangeAudioInfo(muteMusic, muteSound, muteShake);

    public void SetMusicState(bool mute) => music.Mute = mute;

    /// <summary>
    /// Reaches only the sources already in the pool; PlaySound sets the mute of one it creates.
    /// </summary>
    public void SetSoundState(bool mute)
    {
        foreach (var source in effects) source.Mute = mute;
    }

    public bool GetMusicMuteState() => muteMusic;
    public bool GetSoundMuteState() => muteSound;
    public bool GetShakeMuteState() => muteShake;

    /// <summary>The host silences the game while something of its own plays, and gives the sound back.</summary>
    public void OnMessageReceived(Message message)
    {
        if (muteMusic || message.State is not (0 or 1)) return;
        var silent = message.State == 0;
        SetMusicState(silent);
        // With sounds switched off, state 1 gives false || true, so the effects stay mute when the
        // host gives the sound back.
        SetSoundState(silent || muteSound);
    }

    /// <summary>Other music begins a moment later; the same goes on, unless it is to play once.</summary>
    public void PlayMusic(string name, bool loop)
    {
        // && binds tighter than ||: this leaves when the current track is asked for as a loop, or
        // when the name is unknown. An unknown name therefore never stops the music that plays.
        if (name == musicName && loop || !Knows(name)) return;
        // A start still in its delay must go first, or it would later put its own clip over the
        // new one.
        musicStart?.Stop();
        music.Stop();
        // Has to compare before musicName changes on the next line; after that the names would
        // match and the delay would be 0 each time.
        musicStart = Run(StartMusic(name, loop, name == musicName ? 0 : MusicDelay));
        musicName = name;
    }

    IEnumerator<Wait> StartMusic(string name, bool loop, float delay)
    {
        if (delay > 0)
        {
            var resources = Resources;
            // Loading overlaps the delay. The result itself is not used: ClipOf looks the name up
            // again afterwards, so a level's clip still goes first.
            var loading = Stage.Now.Work(() => resources.Sound(name));
            yield return Wait.Seconds(delay);
            yield return Wait.For(loading);
        }
        (music.Clip, music.Loop) = (ClipOf(name), loop);
        music.Play();
    }

    public void PlaySound(string name) => PlaySound(name, loop: false);

    /// <summary>A looping sound that plays already is not doubled.</summary>
    public void PlaySound(string name, bool loop)
    {
        // Only loops are kept from doubling; a one-shot effect may overlap itself on another
        // source.
        if (ClipOf(name) is not { } clip || loop && effects.Exists(source => source.Playing && source.Clip == clip)) return;
        // A paused source is reused only for its own clip. Another effect must not take it, or
        // ResumeSound would no longer find the paused one.
        var source = effects.Find(source => !source.Playing && (!source.Paused || source.Clip == clip));
        if (source is null)
        {
            source = Sound.NewSource();
            source.Mute = muteSound;
            effects.Add(source);
        }
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
    }

    /// <summary>
    /// These three act on the first match only: if an effect overlaps itself, its other sources go
    /// on.
    /// </summary>
    public void StopSound(string name) => effects.Find(source => source.Playing && Holds(source, name))?.Stop();
    public void PauseSound(string name) => effects.Find(source => source.Playing && Holds(source, name))?.Pause();
    public void ResumeSound(string name) => effects.Find(source => source.Paused && Holds(source, name))?.Resume();

    static bool Holds(SoundSource source, string name) => string.Equals(source.Clip?.Name, name, StringComparison.OrdinalIgnoreCase);

    public void StopAllSound()
    {
        foreach (var source in effects) source.Stop();
    }

    public void PlayVibrate()
    {
        if (!muteShake) Stage.Now.Platform.Vibrate();
    }

    /// <summary>Takes in the sounds that a level brings.</summary>
    public void LoadMusicFile(Bundle? bundle)
    {
        // Null adds nothing and leaves the clips of earlier bundles in place until
        // UnloadABAudioClip clears them.
        if (bundle is null) Debuger.LogWarning("未加载到音乐文件");
        foreach (var clip in bundle?.Sounds ?? []) levelClips[clip.Name] = clip;
    }

    public void UnloadABAudioClip() => levelClips.Clear();

    SoundClip? ClipOf(string name) => Knows(name) ? levelClips.GetValueOrDefault(name) ?? Resources.Sound(name) : null;

    bool Knows(string name)
    {
        if (string.IsNullOrEmpty(name))
        {
            Debuger.LogWarning("Kelbo:尝试播放了空命名的音频!");
            return false;
        }
        if (levelClips.ContainsKey(name) || Resources.Has($"AudioClip/{name}")) return true;
        Debuger.LogWarning($"未找到名为{name.ToLowerInvariant()}的clip文件");
        return false;
    }
}
