namespace Peekarium;

/// <param name="transferCallback">What is asked about.</param>
/// <param name="type">1 for a curio.</param>
public sealed record PaintingTransferContextData(Action? transferCallback, int type) : BaseWindowContextData;

/// <summary>Asks before something is done with a thing. Who doesn't want to be asked any more says so by the lower button, which does it, too.</summary>
public abstract class PaintingPrompt : PopupWindow<PaintingTransferContextData>
{
    readonly string neverHint;

    protected PaintingPrompt(string neverHint, string confirm)
    {
        this.neverHint = neverHint;
        Add(Container = new PopupFrame("Container", 940, 1020)
        {
            Children =
            [
                boothImg = new Image("boothImg") { Size = new(736, 460), Y = 236 },
                Context = new Label("Context") { FontSize = 46, SmallestSize = 30, Look = TextLook.Bold, Size = new(820, 130), Y = -52 },
                redText = new Label("redText") { FontSize = 38, SmallestSize = 26, Look = TextLook.Bold, Tint = Color.Of("#D8344A"), Size = new(820, 56), Y = -152 },
                new MainButton("confirm", confirm) { Y = -288, Clicked = Confirm },
                new QuietButton("neverHint", Strings.NoLongerPrompt, 800) { Y = -424, Clicked = NeverAgain },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    protected Image boothImg { get; }
    protected Label Context { get; }
    protected Label redText { get; }

    protected virtual void Do() => Given.transferCallback?.Invoke();

    void NeverAgain()
    {
        Store.SetText(neverHint, neverHint);
        Confirm();
    }

    void Confirm()
    {
        Do();
        Close();
    }
}
