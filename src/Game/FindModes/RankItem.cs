namespace Peekarium;

/// <summary>A place of the leaderboard. The rows of the first three keep their places in the list, but what they show stands on the steps.</summary>
public sealed class RankItem : Node
{
    /// <summary>How high the steps are, and where they stand in the list.</summary>
    public const float Steps = 262, Foot = -570;

    readonly RankRow row;
    readonly PodiumPlace stand;

    public RankItem() : base("RankItem") => Children = [row = new RankRow("row"), stand = new PodiumPlace("stand")];

    public void SetInfo(RankInfo rankInfo, int rankIndex)
    {
        (row.Active, stand.Active) = (rankIndex > 3, rankIndex <= 3);
        Y = -UIRankWindow.CellHeight / 2 - (rankIndex - 1) * UIRankWindow.Pitch;
        if (row.Active)
        {
            row.Show(rankIndex, rankInfo);
            row.Hue = rankInfo.groupID == 0 ? Palette.Yellow : Palette.Cream;
            return;
        }
        var (x, step) = rankIndex switch { 1 => (0, Steps), 2 => (-282, Steps * 0.78f), _ => (282, Steps * 0.63f) };
        stand.AnchoredPosition = new(x, Foot + step - Y);
        stand.Show(rankIndex, rankInfo.headIndex, rankInfo.name, rankInfo.score);
    }
}
