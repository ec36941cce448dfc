namespace Peekarium.Engine;

/// <summary>Maps a motion's time, 0 to 1, to its way. All end at 1.</summary>
public static class Ease
{
    const float Overshoot = 1.70158f;

    public static float Linear(float t) => t;
    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float OutSine(float t) => MathF.Sin(t * MathF.PI / 2);
    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;
    public static float InQuad(float t) => t * t;
    public static float OutQuad(float t) => t * (2 - t);
    public static float InOutQuad(float t) => Both(InQuad, t);
    public static float InCubic(float t) => t * t * t;
    public static float OutCubic(float t) => Out(InCubic, t);
    public static float InOutCubic(float t) => Both(InCubic, t);
    public static float InQuart(float t) => t * t * t * t;
    public static float OutQuart(float t) => Out(InQuart, t);
    public static float InOutQuart(float t) => Both(InQuart, t);
    public static float InQuint(float t) => t * t * t * t * t;
    public static float OutQuint(float t) => Out(InQuint, t);
    public static float InOutQuint(float t) => Both(InQuint, t);
    public static float InExpo(float t) => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * (t - 1));
    public static float OutExpo(float t) => Out(InExpo, t);
    public static float InOutExpo(float t) => Both(InExpo, t);
    public static float InCirc(float t) => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t));
    public static float OutCirc(float t) => Out(InCirc, t);
    public static float InOutCirc(float t) => Both(InCirc, t);
    public static float InElastic(float t) => Out(OutElastic, t);
    public static float OutElastic(float t) => t <= 0 ? 0 : t >= 1 ? 1 : 1 + MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * 2 * MathF.PI / 0.3f);
    public static float InOutElastic(float t) => Both(InElastic, t);
    public static float InBack(float t) => t * t * ((Overshoot + 1) * t - Overshoot);
    public static float OutBack(float t) => Out(InBack, t);
    public static float InOutBack(float t) => Both(InBack, t);
    public static float InBounce(float t) => Out(OutBounce, t);
    public static float InOutBounce(float t) => Both(InBounce, t);

    public static float OutBounce(float t)
    {
        const float n = 7.5625f, d = 2.75f;
        return t switch
        {
            < 1 / d => n * t * t,
            < 2 / d => n * (t - 1.5f / d) * (t - 1.5f / d) + 0.75f,
            < 2.5f / d => n * (t - 2.25f / d) * (t - 2.25f / d) + 0.9375f,
            _ => n * (t - 2.625f / d) * (t - 2.625f / d) + 0.984375f,
        };
    }

    static float Out(Func<float, float> ease, float t) => 1 - ease(1 - t);
    static float Both(Func<float, float> ease, float t) => t < 0.5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

    static readonly Func<float, float>[] numbered =
    [
        OutQuad, Linear,
        InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
        InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo,
        InCirc, OutCirc, InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack,
        InBounce, OutBounce, InOutBounce,
        Linear, InQuad, OutQuad, InOutQuad,
    ];

    /// <summary>The ease that level files name by a number; everything unnamed is out-quadratic.</summary>
    public static Func<float, float> Number(int number) => number >= 0 && number < numbered.Length ? numbered[number] : OutQuad;
}
