namespace Peekarium;

/// <summary>Cards for other games among those of a list. The host names the list by a tag, and a card by its place; others come from the list of cards.</summary>
/// <param name="first">The number of the first place.</param>
public sealed class HostCards(string tag, int first, Func<ADItem> make)
{
    readonly List<ADItem> cards = [];

    /// <summary>The things of a list with the cards at their places among them.</summary>
    public IReadOnlyList<object> Among(IEnumerable<object> things)
    {
        List<object> all = [.. things];
        foreach (var card in cards.Where(static card => card.Active).OrderBy(static card => card.id)) all.Insert(Math.Clamp(card.id - first, 0, all.Count), card);
        return all;
    }

    public void Clear()
    {
        foreach (var card in cards) card.Active = false;
    }

    /// <summary>Places cards of the list of cards among so many levels.</summary>
    public void Mix(int levels)
    {
        var placed = 0;
        foreach (var (level, ad) in BlockAdManager.I.Among(levels))
        {
            var card = Free();
            card.Active = true;
            card.Bind(first + level + placed++, ad);
        }
    }

    ADItem Free()
    {
        if (cards.Find(static card => !card.Active) is { } free) return free;
        cards.Add(make());
        return cards[^1];
    }

    /// <summary>Whether the message was about this list.</summary>
    public bool Take(Message message)
    {
        if (message.Key == SystemDefine.ADListCode)
        {
            if (Json.Read(message.Text, BridgeJson.Of<MsgAd>()) is not { } list || list.tag != tag) return false;
            Clear();
            foreach (var ad in list.adList ?? []) Put(ad.position, ad);
            return true;
        }
        if (message.Key != SystemDefine.RefreshADCode || Json.Read(message.Text, BridgeJson.Of<MsgAdUpdate>()) is not { } change || change.tag != tag) return false;
        Put(message.State, change.adInfo);
        return true;
    }

    void Put(int position, ADData? ad)
    {
        var card = cards.Find(card => card.Active && card.id == position);
        if (ad is null)
        {
            card?.Active = false;
            return;
        }
        card ??= Free();
        (card.Active, card.typeStr) = (true, tag);
        card.SetInfo(position, ad.name, ad.image);
    }
}
