namespace Peekarium;

/// <summary>The name of a chapter over its first level.</summary>
public sealed class ChapterTitle : Node
{
    readonly Title title;

    public ChapterTitle(string name) : base(name)
    {
        Size = new(866, 126);
        title = Add(new Title("Title", width: 560) { Anchor = new(0.5f, 0.5f), AnchoredPosition = Vector2.Zero, Hue = Palette.Purple });
    }

    public void SetText(int index) => title.Text = index == 3 ? I18n.GetText(Strings.Dailyupdate) : I18n.GetFormattedText(Strings.Chapter, index);
}

/// <summary>A card of another kind among the levels of the riddles.</summary>
public abstract class AdditionLevelItem(string name) : KWButton(name)
{
    public abstract string assetName { get; }
    public virtual void Show() { }
}

/// <summary>The end of the list: more levels are to come, and players can say which; or the museum has some already.</summary>
public sealed class UrgeupdateItem : Card
{
    readonly Label title;
    readonly PushButton vote, museum;

    public UrgeupdateItem(string name) : base(name, Palette.Cream, ColumnCard.Cell.X, 380)
    {
        Children =
        [
            new Image("picture") { Sprite = SpriteManager.I.GetPropDisplay("pet_owl"), Size = new(160), Y = 98 },
            title = new Label("Title", Strings.StayTuned) { FontSize = 46, SmallestSize = 28, Look = TextLook.Heading, Size = new(800, 70), Y = -16 },
            vote = new GreenButton("UrgeupdateButton", Strings.Urgeupdate) { Y = -108, Height = 104, Clicked = static () => UICenterMasterManager.I.ShowWindow(WindowID_Pushmore) },
            museum = new GreenButton("museum", Strings.StoryMode, "museum") { Y = -108, Height = 104, Active = false, Clicked = static () => UIMenuWindow.I?.GotoTargetPanel(MenuPanel.Museum, needMove: true, forceShow: false) },
        ];
    }

    /// <summary>The museum's next floor opens more of them.</summary>
    public bool ByMuseum { set => (title.Key, vote.Active, museum.Active) = (value ? Strings.MoreByMuseum : Strings.StayTuned, !value, value); }
}

/// <summary>The way to the maker's other games, at the end of the riddles. The settings lead there too, so its button never shows.</summary>
public sealed class MoreGameItem : Node
{
    public MoreGameItem(string name) : base(name)
    {
        Size = default;
        Children = [new OrangeButton("m_MoreGameBtn", Strings.Ads_moregame, "next") { Active = false, Clicked = static () => KelboAgent.SendMessage(SystemDefine.MoreGame, 0) }];
    }
}
