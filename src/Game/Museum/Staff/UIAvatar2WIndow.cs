/*
 * Lists the staff who can be hired by the hour, in one section for each quality. ShowWindow builds
 * the sections and cards, and RefreshShow then updates states and counts in place. The same
 * refresh answers every Avatar2StateChangeEvent, so the cards are not built again. All cards share
 * one bubble for skill texts: ShowSKillTip fills and places it, and Step sends it away at the next
 * touch.
 */
namespace Peekarium;

/// <summary>Staff for some hours: who can be hired, who works, who rests, and who is here to stay.</summary>
public sealed class UIAvatar2WIndow : PopupWindow, IStep
{
    readonly Column content;
    readonly TooltipBubble m_SkillTip;

    public UIAvatar2WIndow()
    {
        sortID += 200;
        AutoVelocityScrollRect m_Scroll;
        Add(Container = new PopupFrame("m_Container", 1000, 1600)
        {
            Children =
            [
                new Well("well", 916, 1470)
                {
                    Y = -20,
                    Children =
                    [
                        m_Scroll = new AutoVelocityScrollRect("m_Scroll")
                        {
                            Content = content = new ScrollColumn("Content", 880) { Spacing = 18, Padding = new(0, 18) },
                        },
                    ],
                },
                m_SkillTip = new TooltipBubble("m_SkillTip", width: 420) { Active = false, Pivot = new(0.5f, 0) },
                new Title("m_TilteText", Strings.Administrator),
                new CloseButton("m_CloseBtn") { Clicked = Close },
            ],
        });
        m_Scroll.Stretch(6, 8, 6, 8);
    }

    /// <summary>
    /// The content of the event is not looked at, since RefreshShow reads every state anew.
    /// </summary>
    protected override void InitWindowOnAwake() => On<Avatar2StateChangeEvent>(_ => RefreshShow());

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        // Lowest quality first. Sections are appended, so this counts on a content that is still
        // empty.
        foreach (var section in AvatarResources.I.AvatarQualityPair.OrderBy(static section => section.Key))
        {
            var column = content.Add(new AvatarSection(section.Key));
            // Somebody without an hourly row gets no card, and so isn't counted in the section's
            // title either.
            foreach (var avatar in section)
                if (ConfigurationManager.I.GetAvatar2ConfigByID(avatar.ID) is { } config) column.Add(new AvatarItem(config, avatar, ShowSKillTip));
        }
        // Until this has run, the section titles have no numbers.
        RefreshShow();
        base.ShowWindow(contextData);
    }

    void RefreshShow()
    {
        foreach (var section in content.Children.OfType<AvatarSection>())
        {
            AvatarItem[] items = [.. section.Children.OfType<AvatarItem>()];
            // The cards go first because the count below reads their State. With one of four here
            // for good, the title says (1/4).
            foreach (var item in items) item.RefreshState();
            section.Count(items.Count(static item => item.State == Avatar2Helper.ForGood), items.Length);
        }
    }

    /// <summary>A helper who can be hired now.</summary>
    public AvatarItem? GetAvatarItem() => All<AvatarItem>(inactive: false).FirstOrDefault(static item => item.State == Avatar2Helper.Idle && item.m_FreeBtn is not null);

    // A lesson follows as soon as the window stands for the first time.
    public override void EnterAnimation(Action? onComplete) => base.EnterAnimation(() =>
    {
        // The caller hears of the end of the animation first, whether or not a lesson follows.
        onComplete?.Invoke();
        if (SystemDefine.CompletedMuseumTutorial(MuseumLesson.StaffHome)) return;
        // Noted before the lesson opens, so it counts as done from its start, not from its end.
        SystemDefine.WriteMuseumTutorial(MuseumLesson.StaffHome);
        GameCenterController.I.GetMuseumTutorialWindow().ShowWindow(new TutorialContextData(MuseumLesson.StaffHome, null, true));
    });

    void ShowSKillTip(Node target, string text)
    {
        m_SkillTip.Text.Text = text;
        // The bubble's pivot is at its lower edge, so it stands wholly above this point, 50 over
        // the middle of the chip.
        m_SkillTip.ScreenPosition = target.Middle + new Vector2(0, 50);
        m_SkillTip.Appear(2, 0.7f, Curves.ElasticityCurve);
    }

    // Any touch closes it.
    public void Step(float seconds)
    {
        if (Stage!.PointerWentDown) m_SkillTip.Leave();
    }
}
