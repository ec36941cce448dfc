namespace Peekarium;

/// <summary>On the card of a level that was won with three stars: a present for a film, once a level.</summary>
public sealed class PackageButton : IconButton
{
    LevelItemData? level;

    public PackageButton() : base("package", "gift", Palette.Yellow) => Clicked = Offer;

    public void SetPackageButton(LevelItemData level)
    {
        this.level = level;
        Active = ABTestCell_DecodeLeave3.NeedUsePersistentThreePackage() && level is { m_PackageAcquired: false, m_PassLevel: true, m_StarCount: > 2 };
    }

    void Offer()
    {
        if (level is not { } won) return;
        if (!KelboAgent.HasIncentiveVideo())
        {
            GameUtility.ShowAdsNotReady();
            return;
        }
        var tables = ConfigurationManager.I;
        var (label, mode, passed) = won.m_GroupType is ResourcesUtils.GroupType_FindObj
            ? ("findObj-" + tables.GetAdjustStrByID_FindObj(won.m_LevelID), tables.IsFreeLevel_FinObj(won.m_LevelID) ? 12 : 15, tables.GetMaxLevel_FindObj(onlyUnlock: false))
            : ($"different-{won.m_LevelID}", 13, tables.GetMaxLevel_Different(onlyUnlock: false));
        UICenterMasterManager.I.ShowWindow(WindowID_Package, new PackageContextData($"{mode}-{won.m_LevelID}-{passed}", label, watched => PackageCallback(label, watched), null, 0, ZQ_AREA_ID.Non)
        {
            Taken = () => Take(won),
        });
        Report(label + "-click");
    }

    void Take(LevelItemData won)
    {
        won.m_PackageAcquired = true;
        ConfigurationManager.I.WritePacakgeAcquired(won.m_GroupType, won.m_AssetName);
        // By now the card may show another level.
        if (this.Alive() && level is { } shown) SetPackageButton(shown);
    }

    static void PackageCallback(string label, bool watched)
    {
        if (watched) Report(label + "-video");
    }

    static void Report(string what) => GameUtility.UmengAdjust(SystemDefine.UmengEvent_NewPacakge, "Defualt", what);
}
