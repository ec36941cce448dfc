namespace Peekarium;

static partial class Windows
{
    public static void FindModes(WindowTable table)
    {
        table.Add(WindowID_FourthMode, () => new FindHideGameWindow(), static () => new LevelContextData(3, 1, "3_kitchen", restart: false, nextBtnAction: null, modeType: 0));
        table.Add(WindowID_SixthMode, () => new FindObjGameWindow(), static () => new LevelContextData(0, 1, "1_town", restart: false, nextBtnAction: null, modeType: 0));
        table.Add(WindowID_EighthMode, () => new DifferentGameWindow(), static () => new LevelContextData(0, 1, "2_bakery", restart: false, nextBtnAction: null, modeType: 0));
    }
}
