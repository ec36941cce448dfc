namespace Peekarium;

/// <summary>How far a level is: a bar with a star at each of its three marks, or all three at its end where they are won at once.</summary>
public sealed class ProcessOverlay : Node
{
    const float firstStarLength = 130, secondStarLength = 100, thirdStarLength = 100, length = firstStarLength + secondStarLength + thirdStarLength;

    readonly ProgressBar bar;
    readonly Image[] threeStars = new Image[3];
    readonly StarRow singleThreeStar;
    int firstQuantity = 1, secondQuantity, thirdQuantity, lit;
    bool isSingleThreeStar;

    public ProcessOverlay(string name) : base(name)
    {
        Size = new(length, 72);
        bar = Add(new ProgressBar("process", length + 10, 40) { Hue = Palette.Yellow });
        for (var i = 0; i < 3; i++)
        {
            var mark = Add(new Image($"star{i + 1}", "star-off") { Size = new(72), Anchor = new(0, 0.5f) });
            mark.AnchoredPosition = new(firstStarLength + i * secondStarLength, 2);
            threeStars[i] = mark.Add(new Image("lit", "star") { Size = new(72), Active = false });
        }
        singleThreeStar = Add(new StarRow("threeStars", size: 66, apart: 1.15f) { Anchor = new(1, 0.5f), X = -66 });
    }

    /// <summary>Takes the number of goals, and how many of them may stay unfound for one, two and three stars.</summary>
    public void Init(int needFoundItemQuantity, int firstRemainQuantity, int secondRemainQuantity, int thirdRemainQuantity)
    {
        firstQuantity = Math.Max(needFoundItemQuantity - firstRemainQuantity, 1);
        secondQuantity = needFoundItemQuantity - secondRemainQuantity;
        thirdQuantity = needFoundItemQuantity - thirdRemainQuantity;
        isSingleThreeStar = firstRemainQuantity == thirdRemainQuantity && firstRemainQuantity == secondRemainQuantity;
        singleThreeStar.Active = isSingleThreeStar;
        foreach (var star in threeStars) star.Parent!.Active = !isSingleThreeStar;
        bar.Value = lit = 0;
        RefreshShowing(0);
    }

    public void RefreshShowing(int foundQuantity)
    {
        var (way, stars) = isSingleThreeStar
            ? (length * Share(foundQuantity, 0, thirdQuantity), foundQuantity >= thirdQuantity ? 3 : 0)
            : Reached(foundQuantity);
        bar.ValueTo(way / length, 0.2f);
        singleThreeStar.Stars = stars;
        for (var i = 0; i < 3; i++)
        {
            threeStars[i].Active = i < stars;
            if (i >= lit && i < stars) Pop(threeStars[i]);
        }
        lit = stars;
    }

    (float Way, int Stars) Reached(int found)
    {
        if (found < firstQuantity) return (firstStarLength * Share(found, 0, firstQuantity), 0);
        if (found < secondQuantity) return (firstStarLength + secondStarLength * Share(found, firstQuantity, secondQuantity), 1);
        if (found < thirdQuantity) return (firstStarLength + secondStarLength + thirdStarLength * Share(found, secondQuantity, thirdQuantity), 2);
        return (length, 3);
    }

    static float Share(int found, int from, int to) => Math.Clamp((found - from) / (float)Math.Max(to - from, 1), 0, 1);

    static void Pop(Image star)
    {
        star.Scale = new(2, 2, 1);
        star.ScaleTo(1, 0.5f).Ease(Curves.ElasticityCurve);
    }
}
