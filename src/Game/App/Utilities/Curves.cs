namespace Peekarium;

/// <summary>The eases that the whole game shares.</summary>
public static class Curves
{
    /// <summary>Windows slide a little too far and settle.</summary>
    public static float WindowEnterCurve(float t) => OutBack(t, 1.1f);
    public static float WindowExitCurve(float t) => t * t;

    /// <summary>Pops up with one bounce that is seen.</summary>
    public static float ElasticityCurve(float t) => 1 - MathF.Exp(-6 * t) * MathF.Cos(2.5f * MathF.PI * t);

    /// <summary>How much of a drag is lost, by the share of the way beyond the edge.</summary>
    public static float AttenuationCurve(float t) => Ease.OutQuad(Math.Clamp(t, 0, 1));
    public static float AcquireItemShowCurves(float t) => OutBack(t, 2);

    /// <summary>Soon at full speed, and long in coming to rest.</summary>
    public static float TurnTableCurve(float t) => Ease.OutQuart(MathF.Pow(t, 1.2f));

    static float OutBack(float t, float overshoot)
    {
        var left = t - 1;
        return 1 + left * left * ((overshoot + 1) * left + overshoot);
    }
}
