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

/// <summary>The end of the list: more levels are to come, and players can say which.</summary>
public sealed class UrgeupdateItem : Card
{
    public UrgeupdateItem(string name) : base(name, Palette.Cream, ColumnCard.Cell.X, 380)
    {
        Children =
        [
            new Image("picture") { Sprite = SpriteManager.I.GetPropDisplay("pet_owl"), Size = new(160), Y = 98 },
            new Label("Title", Strings.StayTuned) { FontSize = 46, SmallestSize = 28, Look = TextLook.Heading, Size = new(760, 70), Y = -16 },
            new GreenButton("UrgeupdateButton", Strings.Urgeupdate) { Y = -108, Height = 104, Clicked = static () => UICenterMasterManager.I.ShowWindow(WindowID_Pushmore) },
        ];
    }
}

/// <summary>Leads to the maker's other games.</summary>
public sealed class MoreGameItem : OrangeButton
{
    public MoreGameItem(string name) : base(name, Strings.Ads_moregame, "next")
    {
        Width = 560;
        Clicked = static () => KelboAgent.SendMessage(SystemDefine.MoreGame, 0);
    }
}
