namespace Peekarium;

/// <summary>The photograph of a case on the board: solved, open, the next or locked.</summary>
public sealed class HomeItem : KWButton
{
    static readonly SKSize paper = new(310, 382);
    static readonly SKRect view = SKRect.Create(18, 18, 274, 280);

    readonly Image item;
    readonly Node light, rightObj, lockObj, unlock_btn;
    readonly Label label;
    readonly float turn;

    /// <param name="turn">How askew it hangs, in degrees.</param>
    public HomeItem(int listIndex, int resIndex, float turn, Action onClickFun, Action onClickUnLockFun) : base($"HomeItem_{listIndex + 1}")
    {
        (this.listIndex, this.resIndex, this.turn, Clicked) = (listIndex, resIndex, turn, onClickFun);
        (Size, Tint) = (new(310, 400), Color.Clear);
        Children =
        [
            light = new Halo("light") { Size = new(310, 376), Rotation = new(0, 0, turn) },
            item = new Image("item") { Alpha = 0 },
            new Node("marks")
            {
                Rotation = new(0, 0, turn),
                Children =
                [
                    label = new Label("label") { Text = $"LV.{listIndex + 1}", Look = TextLook.Heading, FontSize = 46, SmallestSize = 26, Size = new(270, 60), Y = -150 },
                    rightObj = new DoneMark("rightObj", 84) { AnchoredPosition = new(115, -132) },
                    new Image("pin", "pin") { Size = new(64), Y = 190 },
                    lockObj = new Image("lockObj", "lock") { Size = new(120), Y = 46 },
                    unlock_btn = new RewardVideo("unlock_btn", $"_home_unlock_{listIndex}", "early_Marlo", onClickUnLockFun) { Size = new(220, 110), Y = 46, Active = false },
                ],
            },
        ];
    }

    /// <summary>The case's place in the list.</summary>
    public int listIndex { get; }
    /// <summary>Its id.</summary>
    public int resIndex { get; }

    /// <summary>Whether it waits for a print: its first, or one in other colours.</summary>
    public bool Waits { get; private set; } = true;

    /// <summary>A case that is still to come hangs there in grey.</summary>
    public bool Dark { get; private set; }

    /// <summary>The last card: more cases are to come.</summary>
    public static Node Waiting(float turn)
    {
        var card = new Photo("waitItem", paper.Width, 1.02f, 84)
        {
            Rotation = new(0, 0, turn),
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
        (light.Active, rightObj.Active, lockObj.Active, unlock_btn.Active) =
            (listIndex == curIndex, listIndex < curIndex && PrefsData.IsLevelPass(listIndex), listIndex > curIndex + 1, listIndex == curIndex + 1);
        label.Active = !lockObj.Active;
        var scale = light.Active ? 1.08f : 1;
        item.Scale = light.Scale = new(scale, scale, 1);
        Waits |= Dark != listIndex > curIndex;
        Dark = listIndex > curIndex;
    }

    /// <summary>The photograph of a case, painted beside the game: a board full of clips, shades and turned things would be too much for each frame.</summary>
    public Task<Sprite?> Print()
    {
        var (side, dark) = (BuildConfig.GAME_LIST(resIndex), Dark);
        return LoadUtil.LoadRes(PathConstant.Picture(resIndex), file =>
        {
            using var picture = Picture.Decode(file);
            return Print(picture, side, dark, turn);
        });
    }

    /// <summary>Hangs the print up; without one, an empty sheet.</summary>
    public void Show(Sprite? print)
    {
        (item.Sprite, Waits) = (print ?? Print(null, 2, Dark, turn), false);
        item.ToNaturalSize();
        item.FadeTo(1, 0.2f);
    }

    static Sprite Print(SKImage? picture, int side, bool dark, float turn)
    {
        using var surface = SKSurface.Create(new SKImageInfo(390, 460));
        var canvas = surface.Canvas;
        canvas.Translate(195, 230);
        canvas.RotateDegrees(-turn);
        canvas.Translate(-paper.Width / 2, -paper.Height / 2);
        new SheetSurface(8).Draw(canvas, paper);
        canvas.ClipRoundRect(new(view, 8), antialias: true);
        canvas.Translate(view.Left, view.Top);
        if (picture is not null)
        {
            var shown = dark ? new Sprite("gray", picture).Gray.Texture : picture;
            var height = view.Width * picture.Height / picture.Width;
            canvas.DrawImage(shown, SKRect.Create(0, (view.Height - height) * (side - 1) / 2, view.Width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        if (dark) canvas.DrawColor(Palette.Ink.WithAlpha(90), SKBlendMode.SrcOver);
        new RimSurface(8).Draw(canvas, view.Size);
        return new("print", surface.Snapshot());
    }
}
