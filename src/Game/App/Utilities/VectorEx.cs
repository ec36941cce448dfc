namespace Peekarium;

/// <summary>Places as saves and levels keep them.</summary>
public static class VectorEx
{
    public static Vector2 FloatToVector2(double[] values) => values.Length < 2 ? Vector2.Zero : new((float)values[0], (float)values[1]);
    public static double[] VectorToFloat(Vector2 vector) => [vector.X, vector.Y];
}
