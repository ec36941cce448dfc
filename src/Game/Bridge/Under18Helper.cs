namespace Peekarium;

/// <summary>Riddles that minors don't get, and the numbers that the others bear without them. The publisher can change the list.</summary>
public static class Under18Helper
{
    public static List<int> GetDefaultDecodeBannedList() => [14];
    public static List<int> GetDecodeBannedList() => OnlineParaManager.I.bannedList?.decode ?? GetDefaultDecodeBannedList();

    public static bool IsBanned(string assetName, List<int> bannedList) => bannedList.Exists(level => assetName.Head() == $"{level}");

    /// <summary>The level's number for the player; 0 for none.</summary>
    public static int GetShowIndex(string assetName) => OnlineParaManager.I.decodeIndexList.IndexOf(assetName.Head()) + 1;

    public static void SetDecodeIndexList(List<int> bannedList)
    {
        OnlineParaManager.I.InitDecodeIndexList();
        OnlineParaManager.I.SetDecodeIndesList(bannedList);
    }

    public static bool IsSameBannedList(BannedList local, BannedList online) => Same(local.decode, online.decode) && Same(local.marlo, online.marlo);
    static bool Same(List<int> local, List<int> online) => local.Count == online.Count && online.TrueForAll(local.Contains);
}
