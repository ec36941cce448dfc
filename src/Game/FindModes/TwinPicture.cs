namespace Peekarium;

/// <summary>The same picture twice, or nearly: the first shows what is other. Both move as one, and a tap on either finds a difference.</summary>
public sealed class TwinPicture : Node
{
    const float RingSize = 140, Margin = 20;
    static readonly Vector2 picture = new(1008, 685), card = picture + new Vector2(32);

    readonly ZoomPicture[] copies = [new("scroll_mainImg_1", "picture"), new("scroll_mainImg_2", "picture")];
    readonly Card[] cards = new Card[2];
    readonly List<SpriteClip>[] clips = [[], []];
    readonly Surroundings around;

    public TwinPicture() : base("MainContainer")
    {
        Add(Foot);
        around = Add(new Surroundings(copies[0]) { Tint = Color.Clear });
        for (var i = 0; i < copies.Length; i++)
        {
            cards[i] = Add(new Card($"mainImage_{i + 1}", Palette.White, card.X, card.Y)
            {
                Children = [new Diorama("mainImage", picture.X, picture.Y) { Corner = 20, Children = [copies[i]] }],
            });
        }
        copies[0].Twin = copies[1];
        Clear();
    }

    /// <summary>The middle of their lower edge.</summary>
    public readonly Node Foot = new("Foot") { Anchor = new(0.5f, 0) };
    public Node First => cards[0];
    public Sprite? Picture => copies[0].mainImage.Sprite;

    /// <summary>The differences where they are seen, in their order.</summary>
    public IReadOnlyList<SpriteClip> spriteClips_1 => clips[0];

    /// <summary>Two fingers have just moved the pictures: what lifts now was no tap.</summary>
    public bool Pinched => Array.Exists(copies, static copy => copy.Pinched);

    public void Clear()
    {
        foreach (var (copy, found) in copies.Zip(clips))
        {
            found.Clear();
            foreach (var part in copy.Children.Where(part => part != copy.mainImage).Concat(copy.mainImage.Children).ToArray()) part.Destroy();
            copy.Show(null, picture);
        }
    }

    /// <param name="parts">Which of the picture's differences are played, by their places in the list. A difference's id is its place from 1.</param>
    public void Show(Sprite?[] sprites, LevelTextureConfig config, IEnumerable<int> parts)
    {
        Clear();
        var scaling = picture / new Vector2(config.width, config.height);
        foreach (var copy in copies) copy.Show(sprites.MainTexture(), picture);
        foreach (var part in parts)
        {
            var site = config.part[part];
            for (var i = 0; i < copies.Length; i++)
            {
                var clip = copies[i].mainImage.Add(new SpriteClip());
                clip.SetData(part + 1, clips[i].Count + 1, sprites.Named(site.name), new(site.dx, -site.dy), picture, scaling, alphaMode: i > 0);
                clips[i].Add(clip);
            }
        }
    }

    /// <summary>A difference is found: a ring stands round it on both pictures, and neither takes its taps any more.</summary>
    public void Complete(int id)
    {
        for (var i = 0; i < copies.Length; i++)
        {
            if (clips[i].Find(clip => clip.id == id) is not { completed: false } clip) continue;
            clip.Complete();
            var ring = new SuccessedTip();
            copies[i].Add(ring);
            ring.Size = new(Math.Max(RingSize, 1.15f * Math.Max(clip.Width, clip.Height)));
            ring.Show(clip.AnchoredPosition, copies[i].mainImage);
        }
    }

    /// <summary>Takes the room that two bars leave: one picture above the other, or side by side where they are larger so.</summary>
    public void Fit(float below, float above)
    {
        var room = Stage!.Screen - new Vector2(2 * Margin, above + below);
        var (tall, wide) = (new Vector2(card.X, 2 * card.Y + Margin), new Vector2(2 * card.X + Margin, card.Y + Margin));
        var (one, other) = (tall.Into(room), wide.Into(room));
        var beside = other > one;
        (Y, Size, Scale) = ((below - above) / 2, beside ? wide : tall, new(Math.Max(one, other)));
        around.Size = new Vector2(Stage.Screen.X, room.Y) / Scale.X;
        for (var i = 0; i < cards.Length; i++)
            cards[i].AnchoredPosition = (i - 0.5f) * (beside ? new Vector2(card.X + Margin, 0) : new Vector2(0, -card.Y - Margin));
    }

    /// <summary>A difference that isn't found.</summary>
    public SpriteClip? FindOneItem() => spriteClips_1.FirstOrDefault(static clip => !clip.completed);

    /// <summary>Brings a difference into sight on both and keeps it there until <see cref="Free"/>.</summary>
    public void Hold(ItemBase clip, Node mask, Action<ItemBase> then) => copies[0].Hold(clip, mask, then, margin: 100);

    public void Free() => copies[0].Free();
    public void CloseZoom(bool close) => copies[0].Zooms = copies[1].Zooms = !close;

    /// <summary>Both come from twice their size to rest.</summary>
    public Tween EnterAnimation(float seconds) => copies[0].ZoomFrom(2, seconds);

    public void Tutor_Zoom(float duration) => copies[0].Tutor_Zoom(duration);
}
