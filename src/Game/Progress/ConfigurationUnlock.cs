namespace Peekarium;

// Which levels are open.
partial class ConfigurationManager
{
    public void CheckUnlockNextLevel_Decode(bool autoSave) { }
    public void CheckUnlockNextLevel_FixGame(bool autoSave) { }
    public void CheckUnlockNextLevel_Halloween(bool autoSave) { }
    public void CheckUnlockNextLevel_Christmas(bool autoSave) { }
    public void CheckUnlockNextLevel_FindObj(bool autoSave) { }
    public void CheckUnlockNextLevel_Different(bool autoSave) { }
    public void CheckUnlockNextLevel_FindHide(bool autoSave) { }
    public void CheckFindHideChapterUnlock() { }
    public void UnlockLevel_FindHide(string assetName) { }
    public void UnlockLevel_FindObj(string assetName) { }
    public void UnlockLevel_Different(string assetName) { }
    public void UnlockLevel_Decode(string assetName, bool autoSave) { }
    public void UnlockLevel_FixGame(string assetName, bool autoSave) { }
    public void UnlockLevel_Festival(string assetName, bool autoSave) { }
    public void UnlockLevel_LimitTime(string assetName) { }
    public int UnlockAllLevel_LimitTime() => -1;
    public void UnlockAllADLevelInfo() { }
}
