namespace Peekarium;

/// <summary>Stars side by side, some of them earned. The middle one stands a little higher.</summary>
public class StarRow : Node
{
    static readonly string[] chimes = ["star", "star_2", "star_3"];

    readonly Image[] lit;
    int stars;

    public StarRow(string name, int count = 3, float size = 96, float apart = 0.92f) : base(name)
    {
        lit = new Image[count];
        Size = new(count * size * apart, size * 1.16f);
        for (var i = 0; i < count; i++)
        {
            var place = i - (count - 1) / 2f;
            var off = Add(new Image($"{i + 1}", "star-off") { Size = new(size), Rotation = new(0, 0, -place * 7) });
            off.AnchoredPosition = new(place * size * apart, count > 2 && place == 0 ? size * 0.12f : 0);
            lit[i] = off.Add(new Image("star", "star") { Size = new(size), Active = false });
        }
    }

    public int Stars
    {
        get => stars;
        set
        {
            stars = value;
            for (var i = 0; i < lit.Length; i++) lit[i].Active = i < value;
        }
    }

    /// <summary>Earned stars drop into their places one after another, each with a flash and a burst.</summary>
    public IEnumerator<Wait> Earn(int stars, Action<int>? landed = null)
    {
        Stars = 0;
        for (var i = 0; i < Math.Min(stars, lit.Length); i++)
        {
            var star = i;
            Stars = star + 1;
            After(0.2f, () =>
            {
                Land(star);
                landed?.Invoke(star);
            });
            lit[i].Scale = new(2.4f, 2.4f, 1);
            lit[i].Alpha = 0;
            lit[i].FadeTo(1, 0.12f);
            yield return Wait.For(lit[i].ScaleTo(1, 0.35f).Ease(Ease.OutBack));
        }
    }

    void Land(int star)
    {
        var (place, size) = (Children[star], lit[star].Width);
        AudioManager.I.PlaySound(chimes[star % chimes.Length]);
        place.Add(new Flash(size * 1.6f));
        var burst = Add(new BoomAnim());
        burst.Init(1, 9, size);
        burst.Show(place.Position.AsVector2(), burst.Destroy);
    }
}
