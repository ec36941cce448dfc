namespace Peekarium;

/// <summary>How far a closed mode is: of 1 Decode, 2 the museum, 3 the find modes, 4 duels.</summary>
public sealed record UnlockModeConditionTipWindowContextData(int currentConditoin, int needCondition, int mode) : BaseWindowContextData;

/// <summary>Slides down from the top for a moment: how many levels a mode still needs.</summary>
public sealed class UIUnlockModeConditionTipWindow : PopupWindow<UnlockModeConditionTipWindowContextData>
{
    const float ShowWindowDuration = 3, Hidden = 300, Resting = -130;
    static readonly string[] icons = ["tab-tap", "museum", "tab-hidden", "tab-duel"];

    readonly Label description;
    readonly ProgressBar process;
    readonly Image icon;

    public UIUnlockModeConditionTipWindow()
    {
        windowData.fixedWindow = true;
        sortID += 999;
        Mask.Active = false;
        Add(Container = new Card("Container", Palette.Cream, 860, 190)
        {
            Anchor = new(0.5f, 1),
            AnchoredPosition = new(0, Hidden),
            Hits = true,
            Children =
            [
                icon = new Image("icon") { Size = new(130), X = -336 },
                description = new Label("Text") { FontSize = 42, SmallestSize = 26, Size = new(600, 60), AnchoredPosition = new(70, 36) },
                process = new ProgressBar("process", 522, 56) { AnchoredPosition = new(70, -36) },
            ],
        });
    }

    protected override void Take(UnlockModeConditionTipWindowContextData given)
    {
        icon.Sprite = given.mode >= 1 && given.mode <= icons.Length ? Resources.Sprite(icons[given.mode - 1]) : null;
        icon.Active = icon.Sprite is not null;
        description.Text = I18n.GetFormattedText(Strings.ABTestUnlock_9, given.needCondition - given.currentConditoin);
        process.Show(given.currentConditoin, given.needCondition);
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        After(ShowWindowDuration, Close);
    }

    public override void EnterAnimation(Action? onComplete) => Container.MoveYTo(Resting, 0.4f).Then(() => onComplete?.Invoke());
    public override void QuitAnimation(Action? onComplete) => Container.MoveYTo(Hidden, 0.3f).Then(() => onComplete?.Invoke());
}
