namespace Peekarium;

/// <summary>The windows that leave room for an ad of the host's.</summary>
public enum NativeADType { SucessWindow, GoalWindow, DelWindow }

// Ads that the host draws itself.
partial class GameCenterController
{
    public static string NativeADID_1 => Deployment.Value();
    public static string NativeADID_2 => Deployment.Value();

    public void ShowNativeAd(string nativeADID, int huaweiSceneID, float px)
    {
        DebugSys.Log($"显示原生广告id:{nativeADID} 场景编号:{huaweiSceneID} 空白高度:{px}", 3);
        KelboAgent.CallNative(SystemDefine.ShowNativeAD, new NativeADData(nativeADID, $"{px}", huaweiSceneID));
    }

    public void HideNativeAd(string nativeADID)
    {
        DebugSys.Log("隐藏原生广告id:" + nativeADID, 3);
        KelboAgent.CallNative(SystemDefine.HideNativeAD, new StringNativeData(nativeADID));
    }

    /// <summary>Shows the ad of a window if there is a place for one and the publisher's rules allow it now.</summary>
    /// <param name="px">How much of the screen stays free above it.</param>
    public bool ShowTypeNativeAd(NativeADType type, float px)
    {
        var all = OnlineParaManager.I.nativeADparams;
        var (rules, scene) = type switch
        {
            NativeADType.DelWindow => (all.delWindow, 34),
            NativeADType.GoalWindow => (all.goalWindow, 33),
            _ => (all.sucessWindow, 32),
        };
        if (NativeADID_2.Length == 0 || !rules.valid || Stage.Now.Random.Next(1, 101) > rules.probability || !CanShowNativeAD(type.ToString(), rules.cd)) return false;
        ShowNativeAd(NativeADID_2, scene, rules.cover ? px : 0);
        return true;
    }

    /// <summary>True, and noted, when the last time under this key is long enough ago.</summary>
    public bool CanShowNativeAD(string key, int cd)
    {
        if (PersistentDate.GetCurrentTimestamp() < PersistentDate.LoadTimestamp(key) + cd) return false;
        PersistentDate.SaveTimestamp(key);
        return true;
    }

    /// <summary>Where an ad is to stand: its place, the blank height there in pixels, and the number of the scene.</summary>
    public sealed class NativeADData(string? nativeADID, string? px, int huaweiSceneID) : INativeData
    {
        public NativeADData() : this(null, null, 0) { }
        public string? nativeADID = nativeADID;
        public string? px = px;
        public int huaweiSceneID = huaweiSceneID;

        public void Writer(NativeDataWriter writer)
        {
            writer.WriteString(nativeADID);
            writer.WriteString(px);
            writer.Write(huaweiSceneID);
        }

        public void Reader(NativeDataReader reader)
        {
            nativeADID = reader.ReadString();
            px = reader.ReadString();
            huaweiSceneID = reader.ReadInt();
        }
    }
}
