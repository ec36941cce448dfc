namespace Peekarium;

/// <summary>Whether there are cards for other games, and which.</summary>
public sealed class BlockAdManager() : Node("BlockAdManager")
{
    /// <summary>A list that begins further down isn't used.</summary>
    const int ForbidOffset = 100;

    bool loading;

    public static BlockAdManager I => Stage.Now.One<BlockAdManager>();

    /// <summary>Null until a list has come.</summary>
    public BlockAds? Ads { get; private set; }

    /// <summary>The switch for all these cards.</summary>
    public bool CanShowAD { get; private set; } = Deployment.Value("CanShowAD") is not "false";

    public void ChangeAdShow(bool canshow)
    {
        DebugSys.Log($"内推广告 已设置广告卡片显示状态为:{canshow}", 1);
        CanShowAD = canshow;
    }

    public void SetChannel(string channelName)
    {
        DebugSys.Log("内推广告 已设置渠道为:" + channelName, 1);
        NativeAd.I.AppChannel = channelName;
    }

    public void StartLoadAds()
    {
        if (loading || Ads is not null) return;
        DebugSys.Log("内推广告 开始下载广告列表", 2);
        Run(LoadAds());
    }

    IEnumerator<Wait> LoadAds()
    {
        loading = true;
        DebugSys.Log("内推广告  1.NativeAd.AppChannel =" + NativeAd.I.AppChannel, 1);
        yield return Wait.For(Run(NativeAd.I.FetchBlockAds(this, found => Ads = found)));
        DebugSys.Log("内推广告  2.NativeAd.AppChannel =" + NativeAd.I.AppChannel, 1);
        loading = false;
        DebugSys.Log(Ads is null ? "内推广告 列表无内容!" : "内推广告 列表下载完成", Ads is null ? 3 : 2);
    }

    /// <summary>Among so many levels: how many of them stand before each card, and the card.</summary>
    public IEnumerable<(int Level, BlockAd Ad)> Among(int levels)
    {
        if (!CanShowAD || Ads is not { Offset: <= ForbidOffset } ads) yield break;
        for (var at = ads.Offset; at < levels && ads.Next() is { } card; at = ads.NextIndex(at + 1)) yield return (at, card);
    }
}
