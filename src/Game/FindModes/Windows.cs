namespace Peekarium;

static partial class Windows
{
    public static void FindModes(WindowTable table)
    {
        table.Add(WindowID_FourthMode, () => new FindHideGameWindow(), static () => new LevelContextData(3, 1, "3_kitchen", restart: false, nextBtnAction: null, modeType: 0));
        table.Add(WindowID_SixthMode, () => new FindObjGameWindow(), static () => new LevelContextData(0, 1, "1_town", restart: false, nextBtnAction: null, modeType: 0));
        table.Add(WindowID_EighthMode, () => new DifferentGameWindow(), static () => new LevelContextData(0, 1, "2_bakery", restart: false, nextBtnAction: null, modeType: 0));

        table.Add(WindowID_PVPDifferentMode, () => new UIPVPDifferentModeWindow());
        table.Add(WindowID_PVPLoad, () => new UIPVPLoadWindow(), static () => new LoadContextData(Duel().Count));
        table.Add(WindowID_PVPError, () => new UIPVPErrorWindow(), static () => new PVPErrorContextData(1));
        table.Add(WindowID_PVPErrorFail, () => new UIPVPErrorFailWindow(), static () => new PromotionContextData(7, null));
        table.Add(WindowID_PVPFail, () => new UIPVPFailWindow(), static () => Lost(new CallbackContextData()));
        table.Add(WindowID_PVPWait, () => new UIPVPWaitWindow(), static () => Lost(null!));
        table.Add(WindowID_Promotion, () => new UIPromotionWindow(), static () =>
        {
            PVPAIHelper.SetEliminatedAIPerson(Duel()[^1].id);
            return new PromotionContextData(7, null);
        });
        table.Add(WindowID_PVPSuccess, () => new UIPVPSuccessWindow(), static () =>
        {
            for (var left = Duel(); left.Count > 1;) PVPAIHelper.SetEliminatedAIPerson(left[^1].id);
            return new PVPGameSuccessContextData(3, 0, new(), "51-0-0", "pvpdifferent-0", "");
        });
        table.Add(WindowID_Rank, () => new UIRankWindow());
        table.Add(WindowID_RankGift, () => new UIRankGiftWindow(), static () => new CallbackContextData());
    }

    // A round that has just ended.
    static List<AIPerson> Duel()
    {
        PVPAIHelper.CreateNewAIPersons(3);
        foreach (var person in PVPAIHelper.activedAIPersons) person.foundItemCount = 7 - person.id;
        PVPAIHelper.AddScore(0);
        return PVPAIHelper.activedAIPersons;
    }

    static CallbackContextData Lost(CallbackContextData actions)
    {
        PVPFailHelper.SaveFailTime();
        return actions;
    }
}
