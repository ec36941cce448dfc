namespace Peekarium;

/// <summary>Switches music, effects or vibration, and follows the switch wherever it is turned.</summary>
public sealed class AudioSwitch : KWButton
{
    readonly Image on, off;
    readonly Func<AudioManager, bool> muted;

    AudioSwitch(string name, string key, string icon, string offIcon, float x, float y, Action turn, Func<AudioManager, bool> muted) : base(name)
    {
        this.muted = muted;
        (Size, AnchoredPosition, Clicked) = (new(222, 232), new(x, y), turn);
        Children =
        [
            on = new Image("on", icon) { Size = new(124), Y = 30 },
            off = new Image("off", offIcon) { Size = new(124), Y = 30 },
            new Label("Text", key) { FontSize = 36, SmallestSize = 20, Size = new(196, 52), Y = -74 },
        ];
        Show(false, false, false);
    }

    /// <summary>Side by side; vibration only where there is a motor.</summary>
    public static Node[] All(float step, float y) => Stage.Now.Platform.Vibrates
        ? [Music(-step, y), Effects(0, y), Vibration(step, y)]
        : [Music(-step / 2, y), Effects(step / 2, y)];

    static AudioSwitch Music(float x, float y) => new("music", Strings.Music, "music", "music-off", x, y, AudioManager.I.SwitchMusicState, static audio => audio.muteMusic);
    static AudioSwitch Effects(float x, float y) => new("soundeffect", Strings.Sound, "sound", "sound-off", x, y, AudioManager.I.SwitchSoundState, static audio => audio.muteSound);
    static AudioSwitch Vibration(float x, float y) => new("shake", Strings.Shake, "vibration", "vibration-off", x, y, AudioManager.I.SwitchShakeState, static audio => audio.muteShake);

    protected override void OnCreate() => AudioManager.I.AddSwitchListener(Show);
    protected override void OnDestroy() => AudioManager.I.RemoveSwitchListener(Show);

    void Show(bool muteMusic, bool muteSound, bool muteShake)
    {
        var mute = muted(AudioManager.I);
        (on.Active, off.Active) = (!mute, mute);
        Surface = new CardSurface(mute ? Palette.Metal : Palette.Cream);
    }
}
