namespace Peekarium;

/// <summary>Something to look for, in the bar below a picture. Found, it stands on green with a tick.</summary>
public class ShowingItem : GoalCard
{
    public ShowingItem(string name, int id, Sprite? picture, bool found = false) : base(name)
    {
        (this.id, completed) = (id, false);
        Surface = new CoinSurface(Palette.White);
        Zoom(picture);
        if (found) Complete();
    }

    /// <summary>A magnifier is offered for it.</summary>
    public bool Chosen
    {
        set
        {
            if (!completed) Surface = new CoinSurface(value ? Palette.Yellow : Palette.White);
        }
    }

    public override void Complete()
    {
        if (completed) return;
        (completed, Surface, clip.Alpha) = (true, new CoinSurface(Palette.Green), 0.55f);
        Add(new DoneMark("done") { AnchoredPosition = new(60, -60) });
    }
}

/// <summary>Something that hides in a picture: how it looks, where its middle is, and how large it is.</summary>
public readonly record struct Hidden(Sprite Picture, Vector2 Place, float Size)
{
    /// <summary>The moment in which it is found: it stands before all others, with a ring behind it.</summary>
    public void Ring(Node scene)
    {
        var clip = scene.Add(new ItemBase("SpriteClip") { Sprite = Picture, Size = new(Size), AnchoredPosition = Place });
        scene.Add(new FindItem()).Show(clip, findColor: true, delay: 0, onComplete: null, parent: null);
    }
}
