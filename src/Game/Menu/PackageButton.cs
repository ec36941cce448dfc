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
        var (label, text) = won.m_GroupType is ResourcesUtils.GroupType_FindObj
            ? ("findObj-" + ConfigurationManager.I.GetAdjustStrByID_FindObj(won.m_LevelID), FindObjGameWindow.TextOf(won.m_LevelID))
            : ($"different-{won.m_LevelID}", DifferentGameWindow.TextOf(won.m_LevelID));
        UICenterMasterManager.I.ShowWindow(WindowID_Package, new PackageContextData(text, label, watched => PackageCallback(label, watched), null, 0, ZQ_AREA_ID.Non)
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
