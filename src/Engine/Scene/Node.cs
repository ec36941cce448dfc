namespace Peekarium.Engine;

/// <summary>Everything in the scene. A rectangle with anchors and a pivot, y up; its children are drawn over it in their order.</summary>
public partial class Node(string name = "")
{
    readonly List<Node> children = [];
    Node? parent;
    bool active = true, enabled, created, told, listens;

    public string Name { get; set; } = name;
    public string Tag { get; set; } = "";
    public Stage? Stage { get; private set; }
    public Node? Parent => parent;
    public bool Destroyed { get; private set; }

    /// <summary>In drawing order. Given in an initialiser, it adds to what the class has composed itself.</summary>
    public IReadOnlyList<Node> Children
    {
        get => children;
        init { foreach (var child in value) Add(child); }
    }

    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed) return;
            active = value;
            Stage?.TreeChanged();
            parent?.InvalidateLayout();
            Refresh();
        }
    }

    /// <summary>How often it was hidden: what ran before goes on no more, also when the node shows again at once.</summary>
    internal int Hidings { get; private set; }

    public bool ActiveInTree => enabled && !Destroyed;

    public int SiblingIndex
    {
        get => parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (parent is null) return;
            var now = parent.children.IndexOf(this);
            var to = Math.Clamp(value, 0, parent.children.Count - 1);
            if (now == to) return;
            parent.children.RemoveAt(now);
            parent.children.Insert(to, this);
            parent.InvalidateLayout();
            Stage?.TreeChanged();
        }
    }

    public void ToFront() => SiblingIndex = int.MaxValue;
    public void ToBack() => SiblingIndex = 0;

    public T Add<T>(T child) where T : Node
    {
        child.SetParent(this, keepWorld: false);
        return child;
    }

    /// <summary>Takes in a part that stands nowhere yet.</summary>
    protected Node? Own(Node? part) => part is { parent: null } ? Add(part) : part;

    public void SetParent(Node parent, bool keepWorld)
    {
        if (Destroyed || parent == this || parent.IsBelow(this)) return;
        if (parent.Destroyed) { Destroy(); return; }
        var seen = keepWorld ? Matrix : default;
        if (this.parent is { } old)
        {
            old.children.Remove(this);
            old.InvalidateLayout();
        }
        this.parent = parent;
        parent.children.Add(this);
        Stage?.TreeChanged();
        if (Stage != parent.Stage)
        {
            // What leaves the scene is told so while it still knows its stage.
            if (parent.Stage is null) Refresh();
            JoinStage(parent.Stage);
            Stage?.TreeChanged();
        }
        Follow();
        if (keepWorld) (AnchoredPosition, Rotation, Scale) = Standing(seen, parent);
        parent.InvalidateLayout();
        Refresh();
    }

    /// <summary>Takes the node and all below it out of the scene at once. Running code goes on to its end or next wait.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        var stage = Stage;
        MarkDestroyed();
        if (parent is not null)
        {
            parent.children.Remove(this);
            parent.InvalidateLayout();
        }
        stage?.TreeChanged();
        TellDestroyed();
    }

    void MarkDestroyed()
    {
        Destroyed = true;
        foreach (var child in children) child.MarkDestroyed();
    }

    void TellDestroyed()
    {
        foreach (var child in children.ToArray()) child.TellDestroyed();
        enabled = false;
        TellShown();
        if (created) Home.Guard(OnDestroy);
        if (listens) Home.Events.Forget(this);
        parent = null;
    }

    /// <summary>The child under a path of names ("Container/close"), hidden ones included.</summary>
    public T? Find<T>(string path) where T : Node
    {
        Node? at = this;
        foreach (var part in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == part);
            if (at is null) return null;
        }
        return at as T;
    }

    public Node? Find(string path) => Find<Node>(path);

    /// <summary>The path from this node if it leads somewhere, else the first node below with that name.</summary>
    public Node? FindDeep(string name) => Find<Node>(name) ?? Below(inactive: true).FirstOrDefault(node => node.Name == name);

    /// <summary>This node and those below it that are a <typeparamref name="T"/>, parents first.</summary>
    public IEnumerable<T> All<T>(bool inactive) where T : class
    {
        if (!inactive && !active) yield break;
        if (this is T self) yield return self;
        foreach (var node in Below(inactive))
            if (node is T found) yield return found;
    }

    IEnumerable<Node> Below(bool inactive)
    {
        foreach (var child in children.ToArray())
        {
            if (!inactive && !child.active) continue;
            yield return child;
            foreach (var node in child.Below(inactive)) yield return node;
        }
    }

    /// <summary>The nearest <typeparamref name="T"/> from here up the tree.</summary>
    public T? Above<T>() where T : class
    {
        for (var node = this; node is not null; node = node.parent)
            if (node is T found) return found;
        return null;
    }

    public bool IsBelow(Node other)
    {
        for (var node = parent; node is not null; node = node.parent)
            if (node == other) return true;
        return false;
    }

    public string Path => parent is null or { parent: null } ? Name : $"{parent.Path}/{Name}";

    // The stage that it stands on, or will stand on.
    internal Stage Home => Stage ?? Engine.Stage.Now;

    /// <summary>Once, before the first showing; a spawned node's at once. An error in it or in the next three is logged, and the tree stays whole.</summary>
    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    /// <summary>Runs steps of a task; it ends when this node is hidden or destroyed. The first stretch runs inside this call.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Home.Routines.Start(this, steps);

    /// <summary>A delayed call that goes on while the node is hidden and ends when it is destroyed.</summary>
    public Tween After(float seconds, Action then) => new Tween(this, seconds, null, static _ => { }).Then(then);

    /// <summary>Hears messages of this type while the node is shown.</summary>
    public void On<T>(Action<T> handler)
    {
        if (Destroyed) return;
        listens = true;
        Home.Events.Listen(this, handler);
    }

    internal void Create()
    {
        if (created || Destroyed) return;
        created = true;
        Home.Guard(OnCreate);
    }

    internal void MakeRoot(Stage stage)
    {
        Stage = stage;
        created = enabled = true;
    }

    void JoinStage(Stage? stage)
    {
        Stage = stage;
        if (layoutStale) stage?.LaterLayout(this);
        foreach (var child in children) child.JoinStage(stage);
    }

    // Brings this node in line with its parent; what lies below was in line with this node already.
    void Refresh()
    {
        var now = active && !Destroyed && parent is { enabled: true };
        if (now == enabled) return;
        enabled = now;
        if (now) Create();
        TellShown();
        foreach (var child in children.ToArray()) child.Refresh();
    }

    // In turns, also when one of these steps hides or shows the node again.
    void TellShown()
    {
        if (told == enabled) return;
        told = enabled;
        if (!told) Hidings++;
        Home.Guard(told ? OnEnable : OnDisable);
    }
}

public static class NodeTest
{
    /// <summary>A kept reference that still stands for something: neither missing nor destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this Node? node) => node is { Destroyed: false };
}

/// <summary>Called each frame while the node is shown.</summary>
public interface IStep { void Step(float seconds); }

/// <summary>Called each frame after tasks and tweens.</summary>
public interface ILateStep { void LateStep(float seconds); }
