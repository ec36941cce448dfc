using Peekarium.Engine;

namespace Peekarium.Desktop;

/// <summary>Stands in for a rewarded video: a short film about a hedgehog that looks for its magnifier. Who leaves before the end gets no reward.</summary>
sealed class VideoPage : Image
{
    protected override bool Solid => true;

    const float Seconds = 7, Ground = -330;

    readonly Action<bool> ended;
    readonly Image hedgehog, glass;
    readonly StarRow stars;
    readonly ProgressBar left;

    /// <param name="ended">Told once whether the film was seen to its end.</param>
    public VideoPage(Action<bool> ended) : base("VideoPage")
    {
        this.ended = ended;
        Surface = new MeadowSurface();
        Stretch();
        Children =
        [
            stars = new StarRow("stars", size: 150) { Y = 330, Stars = 3, Alpha = 0, Scale = new(0.2f, 0.2f, 1) },
            glass = new Image("glass", "Sprites/Atlas/PropDisplayAtlas/magnifier") { Size = new(240), AnchoredPosition = new(250, Ground - 130), Scale = new(0.5f, 0.5f, 1) },
            new Image("bush") { Surface = new BushSurface(), Size = new(400, 230), AnchoredPosition = new(250, Ground - 120) },
            hedgehog = new Image("hedgehog", "Sprites/Atlas/PropDisplayAtlas/pet_hedgehog") { Size = new(380), AnchoredPosition = new(-900, Ground) },
            left = new ProgressBar("left", 700) { Anchor = new(0.5f, 1), AnchoredPosition = new(-40, -90) },
            new Pill("caption", 860, 96)
            {
                Anchor = new(0.5f, 0), AnchoredPosition = new(0, 130),
                Children = [new Heading("Text", fontSize: 44) { Text = HostTexts.Now.Video, Size = new(800, 80) }],
            },
            new CloseButton { AnchoredPosition = new(-80, -90), Clicked = () => End(false) },
        ];
    }

    protected override void OnCreate() => On<KeyPressed>(pressed =>
    {
        if (pressed.Key == Key.Back) End(false);
    });

    protected override void OnEnable()
    {
        left.ValueTo(1, Seconds).Ease(Ease.Linear).Then(() => End(true));
        Run(Film());
    }

    void End(bool seen)
    {
        if (Destroyed) return;
        Destroy();
        ended(seen);
    }

    IEnumerator<Wait> Film()
    {
        hedgehog.RotateTo(6, 0.18f).Loop(12, Loop.BackAndForth);
        yield return Wait.For(hedgehog.MoveXTo(-190, 2.2f).Ease(Ease.OutSine));
        for (var look = 0; look < 4; look++)
        {
            hedgehog.Scale = new(look % 2 == 0 ? -1 : 1, 1, 1);
            yield return Wait.Seconds(0.35f);
        }
        glass.ScaleTo(1, 0.4f);
        yield return Wait.For(glass.MoveYTo(Ground + 130, 0.6f).Ease(Ease.OutBack));
        stars.FadeTo(1, 0.2f);
        stars.ScaleTo(1, 0.6f).Ease(Ease.OutBack);
        hedgehog.MoveYTo(Ground + 150, 0.26f).Ease(Ease.OutQuad).Loop(8, Loop.BackAndForth);
    }
}
