namespace Peekarium;

/// <summary>Stars to rate with: a tap on one marks it and all before it.</summary>
public class SelectedBar : Row
{
    readonly SelectedBtn[] itemList;
    Action? changeAction;

    public SelectedBar(string name, int count = 5, float size = 130) : base(name)
    {
        (Spacing, Fits, Height) = (12, true, size);
        itemList = [.. Enumerable.Range(1, count).Select(number => Add(new SelectedBtn($"{number}") { Size = new(size) }))];
    }

    /// <summary>How many are marked.</summary>
    public int Selected { get; private set; }

    public void Init(Action changeAction)
    {
        this.changeAction = changeAction;
        for (var i = 0; i < itemList.Length; i++) itemList[i].Init(i, this);
    }

    public void ChangeState(int index)
    {
        Selected = index + 1;
        foreach (var item in itemList) item.ChangeState(item.Index <= index);
        changeAction?.Invoke();
    }
}

public class SelectedBtn : KWButton
{
    readonly Image m_SelectedImg;

    public SelectedBtn(string name) : base(name, "star-off")
    {
        m_SelectedImg = Add(new Image("selected", "star") { Active = false });
        m_SelectedImg.Stretch();
    }

    public int Index { get; private set; }

    public void Init(int index, SelectedBar bar)
    {
        Index = index;
        Clicked = () => bar.ChangeState(index);
        ChangeState(false);
    }

    public void ChangeState(bool isSelected) => m_SelectedImg.Active = isSelected;
}
