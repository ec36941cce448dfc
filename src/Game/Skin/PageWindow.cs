namespace Peekarium;

/// <summary>A page over the whole screen: a list on its wall, its name above, and the way back.</summary>
public abstract class PageWindow : UIWindowBase
{
    const float Head = 170;

    protected PageWindow(Backdrop wall, string? title = null)
    {
        PageType = 1;
        Children =
        [
            wall,
            Decoration,
            Title = new Title("title", title, 700) { Y = -86 },
            new CloseButton { AnchoredPosition = new(-80, -80), Clicked = Leave },
        ];
        Decoration.Stretch();
    }

    /// <summary>Lays the page's list below its name.</summary>
    protected T Lay<T>(T list) where T : ScrollView
    {
        Add(list).SiblingIndex = Decoration.SiblingIndex + 1;
        list.Stretch(top: Head);
        return list;
    }

    protected Title Title { get; }

    /// <summary>What falls or hangs behind the list.</summary>
    protected Node Decoration { get; } = new("decoration");

    /// <summary>By the button or the back key.</summary>
    protected abstract void Leave();

    protected override bool OnBack()
    {
        Leave();
        return true;
    }
}

/// <summary>What a view scrolls: tiles below one another from its upper edge.</summary>
public sealed class ScrollColumn : Column
{
    public ScrollColumn(string name, float width) : base(name) => (Width, Anchor, Pivot, Fits) = (width, new(0.5f, 1), new(0.5f, 1), true);
}
