namespace Peekarium;

/// <summary>The ground of an offer that comes by itself: rays in the dark, the name above, the price below, and an easy no.</summary>
public abstract class OfferStage : UIWindowBase
{
    protected OfferStage(string buy, string sku, string close, string refusal)
    {
        (windowData.windowSite, PageType) = (UIWindowSite.Top, 3);
        Children =
        [
            Ground = new Blocker("BG") { Tint = Label.Ink.Fade(0.92f), Children = [new Rays("rays", Palette.Yellow) { Y = 190 }] },
            Ribbons = new Ribbons("Ribbon_levelUpParticle"),
            Container = new Node("Container")
            {
                Children =
                [
                    Title = new Title("titleText", width: 900) { Anchor = new(0.5f, 0.5f), Y = 720 },
                    Purchase = new PriceButton(buy, sku) { Size = new(620, 176), Y = -500 },
                    Refusal = new KWButton(close) { Size = new(460, 110), Y = -690, Tint = Color.Clear, Children = [new Heading("Text", refusal, 46) { Size = new(460, 80) }] },
                ],
            },
        ];
        Title.Key = Product.Of(sku)!.Title;
        Purchase.Text.FontSize = 72;
    }

    protected Node Container { get; }
    protected Blocker Ground { get; }
    protected Particles Ribbons { get; }
    protected Label Title { get; }
    protected PriceButton Purchase { get; }
    protected KWButton Refusal { get; }
    protected override bool ShownOnce => true;

    /// <summary>The screen darkens, what is offered jumps up, and ribbons fall.</summary>
    protected void Present(Node offer)
    {
        AudioManager.I.PlaySound("open");
        (Ground.Alpha, offer.Scale) = (0, new(0, 0, 1));
        Ground.FadeTo(1, 0.3f);
        offer.ScaleTo(1, 0.6f).Ease(Curves.ElasticityCurve).Then(Ribbons.Play);
    }
}
