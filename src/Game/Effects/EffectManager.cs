namespace Peekarium;

/// <summary>Keeps the star flights and bursts that play windows show.</summary>
public sealed class EffectManager() : Node("EffectManager")
{
    readonly List<BoomAnim> starBoomAnimList = [];
    readonly List<MoveAnim> starMoveAnimList = [];

    public static EffectManager I => Stage.Now.One<EffectManager>();

    /// <summary>World positions. What it flies to may be elsewhere by then.</summary>
    public void PlayStarMoveParticle(Vector2 startPos, Func<Vector2> targetPos, Action? onComplete) =>
        Idle(starMoveAnimList, static anim => anim.Init(1, 20)).Show(startPos, targetPos, onComplete, null);

    public void PlayStarBoomParticle(Vector2 targetPos) => Idle(starBoomAnimList, static anim => anim.Init(1, 7, 100)).Show(targetPos, null);

    /// <summary>All end where they are; what was to follow a flight does not.</summary>
    public void Clear()
    {
        Clear(starBoomAnimList);
        Clear(starMoveAnimList);
    }

    static T Idle<T>(List<T> pool, Action<T> init) where T : EffectAnim, new()
    {
        pool.RemoveAll(static anim => anim.Destroyed);
        if (pool.Find(static anim => anim.CanShow) is { } idle)
        {
            idle.ToFront();
            return idle;
        }
        var made = UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Normal).Add(new T());
        init(made);
        pool.Add(made);
        return made;
    }

    static void Clear<T>(List<T> pool) where T : EffectAnim
    {
        foreach (var anim in pool)
        {
            anim.Hide(null);
            anim.Destroy();
        }
        pool.Clear();
    }
}
