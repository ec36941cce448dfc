namespace Peekarium;

/// <summary>Brings saves of older versions to the present form, each step once an installation. A new player gets the first props by them.</summary>
public static class TransitionHelper
{
    static ConfigurationManager Tables => ConfigurationManager.I;

    // The flag comes before the work: a step that was cut short is not taken twice.
    public static void Transition()
    {
        TransitionChristmasLevel();
        TransitionProps();
        TransitionAcquirePicture();
        TransitionFirstEnterMuseum();
        TransitionMuseumPet();
    }

    public static void TransitionChristmasLevel()
    {
        if (!Flag.First("Transion_ChristmasLevelFlag")) return;
        if (Tables.GetWebLevelInfo_DecodeForName("47") is { passLevel: true }) AcquirePicHelper.SetDecodeAcquireState("47", AcquireState.Acquired);
    }

    public static void TransitionProps()
    {
        if (!Flag.First("TransferLegacyDataFlag_Prop")) return;
        PropsHelper.ChangeProp_Glass(Tables.props.glassCount, force: true);
        PropsHelper.ChangeProp_Timer(Tables.props.timerCount, force: true);
        PropsHelper.AddProp_MuseumCoin(Tables.museumProfitSaveData.UserProfit, force: true);
    }

    public static void TransitionAcquirePicture()
    {
        if (!Flag.First("TransferAcquirePictureFlag")) return;
        var props = Tables.props;
        foreach (var chapter in Tables.findHideConfig)
            if (chapter.free) Carry(chapter.levels, props.acquiredFreeLevel, props.preAcquire_findhide, AcquirePicHelper.SetFindHideAcquireState, Tables.GetWebLevelInfo_FindHideForName);
        Tables.WriteFindHideinfo();
        foreach (var chapter in Tables.decodeConfig)
        {
            if (!chapter.free) continue;
            Carry(chapter.levels, props.acquired_decode, props.preAcquire_decode, AcquirePicHelper.SetDecodeAcquireState, Tables.GetWebLevelInfo_DecodeForName);
            foreach (var level in chapter.levels)
                if (Tables.GetWebLevelInfo_DecodeForName(level.assetName) is { } info)
                    AcquirePicHelper.SetDecodeAcquireState(level.assetName, info.unlockLevel ? AcquireState.Acquired : AcquireState.NotStart);
        }
        Tables.WriteDecodeInfo();
        AcquirePicHelper.CalculateDecodeAcquiredPicture();
    }

    public static void TransitionFirstEnterMuseum()
    {
        if (Flag.First("TransferFirstEnterMuseumFlag") && Tables.props.unlockMuseum) Flag.Set(UnlockModeUtils.FirstIntoMuseum);
    }

    public static void TransitionMuseumPet()
    {
        if (!Flag.First("TransferMuseumPetFlag1")) return;
        foreach (var prop in PropsHelper.PropConfigs)
            foreach (var pet in Tables.props.petItems)
                if (prop.propType is PropConfig.Pet && prop.petId == pet.petID) PropsHelper.ChangeProp(prop.id, 1);
    }

    // Free pictures were kept in two lists of the profile: those taken and those ready to be taken.
    static void Carry(List<NormalLevelConfig> levels, List<string> acquired, List<string> ready, Action<string, AcquireState> set, Func<string, NormalLevelInfo?> find)
    {
        foreach (var level in levels)
        {
            var taken = acquired.Exists(name => name.EqualsFirst(level.assetName));
            if (taken) set(level.assetName, AcquireState.Acquired);
            if (ready.Exists(name => name.EqualsFirst(level.assetName))) set(level.assetName, AcquireState.TimeComplete);
            // A player whose settings were lost has taken pictures that no list knows.
            if (find(level.assetName) is { } info) info.unlockLevel |= taken;
        }
    }
}
