namespace Peekarium;

/// <summary>Snow in two layers over the whole screen, until it is hidden.</summary>
public sealed class SnowAnim : Node
{
    const int Flakes = 10, Anchors = 7;

    readonly Image[] snowList, snow2List;
    readonly Vector3[] topList = new Vector3[Anchors], bottomList = new Vector3[Anchors];
    readonly List<Tween> tweenerList = [];
    Routine? showAnimCo, showAnim2Co;

    public SnowAnim(string name = "SnowAnim") : base(name)
    {
        Stretch();
        (snowList, snow2List) = (Layer(1), Layer(2));
    }

    Image[] Layer(int number) => [.. Enumerable.Range(1, Flakes).Select(i => Add(new Image($"{number}_{i}", "snow") { Size = new(44), Active = false }))];

    protected override void OnCreate()
    {
        var (width, height) = (SystemDefine.RealWidth(), SystemDefine.RealHeight());
        for (var i = 0; i < Anchors; i++)
        {
            var x = width / (Anchors - 1) * i - width / 2;
            topList[i] = new(x, height / 2 + 60, 0);
            bottomList[i] = new(x, -height / 2 - 60, 0);
        }
        Hide();
    }

    public void Show()
    {
        showAnimCo ??= Run(Fall(snowList, 0.75f, 2.25f));
        showAnim2Co ??= Run(Fall(snow2List, 0.5f, 1.75f));
    }

    IEnumerator<Wait> Fall(Image[] layer, float smallest, float largest)
    {
        var random = Stage.Now.Random;
        var turn = 1;
        while (true)
        {
            if (Array.Find(layer, static flake => !flake.Active) is not { } flake)
            {
                yield return Wait.Frame;
                continue;
            }
            flake.Active = true;
            flake.Rotation = default;
            flake.LocalPosition = topList[random.Next(Anchors)];
            flake.Scale = new(EffectAnim.Between(smallest, largest));
            var spin = flake.RotateTo(turn * 180, EffectAnim.Between(0.5f, 1.5f), allTurns: true).Ease(Ease.Linear).Loop(-1, Loop.Incremental);
            turn = -turn;
            var fall = flake.MoveLocalTo(bottomList[random.Next(Anchors)], EffectAnim.Between(3, 5)).Ease(Ease.Linear).Then(() =>
            {
                spin.Kill();
                flake.Active = false;
            });
            tweenerList.RemoveAll(static tween => !tween.Running);
            tweenerList.AddRange([spin, fall]);
            yield return Wait.Seconds(random.NextSingle());
        }
    }

    public void Hide()
    {
        showAnimCo?.Stop();
        showAnim2Co?.Stop();
        showAnimCo = showAnim2Co = null;
        foreach (var flake in snowList.Concat(snow2List))
        {
            flake.Active = false;
            flake.LocalPosition = topList[0];
        }
        foreach (var tween in tweenerList) tween.Kill();
        tweenerList.Clear();
    }
}
