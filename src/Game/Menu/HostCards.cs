namespace Peekarium;

/// <summary>Cards of the host's among those of a list. The host names the list by a tag, and a card by its place.</summary>
/// <param name="place">Puts a card where its number says.</param>
public sealed class HostCards(string tag, Func<ADItem> make, Action<ADItem> place)
{
    readonly List<ADItem> cards = [];

    public IEnumerable<ADItem> Shown => cards.Where(static card => card.Active);

    public void Clear()
    {
        foreach (var card in cards) card.Active = false;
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
        var card = cards.Find(card => card.Active && card.id == position) ?? cards.Find(static card => !card.Active);
        if (card is null && ad is null) return;
        if (card is null) cards.Add(card = make());
        card.Active = ad is not null;
        if (ad is null) return;
        card.typeStr = tag;
        card.SetInfo(position, ad.name, ad.image);
        place(card);
    }
}
