namespace Peekarium;

/// <summary>Shows one thing that was won at a time, in the light of turning rays. A tap anywhere goes on.</summary>
public abstract class RewardWindow<T> : PopupWindow<T>, IStep where T : BaseWindowContextData
{
    protected const float PicShowTime = 0.3f;
    const float ItemSize = 460, FadeTime = 0.5f;

    readonly Rays light;
    readonly Particles stars;
    Tween? bob;

    protected RewardWindow()
    {
        sortID += 200;
        Greeting = null;
        (Enters, Leaves, SecondsIn, SecondsOut) = (Entrance.Fade, Entrance.Fade, PicShowTime, 0.2f);
        Mask.Clicked = Next;
        Mask.Tint = Label.Ink.Fade(0.92f);
        Add(Container = new Node("Container")
        {
            Children =
            [
                new Node("lightEffect") { Y = 130, Children = [light = new Rays("Lighthole", Palette.Yellow)] },
                stars = new Particles("stars", ParticleRecipe.StarBurst) { Y = 130 },
                Item = new Image("Item") { Size = new(ItemSize), Y = 130 },
                Title = new Title("Title", width: 880) { Anchor = new(0.5f, 0.5f), AnchoredPosition = new(0, 590) },
                NameText = new Heading("Name", fontSize: 64) { Size = new(940, 100), Y = -230 },
                Continue = new Heading("Continue", Strings.M_40, 48) { Size = new(940, 90), Y = -640 },
            ],
        });
        Continue.FadeTo(0.45f, 0.9f).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
    }

    protected Image Item { get; }
    protected Title Title { get; }
    protected Label NameText { get; }
    protected Label Continue { get; }

    protected override bool ShownOnce => true;

    /// <summary>The back key does not skip what was won.</summary>
    public override bool HoldsBack => true;

    // A video may end in the middle of a lesson, whose cover lets no tap through.
    public void Step(float seconds)
    {
        if (Parent!.Children[^1] is TutorialOverlay) ToFront();
    }

    protected abstract void Next();

    /// <summary>The next thing jumps up.</summary>
    protected void Present(Sprite? picture)
    {
        AudioManager.I.PlaySound("unlock");
        Item.Sprite = picture;
        Item.Active = picture is not null;
        if (picture is not null) Item.Size = picture.Size * (ItemSize / Math.Max(picture.Size.X, picture.Size.Y));
        bob?.Kill();
        (Item.Y, Item.Scale, light.Alpha) = (130, new(0, 0, 1), 0);
        stars.Play();
        Item.ScaleTo(1, PicShowTime).Ease(Curves.AcquireItemShowCurves).Then(() =>
        {
            light.FadeTo(1, FadeTime);
            bob = Item.MoveYTo(154, 1.1f).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
        });
    }
}
