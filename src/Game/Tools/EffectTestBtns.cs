/*
 * Builds a scene of buttons for trying out the game's effects. A press asks the button's own pool
 * for an idle effect, or has one made and set up under the shared top node, and then shows or
 * hides it. The subclasses differ in what they call idle: some start a further effect while others
 * still play, the rest keep a single one and switch it on and off. The audio button has no pool
 * and just plays a sound.
 */
namespace Peekarium;

/// <summary>A button that shows an effect somewhere on the scene. Idle effects are taken again.</summary>
public abstract class EffectTestBtn<T> : GreenButton where T : Node, new()
{
    readonly List<T> pool = [];

    protected EffectTestBtn(string name, Node top) : base(name)
    {
        (this.top, Size) = (top, new(330, 120));
        Add(new Heading("text", fontSize: 34) { Text = typeof(T).Name, Size = new(290, 80) });
        Clicked = Press;
    }

    /// <summary>What the effects stand on.</summary>
    protected Node top { get; }

    protected abstract void Press();

    /// <summary>
    /// Gives the first effect in the pool that idle accepts. Without one it makes a new effect, and
    /// init runs just that once, before the effect is first shown. Three presses while nothing is
    /// idle thus leave three effects in the pool; an idle that is always true keeps it at one.
    /// </summary>
    protected T Pooled(Func<T, bool> idle, Action<T> init)
    {
        if (pool.Find(one => idle(one)) is { } free) return free;
        var made = top.Add(new T());
        init(made);
        pool.Add(made);
        return made;
    }

    protected T? First => pool.FirstOrDefault();

    /// <summary>A point by chance, in world units.</summary>
    protected static Vector2 Anywhere()
    {
        // Stays off the edges: 15 to 85 percent of the width and 40 to 90 percent of the height,
        // which on 1080 by 1920 is 162 to 918 and 768 to 1728.
        var (random, screen) = (Engine.Stage.Now.Random, Engine.Stage.Now.Screen);
        return GameUtility.ScreenToWorldPoint(new(screen.X * (0.15f + 0.7f * random.NextSingle()), screen.Y * (0.4f + 0.5f * random.NextSingle()))).AsVector2();
    }
}

public sealed class BoomAnimTestBtn(Node top) : EffectTestBtn<BoomAnim>(nameof(BoomAnimTestBtn), top)
{
    protected override void Press() => Pooled(static boom => boom.CanShow, static boom => boom.Init(0, 7, 100)).Show(Anywhere(), static () => Engine.Stage.Now.Log(LogKind.Log, "完成了爆炸"));
}

public sealed class TwinkleAnimTestBtn(Node top) : EffectTestBtn<TwinkleAnim>(nameof(TwinkleAnimTestBtn), top)
{
    bool showed;

    protected override void Press()
    {
        // Flipped before use, so the first press shows. Hiding goes to the first effect in the
        // pool.
        showed = !showed;
        if (showed) Pooled(static twinkle => twinkle.CanShow, static twinkle => twinkle.Init(0, 12, 200)).Show(Anywhere());
        else First?.Hide(null);
    }
}

public sealed class MoveAnimTestBtn(Node top) : EffectTestBtn<MoveAnim>(nameof(MoveAnimTestBtn), top)
{
    protected override void Press() => Fly(Anywhere());
    /// <summary>
    /// The target is drawn by chance before the call and held in to, so the function gives the same
    /// point however often it is asked. The flight starts at the button itself.
    /// </summary>
    void Fly(Vector2 to) => Pooled(static move => move.CanShow, static move => move.Init(0, 20)).Show(Position.AsVector2(), () => to, null, null);
}

public sealed class FountainAnimTestBtn(Node top) : EffectTestBtn<FountainAnim>(nameof(FountainAnimTestBtn), top)
{
    bool show;

    protected override void Press()
    {
        show = !show;
        // Fetched before the choice, since hiding needs the same fountain that was shown.
        var fountain = Pooled(static _ => true, static fountain => fountain.Init(1, 12, 160));
        if (show) fountain.Show(default);
        else fountain.Hide(null);
    }
}

public sealed class SnowAnimTestBtn(Node top) : EffectTestBtn<SnowFall>(nameof(SnowAnimTestBtn), top)
{
    /// <summary>
    /// Says what the next press will do, so it starts true and is flipped after use.
    /// </summary>
    bool show = true;

    protected override void Press()
    {
        var snow = Pooled(static _ => true, static _ => { }).Snow;
        if (show) snow.Show();
        else snow.Hide();
        show = !show;
    }
}

public sealed class GlassTipTestBtn(Node top) : EffectTestBtn<GlassTip>(nameof(GlassTipTestBtn), top)
{
    protected override void Press()
    {
        var tip = Pooled(static _ => true, static _ => { });
        // The tip's own state decides here, not a count of presses.
        if (tip.onUsed) tip.FadeHide(0.5f);
        else tip.Show(new(0, 300), top, special: false);
    }
}

/// <summary>Snow on a scene of its own.</summary>
public sealed class SnowFall : Node
{
    public SnowFall() : base(nameof(SnowFall))
    {
        Stretch();
        Snow = Add(new SnowAnim());
    }

    public SnowAnim Snow { get; }
}

/// <summary>The game's effects, each with its button.</summary>
public sealed class EffectScene : Image
{
    public EffectScene() : base(nameof(EffectScene))
    {
        Stretch();
        Tint = Color.Of("#6E4F5C");
        var top = Add(new Node("top"));
        top.Stretch();
        Node[] buttons = [new BoomAnimTestBtn(top), new TwinkleAnimTestBtn(top), new MoveAnimTestBtn(top), new FountainAnimTestBtn(top), new SnowAnimTestBtn(top), new GlassTipTestBtn(top), new GreenButton("AudioTestManager") { Size = new(330, 120), Clicked = AudioTestManager.PlayAudio, Children = [new Heading("text", fontSize: 34) { Text = "Audio", Size = new(290, 80) }] }];
        foreach (var (i, button) in buttons.Index())
        {
            // Three in a row, 350 apart, with rows 140 apart: the seventh button, i = 6, stands at
            // (-350, -800).
            button.AnchoredPosition = new(i % 3 * 350 - 350, -520 - i / 3 * 140);
            Add(button);
        }
    }
}

public static class AudioTestManager
{
    public static void PlayAudio()
    {
        AudioManager.I.PlaySound(AudioName.FindItem);
        Debuger.Log("播放了音乐");
    }
}
