namespace Peekarium;

/// <summary>The photograph of a case on the board: solved, open, the next or locked.</summary>
public sealed class HomeItem : KWButton
{
    const int CoverWidth = 400;

    readonly Photo item;
    readonly Node light, rightObj, cover, lockObj, unlock_btn;
    readonly Label label;
    Sprite? picture;
    bool dark;

    public HomeItem(int listIndex, int resIndex, Action onClickFun, Action onClickUnLockFun) : base($"HomeItem_{listIndex + 1}")
    {
        (this.listIndex, this.resIndex, Clicked) = (listIndex, resIndex, onClickFun);
        (Size, Tint) = (new(310, 400), Color.Clear);
        Children =
        [
            light = new Halo("light") { Size = new(310, 376) },
            item = new Photo("item", 310, 1.02f, 84)
            {
                Children =
                [
                    label = new Label("label") { Text = $"LV.{listIndex + 1}", Look = TextLook.Heading, FontSize = 46, SmallestSize = 26, Size = new(270, 60), Anchor = new(0.5f, 0), Y = 42 },
                    rightObj = new DoneMark("rightObj", 84) { Anchor = new(1, 0), AnchoredPosition = new(-40, 60) },
                ],
            },
            new Image("pin", "pin") { Size = new(64), Y = 190 },
            lockObj = new Image("lockObj", "lock") { Size = new(120), Y = 46 },
            unlock_btn = new RewardVideo("unlock_btn", $"_home_unlock_{listIndex}", "early_Marlo", onClickUnLockFun) { Size = new(220, 110), Y = 46, Active = false },
        ];
        cover = item.View.Add(new Image("cover") { Size = new(310), Tint = Label.Ink.Fade(0.35f) });
    }

    /// <summary>The case's place in the list.</summary>
    public int listIndex { get; }
    /// <summary>Its id.</summary>
    public int resIndex { get; }

    /// <summary>Its picture was looked for, be it in vain.</summary>
    public bool Looked { get; private set; }

    /// <summary>The last card: more cases are to come.</summary>
    public static Node Waiting()
    {
        var card = new Photo("waitItem", 310, 1.02f, 84)
        {
            Children =
            [
                new LangLabel("label", LangTextKey.ui_no_more_wait) { Look = TextLook.Heading, FontSize = 46, SmallestSize = 26, Size = new(270, 60), Anchor = new(0.5f, 0), Y = 42 },
                new Image("pin", "pin") { Size = new(64), Anchor = new(0.5f, 1), Y = 8 },
            ],
        };
        card.View.Add(new Image("item_wait", "question") { Size = new(170) });
        return card;
    }

    /// <summary>Shows where the player is.</summary>
    /// <param name="curIndex">The furthest open case.</param>
    public void FixViewState(int curIndex)
    {
        (light.Active, rightObj.Active, lockObj.Active, unlock_btn.Active) = (listIndex == curIndex, listIndex < curIndex && PrefsData.IsLevelPass(listIndex), listIndex > curIndex + 1, listIndex == curIndex + 1);
        cover.Active = dark = listIndex > curIndex;
        label.Active = !lockObj.Active;
        var scale = light.Active ? 1.08f : 1;
        item.Scale = new(scale, scale, 1);
        item.Show(picture, BuildConfig.GAME_LIST(resIndex), dark);
    }

    public void Show(Sprite? found)
    {
        (picture, Looked) = (found, true);
        item.Show(found, BuildConfig.GAME_LIST(resIndex), dark);
    }

    /// <summary>A case's picture as large as a card needs it.</summary>
    public static Sprite Cover(byte[] file)
    {
        using var whole = Picture.Decode(file);
        using var surface = SKSurface.Create(new SKImageInfo(CoverWidth, CoverWidth * whole.Height / whole.Width, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        surface.Canvas.DrawImage(whole, SKRect.Create(CoverWidth, surface.Canvas.LocalClipBounds.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return new("cover", surface.Snapshot());
    }
}
