namespace Peekarium;

static partial class Windows
{
    public static void Museum(WindowTable table)
    {
        var saves = static () => ConfigurationManager.I;
        table.Add(WindowID_MuseumTip, () => new UIMuseumTipWindow());
        table.Add(WindowID_MuseumLoadWindow, () => new UIMuseumLoadWindow());
        table.Add(WindowID_UnlockTable, () => new UIUnlockTableWindow(), () => new UnlockTableContextData(1, static _ => { }, saves().webMuseumTableUnlockConfig[0]));
        table.Add(WindowID_UnlockFloor, () => new UIUnlockFloorWindow(), () => new UnlockFloorContextData(static _ => { }, saves().webMuseumConfig[1]));
        table.Add(WindowID_MuseumReduceTimeWindow, () => new UIMuseumReduceTimeWindow(), static () =>
        {
            FloorUnlockHelper.SetTargetTime(4000);
            return new MuseumReduceTimeContextData(2);
        });
        table.Add(WindowID_MuseumOfflineProfitInfo, () => new UIMuseumOfflineProfitWindow(), static () => new OfflineProfitContextData { timeSpan = new(8, 25, 7), value = new(12400) });
        table.Add(WindowID_PaintingTransferWindow, () => new UIPaintingTransferWindow(), static () => new PaintingTransferContextData(null, 1));
        table.Add(WindowID_PaintingRemoveWindow, () => new UIPaintingRemoveWindow(), static () => new PaintingTransferContextData(null, 0));
        table.Add(WindowID_MuseumThingGroupWindow, () => new UIMuseumThingGroupWindow());
        table.Add(WindowID_MuseumGroupTipWindow, () => new UIMuseumGroupTipWindow(), () => new MuseumTipGroupContextData([.. saves().webMuseumThingsGroupConfig.Select(static tab => new TipGroupInfo(tab.id, tab.infos[0]))]));
        table.Add(WindowID_MuseumMapDetailsWindow, () => new UIMuseumMapDetailsWindow(), () => new MuseumMapDetailsContextData(1, [.. saves().webMuseumThingsInfos.infos.Take(4)], null));
        table.Add(WindowID_MuseumAvatarBook, () => new UIMuseumAvatarBookWindow());
        table.Add(WindowID_MuseumAvatarInfo, () => new UIMuseumAvatarInfoWindow(), static () => new AvatarInfoContextData([.. AvatarSection.Everybody], 0, null));
        table.Add(WindowID_MuseumAvatarEnlist, () => new UIMuseumAvatarEnlistWindow(), static () => new AvatarEnlistContextData(AvatarSection.Everybody.First(), 1, null));
        table.Add(WindowID_MuseumFloorSupervisorWindow, () => new UIFloorSupervisorWindow(), static () => new MuseumFloorSupervisorContextData(1, 0));
        table.Add(WindowID_Avatar2Window, () => new UIAvatar2WIndow());
        table.Add(WindowID_MuseumTaskWindow, () => new UIMuseumTaskWindow());
        table.Add(WindowID_MuseumTaskRewardWindow, () => new UIMuseumTaskRewardWindow(), () => new MuseumTaskRewardWindowContextData(saves().museumTaskConfig[0], -1));
        MuseumEvents(table);
        table.Add(WindowID_MuseumGotoDecodeWindow, () => new UIMuseumGotoDecodeWindow(), static () => new PaintingTransferContextData(null, 1));
        Pets(table);
    }

    static void Pets(WindowTable table)
    {
        var saves = static () => ConfigurationManager.I;
        table.Add(WindowID_PetWindow, () => new UIPetWindow());
        table.Add(WindowID_PetFreeWindow, () => new UIPetFreeWindow(), static () => new PetFreeContextData(new() { index = 1, petID = 3 }, null));
        table.Add(WindowID_PetGashaponWindow, () => new UIPetGashaponWindow());
        table.Add(WindowID_AcquirePetWindow, () => new UIAcquirePetWindow(), static () => new PetContextData(9));
        table.Add(WindowID_PetMoodGetGoldWindow, () => new UIPetMoodGetGoldWindow(), static () => new MuseumPetMoodGetGoldWindowContextData(3, new(12400)));
        if (!ABTest_022.ContainNewPet()) return;
        table.Add(WindowID_Pet2Window, () => new UIPet2Window());
        table.Add(WindowID_Pet2DetailWindow, () => new UIPet2DetailWindow(), static () => new Pet2DetailContextData(1));
        table.Add(WindowID_Pet2LevelUpWindow, () => new UIPet2LevelUpWindow(), static () => new Pet2LevelUpContextData(1, 2));
        table.Add(WindowID_Pet2AcquireFoodWindow, () => new UIPet2AcquireFoodWindow(), () => new Pet2AcquireFoodContextData([.. saves().pet2_FoodConfigs.Take(10).Select(static food => food.id)]));
    }
}
