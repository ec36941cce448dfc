namespace Peekarium;

/// <summary>An effect of several copies of one picture. It is shown again and again; what moves in it ends when it is hidden.</summary>
public abstract class EffectAnim : Node
{
    readonly string picture;
    readonly float itemSize;

    protected readonly List<Image> itemList = [];
    readonly List<Tween> animList = [];

    protected EffectAnim(string name, string picture, float itemSize) : base(name)
    {
        (this.picture, this.itemSize) = (picture, itemSize);
        itemList.Add(Add(MakeItem("1")));
    }

    protected int ItemNum { get; private set; } = 7;

    /// <summary>Idle: it may be shown.</summary>
    public bool CanShow { get; protected set; }

    /// <summary>Makes its items; then it is ready.</summary>
    protected void Prepare(int itemNum, string? other = null)
    {
        ItemNum = itemNum;
        if (other is not null) itemList[0].Sprite = Resources.Sprite(other);
        while (itemList.Count < itemNum) AddItem();
        Hide(null);
    }

    /// <summary>One that rests, or another where all are on their way.</summary>
    protected Image FreeItem()
    {
        var item = itemList.Find(static item => !item.Active) ?? AddItem();
        item.Active = true;
        item.Rotation = default;
        return item;
    }

    Image AddItem()
    {
        var item = Add(MakeItem($"{itemList.Count + 1}"));
        item.Sprite = itemList[0].Sprite;
        itemList.Add(item);
        return item;
    }

    Image MakeItem(string name) => new(name, picture) { Size = new(itemSize), Active = false };

    public virtual void Hide(Action? completeAction)
    {
        foreach (var tween in animList) tween.Kill();
        animList.Clear();
        LocalPosition = default;
        foreach (var item in itemList)
        {
            item.Active = false;
            item.LocalPosition = default;
        }
        completeAction?.Invoke();
        CanShow = true;
    }

    protected Tween Play(Tween tween)
    {
        animList.RemoveAll(static tween => !tween.Running);
        animList.Add(tween);
        return tween;
    }

    /// <summary>Turns and turns, by the degrees in the seconds.</summary>
    protected Tween Spin(Image item, float degrees, float seconds) =>
        Play(item.RotateTo(degrees, seconds, allTurns: true).Ease(Ease.Linear).Loop(-1, Loop.Incremental));

    /// <summary>A number by chance, with two decimals.</summary>
    internal static float Between(float from, float to) => MathF.Round(from + (to - from) * Stage.Now.Random.NextSingle(), 2);

    /// <summary>A point by chance in a circle of radius 1.</summary>
    protected static Vector2 InCircle()
    {
        var random = Stage.Now.Random;
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(random.NextSingle());
    }
}
