/*
 * Keeps one PVPDifferentPersonItem for each person in PVPAIHelper.activedAIPersons and passes the
 * calls of the duel on to them. Init builds the items anew; RefreshItems drops the eliminated one
 * between rounds and starts the next round for the rest.
 */
namespace Peekarium;

/// <summary>Whoever is still in the duel, side by side: the player first.</summary>
public sealed class PersonItems(string name) : Node(name)
{
    /// <summary>
    /// The X of each item, by how many there are: two stand at -125 and 125. The table ends at
    /// four.
    /// </summary>
    static readonly float[][] places = [[], [0], [-125, 125], [-250, 0, 250], [-375, -125, 125, 375]];

    readonly List<PVPDifferentPersonItem> items = [];

    /// <summary>An opponent has found everything.</summary>
    public required Action Finished { get; init; }

    public void Init()
    {
        foreach (var item in items) item.Destroy();
        items.Clear();
        foreach (var person in PVPAIHelper.activedAIPersons) items.Add(Add(new PVPDifferentPersonItem(person) { Finished = Finished }));
        ResetPosition();
    }

    void ResetPosition()
    {
        for (var i = 0; i < items.Count; i++) items[i].X = places[items.Count][i];
    }

    public void SetNeedFindItemCount(int count) => items.ForEach(item => item.needFindItemCount = count);
    public void AddPlayerFoundItemCount() => items.Find(static item => item.isPlayer)?.AddFoundItemCount();
    public void CheckFollowLogic() => items.ForEach(static item => item.CheckFollowLogic());
    public void Stop() => items.ForEach(static item => item.Stop());

    /// <summary>Without whoever had to go, into the next round.</summary>
    public void RefreshItems()
    {
        // FindAll gives a list of its own, so items can shrink in the loop. With nobody eliminated
        // the id is null and matches no item.
        foreach (var item in items.FindAll(static item => item.aiID == PVPAIHelper.eliminatedAIPerson?.id))
        {
            items.Remove(item);
            item.Destroy();
        }
        ResetPosition();
        items.ForEach(static item => item.NextRound());
    }
}
