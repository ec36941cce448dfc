/*
 * Leaves a level by restart or by the next one, and reports milestones for the level passed. Both
 * exits hide the level's ad before anything else changes. The two reports choose their tokens by
 * the level's show index, each from a table of its own, and send nothing for an index that isn't
 * listed.
 */
namespace Peekarium;

// On to the next level, or back to the start of this one.
partial class UISeventhModeWindow
{
    protected override void RealRestartLevel()
    {
        HideLevelAD();
        base.RealRestartLevel();
    }

    protected override void RealEnterNextLevel()
    {
        HideLevelAD();
        limitTimeAD.Hide();
        // Needs a level that LoadLevel has taken up, since that is where listed is set.
        listed!.OpenNext(this);
    }

    /// <summary>The milestones that the first passing of a level reports.</summary>
    void SendPassCodes()
    {
        // An index outside the table gives null: 10 sends a token, 11 doesn't.
        var code = Under18Helper.GetShowIndex(m_LevelData!.assetName) switch
        {
            1 => SystemDefine.Adjust_Decode_1,
            5 => SystemDefine.Adjust_Decode_5,
            10 => SystemDefine.Adjust_Decode_10,
            13 => SystemDefine.Adjust_Decode_13,
            15 => SystemDefine.Adjust_Decode_15,
            20 => SystemDefine.Adjust_Decode_20,
            _ => null,
        };
        if (code is not null) AdjustHelper.SendToken(code);
        // Independent of the code above, so one level can send both. An empty table gives null,
        // which equals no level's id.
        if (ConfigurationManager.I.decodeConfig.LastOrDefault()?.levels.LastOrDefault()?.levelID == m_LevelData.levelID)
            AdjustHelper.SendToken(SystemDefine.Adjust_Decode_Final);
    }

    void CheckAdjustCode()
    {
        // One row holds up to four reports, and null means none. Only 10 and 15 have the two that
        // depend on the videos watched; the default row is null throughout.
        var (token, milestone, eight, ten) = Under18Helper.GetShowIndex(m_LevelData!.assetName) switch
        {
            1 => (SystemDefine.adjust_decode1, FirebaseTapper.Decode_1, null, null),
            5 => (SystemDefine.adjust_decode5, FirebaseTapper.Decode_5, null, null),
            8 => (SystemDefine.adjust_decode_8, null, null, null),
            10 => (SystemDefine.adjust_decode10, FirebaseTapper.Decode_10, SystemDefine.adjust_Decode10Video8, SystemDefine.adjust_Decode10Video10),
            13 => (SystemDefine.adjust_decode13, null, null, null),
            14 => (SystemDefine.adjust_decode_14, null, null, null),
            15 => (SystemDefine.adjust_decode15, FirebaseTapper.Decode_15, SystemDefine.adjust_Decode15Video8, SystemDefine.adjust_Decode15Video10),
            23 => (SystemDefine.adjust_decode23, null, null, null),
            25 => (SystemDefine.adjust_decode25, null, null, null),
            _ => default((string?, string?, string?, string?)),
        };
        if (token is not null) Send(token);
        if (milestone is not null) FirebaseTapper.FirebaseReport(milestone);
        var videos = PlayerDataHelper.GetVideoTotalCount();
        // The count is tested before the flag, so the flag's key isn't touched too early. At index
        // 10, 9 videos can send only the lower token, while 10 can send both.
        if (ten is not null && videos >= 10 && Flag.First(SystemDefine.DecodeVideoCountSaveKey + ten)) Send(ten);
        if (eight is not null && videos >= 8 && Flag.First(SystemDefine.DecodeVideoCountSaveKey + eight)) Send(eight);

        static void Send(string token)
        {
            AdjustHelper.SendToken(token);
            DebugSys.Log("Adjust打点:" + token, 2);
        }
    }
}
