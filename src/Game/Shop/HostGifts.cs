namespace Peekarium;

/// <summary>What the host gives away: for a redeem code, or of its own accord.</summary>
static class HostGifts
{
    readonly record struct Gift(int Prop, int Count, string? Digits);

    /// <summary>All at once, with a report for each kind.</summary>
    public static void Grant(string text)
    {
        var gifts = Read(text);
        if (gifts.Count == 0) return;
        // A code gives whole props only.
        (Prop Prop, int Count)[] props = [.. from prop in Prop.All
            where PropsHelper.GetPropConfig(prop.Id) is { isPiece: false } select (prop, gifts.Where(gift => gift.Prop == prop.Id).Sum(static gift => gift.Count))];
        BigNum? coins = gifts.LastOrDefault(static gift => gift.Prop is PropsHelper.PropID_MuseumCoin) is { Digits: { } digits } ? new(digits) : null;
        PropsHelper.AcquireProp(props.Select(static gift => (gift.Prop.Id, gift.Count)), coins);

        const string Key = AdjustHelper.Prop_DepthReport_Key_17;
        if (coins is { TempValue: > 0 }) AdjustHelper.SendPropsDepthReport(1, "3", $"{coins}", $"{PropsHelper.GetProp_MuseumCoin()}", Key, "1", 0);
        foreach (var (prop, count) in props)
            if (count > 0 && prop.Change is not null) PropsHelper.ReportGain(prop.Id, count, Key, "1");
    }

    /// <summary>In a window that hands them over.</summary>
    public static void Present(string text)
    {
        var gifts = Read(text);
        if (gifts.Count == 0) return;
        var context = new GiftWindowContextData();
        foreach (var gift in gifts) context.AddItems(gift.Prop, gift.Count);
        UICenterMasterManager.I.ShowWindow(WindowID_GiftWindow, context, unasked: true);
    }

    // An entry whose prop or count is no number is left out.
    static List<Gift> Read(string text)
    {
        const string Complaint = "未转换为对应数据体";
        if (text.Length == 0 || !BridgeJson.TryRead<List<GiftItem>>(text, Complaint, out var items)) return [];
        if (items is not { Count: > 0 }) Stage.Now.Log(LogKind.Error, Complaint);
        List<Gift> gifts = [];
        foreach (var item in items ?? [])
        {
            if (item is not { num: { Length: > 0 } num } || !int.TryParse(item.id, out var prop)) continue;
            // Museum coins outgrow an int.
            var known = int.TryParse(num, out var count);
            if (known || (prop is PropsHelper.PropID_MuseumCoin && num.All(char.IsAsciiDigit))) gifts.Add(new(prop, known ? count : int.MaxValue, num));
        }
        return gifts;
    }
}
