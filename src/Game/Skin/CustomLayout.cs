namespace Peekarium;

/// <summary>Something that a <see cref="CustomLayout"/> places; it may have no node while it is out of sight.</summary>
public interface SortElement
{
    Vector2 Size { get; }
    /// <summary>The gap behind it.</summary>
    Vector2 Spacing { get; set; }
    Node? SortRectTransform { get; }
}

/// <summary>Places elements of many sizes one after another and tells which of them are in sight.</summary>
public class CustomLayout
{
    public enum DirectionType { Left, Right, Up, Down }

    public readonly record struct Offset(float Top, float Bottom, float Left, float Right);

    const float Margin = 500;

    readonly List<SortElement> elements = [];
    readonly Dictionary<SortElement, Vector2> positions = [];

    public DirectionType Direction { get; set; } = DirectionType.Down;
    public Offset Padding { get; set; } = new(50, 50, 0, 0);

    /// <summary>What the elements stand on; it grows with them.</summary>
    public required Node Layout { get; init; }

    public Vector2 TotalSize { get; private set; }

    public Vector2 DirectionValue => Direction switch
    {
        DirectionType.Left => new(-1, 0),
        DirectionType.Right => new(1, 0),
        DirectionType.Up => new(0, 1),
        _ => new(0, -1),
    };

    bool Across => Direction is DirectionType.Left or DirectionType.Right;
    public float TotalLength => Across ? TotalSize.X : TotalSize.Y;

    public void AddElement(SortElement element)
    {
        if (!elements.Contains(element)) elements.Add(element);
    }

    public void InsertElement(SortElement element, int index) => elements.Insert(index, element);
    public void RemoveElement(SortElement element) => elements.Remove(element);
    public void RemoveAtElement(int index) => elements.RemoveAt(index);
    public int IndexOf(SortElement element) => elements.IndexOf(element);
    public Vector2 GetPositon(SortElement element) => positions.GetValueOrDefault(element);

    public void ClearElement()
    {
        elements.Clear();
        positions.Clear();
    }

    /// <summary>Places all; the layout is as long as it takes up to the last element.</summary>
    public void Sort(SortElement? lastElement)
    {
        positions.Clear();
        var way = DirectionValue;
        var (right, up) = (way.X > 0, way.Y > 0);
        var at = new Vector2(right ? Padding.Left : Padding.Right, up ? Padding.Bottom : Padding.Top);
        var end = new Vector2(right ? Padding.Right : Padding.Left, up ? Padding.Top : Padding.Bottom);
        foreach (var element in elements)
        {
            var place = way * (at + element.Size / 2);
            positions[element] = place;
            if (element.SortRectTransform is { } node) node.AnchoredPosition = place;
            at += element.Size + element.Spacing;
            if (element == lastElement) TotalSize = at + end;
        }
        ResetLayoutLength();
    }

    public void ResetLayoutLength()
    {
        if (Across) Layout.Width = TotalLength;
        else Layout.Height = TotalLength;
    }

    /// <summary>The elements within the screen and a little beyond, with their places.</summary>
    public List<(SortElement Element, Vector2 Position)> GetInScreenElements()
    {
        var found = new List<(SortElement, Vector2)>();
        var top = -Layout.Y;
        var bottom = top - Stage.Now.Screen.Y;
        foreach (var (element, place) in positions)
        {
            var half = element.Size.Y / 2 + Margin;
            if (bottom <= place.Y + half && top >= place.Y - half) found.Add((element, place));
        }
        return found;
    }
}
