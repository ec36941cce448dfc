using SDL;
using SkiaSharp;

namespace Peekarium.Tests;

/// <summary>Most players have a graphics card. Mesa plays one without a display, when it is asked to: SDL_VIDEO_DRIVER=offscreen LIBGL_ALWAYS_SOFTWARE=1.</summary>
public sealed class GraphicsCardTests
{
    const int Width = 1080, Height = 1920, Cell = 12;

    sealed class CardFactAttribute : FactAttribute
    {
        public CardFactAttribute()
        {
            if (Environment.GetEnvironmentVariable("SDL_VIDEO_DRIVER") != "offscreen") Skip = "There is no card to be tried.";
        }
    }

    [CardFact]
    public unsafe void A_card_draws_what_the_processor_draws()
    {
        using var game = Play.Taught().Wait(2);
        game.Open(WindowID_AcquireItem, game.In(static () => Stage.Now.One<WindowTable>().Example(WindowID_AcquireItem))).Wait(1);
        Assert.True(SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), SDL3.SDL_GetError());
        using var card = CardCanvas.TryOpen("", Width, Height, 0, any: true);
        Assert.True(card is not null, SDL3.SDL_GetError());
        Assert.NotEqual("", card.Display.Card);

        var form = new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var byCard = new SKBitmap(form);
        using var byProcessor = new SKBitmap(form);
        var canvas = card.Begin(Width, Height);
        game.Stage.Draw(canvas);
        canvas.Surface!.ReadPixels(form, byCard.GetPixels(), Width * 4, 0, 0);
        Assert.True(card.End());
        using var recorder = new SKPictureRecorder();
        game.Stage.Draw(recorder.BeginRecording(new SKRect(0, 0, Width, Height)));
        using (var picture = recorder.EndRecording()) Bands.Draw(picture, byProcessor.GetPixels(), Width, Height, Width * 4);

        // Edges differ a little everywhere; what is missing fills whole cells.
        var cells = new float[Width / Cell, Height / Cell];
        ReadOnlySpan<byte> a = byCard.GetPixelSpan(), b = byProcessor.GetPixelSpan();
        for (var i = 0; i < a.Length; i += 4)
        {
            var worst = Math.Max(Math.Abs(a[i] - b[i]), Math.Max(Math.Abs(a[i + 1] - b[i + 1]), Math.Abs(a[i + 2] - b[i + 2])));
            cells[i / 4 % Width / Cell, i / 4 / Width / Cell] += worst / (float)(Cell * Cell);
        }
        Assert.InRange(cells.Cast<float>().Max(), 0, 5);
    }
}
