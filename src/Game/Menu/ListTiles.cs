namespace Peekarium;

/// <summary>The name of a chapter over its first level.</summary>
public sealed class ChapterTitle : Node, SortElement
{
    readonly Title title;

    public ChapterTitle(string name) : base(name)
    {
        Size = new(866, 126);
        title = Add(new Title("Title", width: 560) { Anchor = new(0.5f, 0.5f), AnchoredPosition = Vector2.Zero, Hue = Palette.Purple });
    }

    Vector2 SortElement.Size => new(0, 126);
    Vector2 SortElement.Spacing { get => new(0, 140); set { } }
    Node SortElement.SortRectTransform => this;

    public void SetText(int index) => title.Text = index == 3 ? I18n.GetText(Strings.Dailyupdate) : I18n.GetFormattedText(Strings.Chapter, index);
}

/// <summary>A card of another kind among the levels of the riddles.</summary>
public abstract class AdditionLevelItem(string name) : Node(name), SortElement
{
    Vector2 SortElement.Size => DecodeRect.CellSize;
    Vector2 SortElement.Spacing { get => DecodeRect.Spacing; set { } }
    Node SortElement.SortRectTransform => this;

    public abstract string assetName { get; }
    public virtual void Show() { }
}

/// <summary>The end of the list: more levels are to come, and players can say which.</summary>
public sealed class UrgeupdateItem : Card, SortElement
{
    public UrgeupdateItem(string name) : base(name, Palette.Cream, DecodeRect.CellSize.X, 380)
    {
        Children =
        [
            new Image("picture") { Sprite = SpriteManager.I.GetPropDisplay("pet_owl"), Size = new(170), Y = 78 },
            new Label("Title", Strings.StayTuned) { FontSize = 46, SmallestSize = 28, Look = TextLook.Heading, Size = new(760, 70), Y = -48 },
            new GreenButton("UrgeupdateButton", Strings.Urgeupdate) { Y = -126, Height = 104, Clicked = static () => UICenterMasterManager.I.ShowWindow(WindowID_Pushmore) },
        ];
    }

    Vector2 SortElement.Size => DecodeRect.CellSize;
    Vector2 SortElement.Spacing { get => DecodeRect.Spacing; set { } }
    Node SortElement.SortRectTransform => this;
}

/// <summary>Leads to the maker's other games.</summary>
public sealed class MoreGameItem : OrangeButton, SortElement
{
    public MoreGameItem(string name) : base(name, Strings.Ads_moregame, "next")
    {
        Width = 560;
        Clicked = static () => KelboAgent.SendMessage(SystemDefine.MoreGame, 0);
    }

    Vector2 SortElement.Size => DecodeRect.CellSize;
    Vector2 SortElement.Spacing { get => DecodeRect.Spacing; set { } }
    Node SortElement.SortRectTransform => this;
}
