namespace Peekarium;

/// <summary>Tabs side by side in a hollow, one of them shown.</summary>
public sealed class TabGroup : Well
{
    readonly Row row;

    public TabGroup(string name, float width = 860, float height = 112) : base(name, width, height)
    {
        row = Add(new Row("tabs"));
        row.Stretch();
    }

    public IReadOnlyList<TabButton> Tabs
    {
        get;
        init
        {
            field = value;
            foreach (var tab in value) row.Add(tab);
            Share();
        }
    } = [];

    /// <summary>Gives the room to the tabs that are there.</summary>
    public void Share()
    {
        var count = Tabs.Count(static tab => tab.Active);
        foreach (var tab in Tabs) tab.Size = new((Width - 12) / Math.Max(count, 1), Height);
    }

    public int Shown { set { for (var i = 0; i < Tabs.Count; i++) Tabs[i].Selected = i == value; } }
}
