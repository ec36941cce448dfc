namespace Peekarium;

/// <summary>A frame that grows downwards with what it holds. On the way its whole picture is shown, the lower rim laid over a cut: to paint each height anew takes longer than a frame.</summary>
public sealed class GrowingFrame(string name, float width, float height, float whole) : PopupFrame(name, width, height)
{
    const float Rim = 90, Reach = 60, Seconds = 0.3f;

    Tween? growth;

    public void Grow(float height) => growth = this.SizeTo(new(Width, height), Seconds).Ease(Ease.OutBack);

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (growth is not { Running: true })
        {
            base.Draw(canvas, alpha);
            return;
        }
        var (size, cut) = (new Vector2(Width, whole), Height - Rim);
        var (picture, paint) = (Surface!.Picture(size), Stage!.Paint(alpha));
        Part(-Reach, cut, 0);
        Part(cut, Height + Reach, Height - whole);

        void Part(float from, float to, float down)
        {
            canvas.Save();
            canvas.ClipRect(new(-Reach, from, Width + Reach, to));
            canvas.Translate(0, down);
            picture.Draw(canvas, size, paint);
            canvas.Restore();
        }
    }
}
