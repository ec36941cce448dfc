namespace Peekarium;

/// <summary>Cards for other games among those of a list. The host names the list by a tag, and a card by its place; others come from the list of cards.</summary>
/// <param name="place">Puts a card where its number says.</param>
public sealed class HostCards(string tag, Func<ADItem> make, Action<ADItem> place)
{
    readonly List<ADItem> cards = [];

    public IEnumerable<ADItem> Shown => cards.Where(static card => card.Active);

    public void Clear()
    {
        foreach (var card in cards) card.Active = false;
    }

    /// <summary>Places cards of the list of cards among so many levels. True when there are any.</summary>
    /// <param name="first">The number of the first place.</param>
    public bool Mix(int levels, int first)
    {
        var placed = 0;
        foreach (var (level, ad) in BlockAdManager.I.Among(levels))
        {
            var card = Free();
            card.Active = true;
            card.Bind(first + level + placed++, ad);
            place(card);
        }
        return placed > 0;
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
            if (Json.Read(message.Text, BridgeJson.Plain.MsgAd) is not { } list || list.tag != tag) return false;
            Clear();
            foreach (var ad in list.adList ?? []) Put(ad.position, ad);
            return true;
        }
        if (message.Key != SystemDefine.RefreshADCode || Json.Read(message.Text, BridgeJson.Plain.MsgAdUpdate) is not { } change || change.tag != tag) return false;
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
        place(card);
    }
}
