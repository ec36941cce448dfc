/*
 * Shows one helper or other hourly worker as a card with his skills, his progress towards staying
 * for good, and either a button to hire him or a sign of what he does now. The constructor builds
 * the parts and picks the button by quality; RefreshState then fills them from Avatar2Helper. The
 * card doesn't follow changes by itself, so its window calls RefreshState again on every
 * Avatar2StateChangeEvent.
 */
namespace Peekarium;

/// <summary>Somebody who works for some hours and then rests. Helpers come for nothing, all others for a video.</summary>
public sealed class AvatarItem : Card
{
    readonly Avatar2Config config;
    readonly PushButton hire;
    readonly Node m_WorkState;
    readonly Image icon;
    readonly Countdown m_CountDownText;
    readonly ProgressBar m_UnlockSlider;
    readonly Label m_UnlockTipText;

    public AvatarItem(Avatar2Config config, AvatarConfig avatar, Action<Node, string> tell) : base("AvatarItem", Palette.Cream, 852, 300)
    {
        this.config = config;
        // The type of button matters beyond its look: m_FreeBtn tells helpers from the others by
        // its being a GreenButton. Both kinds end in Hire.
        hire = avatar.quality == (int)MuseumCommon.MuseumAvatarQuality.normal
            ? new GreenButton("m_FreeBtn", Strings.Avatar_freeget) { Clicked = Hire }
            : new VideoOffer("m_ADBtn", Strings.Avatar_adget, SystemDefine.AD_Avatar2_Hire, AdjustHelper.AD_Avatar2_Hire, Hire) { Quiet = true };
        (hire.Size, hire.AnchoredPosition) = (new(226, 116), new(290, -62));
        // Beside the film there is no room for the word, so it sticks to the corner.
        if (hire.Icon is { } film)
        {
            film.Active = false;
            hire.Add(new Image("film", "video") { Size = new(68), Anchor = Vector2.One, AnchoredPosition = new(-18, -4), Hits = false });
        }
        Children =
        [
            new AvatarHead(avatar, hired: true) { X = -280, Interactable = false },
            new Label("m_NameText") { Text = I18n.GetText(avatar.nameKey), FontSize = 44, SmallestSize = 28, Look = TextLook.Bold, Size = new(540, 60), AnchoredPosition = new(136, 96), Align = Align.Left },
            AvatarSkillItem.Of(config.skills, 560, new(146, 30), tell),
            m_UnlockSlider = new ProgressBar("m_UnlockSlider", 300, 44) { AnchoredPosition = new(16, -38) },
            m_UnlockTipText = new Label("m_UnlockTipText") { FontSize = 28, SmallestSize = 20, Size = new(300, 70), AnchoredPosition = new(16, -98), Align = Align.Left, Alpha = 0.8f },
            hire,
            m_WorkState = new Node("m_WorkState")
            {
                AnchoredPosition = new(290, -62),
                Children = [icon = new Image("icon") { Size = new(84), Y = 32 }, m_CountDownText = new Countdown("m_CountDownText", 44) { Short = true, Size = new(220, 60), Y = -42, Over = Avatar2Helper.CheckAllAvatarState }],
            },
        ];
        // Comes last because it writes to the button, icon, countdown, bar and text made above.
        RefreshState();
    }

    /// <summary>Only helpers have it.</summary>
    public Button? m_FreeBtn => hire as GreenButton;

    /// <summary>
    /// As fresh as the last RefreshState. The window counts those who stay, and looks for a helper
    /// to hire, by this value.
    /// </summary>
    public int State { get; private set; }

    /// <summary>
    /// Changes nothing on the card itself; the new state shows with the next RefreshState.
    /// </summary>
    void Hire() => Avatar2Helper.Hire(config);

    public void RefreshState()
    {
        State = Avatar2Helper.GetAvatarState(config.id);
        // Everything below follows from this one state: the button shows only when he is idle, the
        // work sign in every other state, and the countdown is hidden for one who stays.
        var (stays, count) = (State == Avatar2Helper.ForGood, Avatar2Helper.GetAvatarADCount(config.id));
        Surface = new CardSurface(stays ? Palette.Yellow : Palette.Cream);
        (hire.Active, m_WorkState.Active, m_CountDownText.Active) = (State == Avatar2Helper.Idle, State != Avatar2Helper.Idle, !stays);
        // Only rest brings the yawn; one at work and one who stays both get the heart.
        icon.Sprite = State == Avatar2Helper.Resting ? Resources.Sprite("Museum/mood_yawn") : Resources.Sprite("Museum/mood_heart");
        m_CountDownText.Left = TimeSpan.FromSeconds(Avatar2Helper.GetLastSeconds(config));
        // The count is capped so that the bar ends full: 12 hires with an adMax of 10 show as 10
        // of 10.
        m_UnlockSlider.Show(Math.Min(count, config.adMax), config.adMax);
        // With an adMax of 10 and 3 hires so far, the text is given the 7 that are left.
        m_UnlockTipText.Text = stays ? I18n.GetText(Strings.Avatar_Des_Have) : I18n.GetFormattedText(Strings.Avatar_Des_Get, config.adMax - count);
    }
}
