namespace Peekarium;

/// <summary>How far a level is: a bar with a star at each of its three marks, or three stars at its end where all three are won at once.</summary>
public sealed class ProcessOverlay : Node
{
    const float firstStarLength = 130, secondStarLength = 100, thirdStarLength = 100;

    int firstQuantity, secondQuantity, thirdQuantity;
    bool isSingleThreeStar;

    public ProcessOverlay(string name) : base(name) => Size = new(firstStarLength + secondStarLength + thirdStarLength, 60);

    /// <summary>Takes the number of goals, and how many of them may stay unfound for one, two and three stars.</summary>
    public void Init(int needFoundItemQuantity, int firstRemainQuantity, int secondRemainQuantity, int thirdRemainQuantity)
    {
        firstQuantity = Math.Max(needFoundItemQuantity - firstRemainQuantity, 1);
        secondQuantity = needFoundItemQuantity - secondRemainQuantity;
        thirdQuantity = needFoundItemQuantity - thirdRemainQuantity;
        isSingleThreeStar = firstRemainQuantity == thirdRemainQuantity && firstRemainQuantity == secondRemainQuantity;
        RefreshShowing(0);
    }

    public void RefreshShowing(int foundQuantity) { }
}
