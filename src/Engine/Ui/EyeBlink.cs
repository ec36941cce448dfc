namespace Peekarium.Engine;

/// <summary>Two lids over its rectangle, as the eye sees them that shuts and opens.</summary>
public class EyeBlink : Node
{
    const int Steps = 24;

    public EyeBlink(string name) : base(name) => Stretch();

    /// <summary>How far the lids are apart: near 0 shut, from 2 on out of sight.</summary>
    public float Opening { get; set { field = value; Changed(); } } = 2;

    /// <summary>How late the lids bend towards the corners of the eye.</summary>
    public float Bend { get; set { field = value; Changed(); } } = 4;

    public Color Tint { get; set { field = value; Changed(); } } = Color.Black;

    protected override bool Draws => Opening < 2;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var half = Size / 2;
        using var builder = new SKPathBuilder();
        for (var i = -Steps; i <= Steps; i++) Edge(i, -1);
        for (var i = Steps; i >= -Steps; i--) Edge(i, 1);
        builder.Close();
        using var open = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, ColorF = Tint.ToSkia(alpha) };
        canvas.Save();
        canvas.ClipPath(open, SKClipOperation.Difference, antialias: true);
        canvas.DrawRect(0, 0, Size.X, Size.Y, paint);
        canvas.Restore();

        void Edge(int i, int side)
        {
            var x = i / (float)Steps;
            var y = side * Opening * (1.5f - MathF.Pow(MathF.Abs(x), Bend / 2));
            if (i == -Steps && side < 0) builder.MoveTo(half.X * (1 + x), half.Y * (1 + y));
            else builder.LineTo(half.X * (1 + x), half.Y * (1 + y));
        }
    }
}
