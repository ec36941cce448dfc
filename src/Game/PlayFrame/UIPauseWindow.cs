namespace Peekarium;

/// <summary>Interrupts a level, and leads back into it, to its start or out of it. It knows nothing of levels: it runs one of the actions that it was given.</summary>
public sealed class UIPauseWindow : PopupWindow
{
    readonly AudioSwitch music, soundeffect, shake;
    readonly PushButton restart;
    PauseContextData actions = new(null, null, null);
    Action? hideAction;

    protected override Node Container { get; }

    public UIPauseWindow()
    {
        windowData.windowSite = UIWindowSite.Top;
        PageType = 3;
        var audio = AudioManager.I;
        Children =
        [
            Container = new PopupFrame("Container", 860, 1040)
            {
                Children =
                [
                    new Title("title", Strings.PAUSE),
                    music = new AudioSwitch("music", Strings.Music, "music", "music-off") { AnchoredPosition = new(-246, 286), Clicked = audio.SwitchMusicState },
                    soundeffect = new AudioSwitch("soundeffect", Strings.Sound, "sound", "sound-off") { AnchoredPosition = new(0, 286), Clicked = audio.SwitchSoundState },
                    shake = new AudioSwitch("shake", Strings.Shake, "vibration", "vibration-off") { AnchoredPosition = new(246, 286), Clicked = audio.SwitchShakeState },
                    new GreenButton("continue", Strings.M_45, "play") { Size = new(560, 148), Y = 50, Clicked = Continue },
                    restart = new BlueButton("restart", Strings.Restart, "restart") { Size = new(560, 148), Y = -140, Clicked = () => Leave(actions.restartCallback) },
                    new OrangeButton("back", Strings.M_46, "home") { Size = new(560, 148), Y = -330, Clicked = () => Leave(actions.backCallback) },
                    new CloseButton { Clicked = Continue },
                ],
            },
        ];
    }

    protected override void InitWindowOnAwake()
    {
        // The back key continues. A button that closes the window comes by here, too.
        returnPreLogic = () =>
        {
            hideAction ??= actions.closeCallback;
            return false;
        };
        var audio = AudioManager.I;
        audio.AddSwitchListener(ShowSwitches);
        ShowSwitches(audio.muteMusic, audio.muteSound, audio.muteShake);
    }

    protected override void OnDestroy() => AudioManager.I.RemoveSwitchListener(ShowSwitches);

    void ShowSwitches(bool muteMusic, bool muteSound, bool muteShake) => (music.Muted, soundeffect.Muted, shake.Muted) = (muteMusic, muteSound, muteShake);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        actions = contextData as PauseContextData ?? new(null, null, null);
        restart.Off = actions.restartCallback is null;
        base.ShowWindow(contextData);
    }

    void Continue() => Leave(actions.closeCallback);

    void Leave(Action? then)
    {
        hideAction = then ?? (static () => { });
        UICenterMasterManager.I.CloseWindow(ID);
    }

    protected override void AfterHide() => hideAction?.Invoke();

    sealed class AudioSwitch : KWButton
    {
        readonly Image on, off;

        public AudioSwitch(string name, string key, string icon, string offIcon) : base(name)
        {
            Size = new(222, 232);
            Children =
            [
                on = new Image("on", icon) { Size = new(124), Y = 30, Hits = false },
                off = new Image("off", offIcon) { Size = new(124), Y = 30, Hits = false },
                new Label("Text", key) { FontSize = 36, SmallestSize = 20, Size = new(196, 52), Y = -74 },
            ];
        }

        public bool Muted
        {
            set
            {
                (on.Active, off.Active) = (!value, value);
                Surface = new CardSurface(value ? Palette.Metal : Palette.Cream);
            }
        }
    }
}
