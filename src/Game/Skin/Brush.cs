namespace Peekarium;

/// <summary>The strokes that all surfaces are made of, so that one light falls on all of them.</summary>
static class Brush
{
    extension(SKCanvas canvas)
    {
        public void Shadow(SKRect box, float radius, float down, float alpha)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, down * 0.4f);
            using var paint = new SKPaint { IsAntialias = true, Color = Clear(Palette.Ink, alpha), MaskFilter = blur };
            canvas.DrawRoundRect(box.Left, box.Top + down, box.Width, box.Height, radius, radius, paint);
        }

        public void Fill(SKRect box, float radius, SKColor colour)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = colour };
            canvas.DrawRoundRect(box, radius, radius, paint);
        }

        /// <summary>A hue lit from the upper left, without edges.</summary>
        public void Face(SKRect box, float radius, Hue hue)
        {
            var tilt = box.Height * MathF.Min(0.12f, 0.2f * box.Height / box.Width);
            using var shader = SKShader.CreateLinearGradient(new(box.MidX - tilt, box.Top), new(box.MidX + tilt, box.Bottom),
                [hue.Light, hue.Base, Palette.Mix(hue.Base, hue.Shade, 0.3f)], [0, 0.55f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawRoundRect(box, radius, radius, paint);
        }

        /// <summary>A face with light along its upper left edge, shade along the lower right one, and an outline.</summary>
        public void Raised(SKRect box, float radius, Hue hue, float edge)
        {
            canvas.Face(box, radius, hue);
            canvas.Edge(box, radius, -edge, -edge * 0.7f, Clear(Palette.Ink, 0.2f));
            canvas.Edge(box, radius, edge * 0.8f, edge * 0.6f, Clear(SKColors.White, 0.38f));
            canvas.Line(box, radius, 5);
        }

        /// <summary>A soft light over the upper part of a face.</summary>
        public void Shine(SKRect box, float radius)
        {
            var height = MathF.Min(box.Height * 0.22f, 22);
            canvas.Fill(new(box.Left + radius * 0.5f, box.Top + 8, box.Right - radius * 0.5f, box.Top + 8 + height), height / 2, Clear(SKColors.White, 0.3f));
        }

        /// <summary>The shadow that the upper edge of a hollow throws into it.</summary>
        public void Hollow(SKRect box, float radius, float down, float alpha) => canvas.Edge(box, radius, 0, down, Clear(Palette.Ink, alpha));

        public void Line(SKRect box, float radius, float width)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink, Style = SKPaintStyle.Stroke, StrokeWidth = width };
            canvas.DrawRoundRect(box, radius, radius, paint);
        }

        // What a rounded box leaves free of itself when it is pushed aside.
        void Edge(SKRect box, float radius, float x, float y, SKColor colour)
        {
            using var shape = new SKRoundRect(box, radius);
            using var aside = new SKRoundRect(SKRect.Create(box.Left + x, box.Top + y, box.Width, box.Height), radius);
            using var paint = new SKPaint { IsAntialias = true, Color = colour };
            canvas.Save();
            canvas.ClipRoundRect(shape, antialias: true);
            canvas.ClipRoundRect(aside, SKClipOperation.Difference, antialias: true);
            canvas.DrawRect(box, paint);
            canvas.Restore();
        }
    }

    static SKColor Clear(SKColor colour, float alpha) => colour.WithAlpha((byte)(alpha * 255));
}
