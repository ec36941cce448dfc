namespace Peekarium;

public sealed record AcquireTaskFragmentContextData(List<TaskFragment> TaskFragments, Action? OnCloseCallback) : BaseWindowContextData;

/// <summary>The fragments that a task gave.</summary>
public sealed class UIAcquireTaskFragmentWindow : RewardWindow<AcquireTaskFragmentContextData>
{
    // Where one, two and three rows stand.
    static readonly Vector2[][] places = [[new(0, 0)], [new(-120, 0), new(120, 0)], [new(-140, -38), new(140, -38), new(0, 200)]];

    readonly TaskFragmentItem[] TaskFragmentItems = [.. Enumerable.Range(0, 3).Select(static i => new TaskFragmentItem($"TaskFragmentItem{i}"))];
    readonly Node SnapItem;
    Action? callback;

    public UIAcquireTaskFragmentWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Item.Active = false;
        Greeting = "unlock";
        Title.Key = Strings.M_40;
        SnapItem = new Node("SnapItem") { Children = TaskFragmentItems };
        Container.Add(new Node("rows") { Y = 60, Scale = new(1.5f, 1.5f, 1), Children = [SnapItem] });
    }

    protected override void Take(AcquireTaskFragmentContextData given)
    {
        var rows = given.TaskFragments;
        callback = given.OnCloseCallback;
        for (var i = 0; i < TaskFragmentItems.Length; i++)
        {
            TaskFragmentItems[i].Active = i < rows.Count;
            if (i >= rows.Count) continue;
            TaskFragmentItems[i].AnchoredPosition = places[Math.Min(rows.Count, places.Length) - 1][i];
            TaskFragmentItems[i].Show(rows[i]);
        }
        SnapItem.Scale = new(0, 0, 1);
        SnapItem.ScaleTo(1, 0.6f).Ease(Curves.ElasticityCurve);
    }

    protected override void Next()
    {
        callback?.Invoke();
        callback = null;
        Close();
    }
}
