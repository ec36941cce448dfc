namespace Peekarium;

/// <summary>One of the player's helpers, large, with how many there are.</summary>
public class PropButton : PushButton
{
    readonly CountBadge num;

    public PropButton(string name, string icon, float width = 220, float height = 124) : base(name, Palette.Blue, icon: icon)
    {
        Size = new(width, height);
        num = Add(new CountBadge("num") { AnchoredPosition = new(-30, 22) });
    }

    /// <summary>With none left a plus leads to the shop.</summary>
    public int Count
    {
        set
        {
            num.Count = value;
            if (value < 1) num.Text.Text = "+";
        }
    }

    /// <summary>There is no end of them.</summary>
    public bool Endless
    {
        set
        {
            if (value) num.Text.Text = "∞";
        }
    }

    protected override void Arrange()
    {
        base.Arrange();
        Icon!.Size = new(Height * 0.86f);
    }
}
