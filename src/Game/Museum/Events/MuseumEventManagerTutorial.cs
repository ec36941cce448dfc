namespace Peekarium;

// The first guest is explained, as soon as there are two tables to show him.
partial class MuseumEventManager
{
    const int TutrailTableID = 102;

    static bool HasTwoTables => Saves.webMuseumFloorInfos.infos is [var first, ..] && Saves.GetSeat(first.id, TutrailTableID) is { unlock: true };
    static bool StaffFirst => !ABTest_022.ContainNewAvatar() && !SystemDefine.CompletedMuseumTutorial(MuseumLesson.Supervisor);

    /// <summary>Whether guests are explained now, or staff before them.</summary>
    public bool CheckEventTutorail() => Save.eventTutorial && HasTwoTables && (StaffFirst ? Museum.CheckTutorials(false) : MuseumEventStartTutorial());

    /// <summary>Begins when nothing lies over the museum; until then each frame asks.</summary>
    public bool MuseumEventStartTutorial()
    {
        if (!Save.eventTutorial || !Museum.ActiveInTree || GameCenterController.I.HasTutorialWindow || !UICenterMasterManager.I.IsAlone(WindowID_Menu)) return false;
        // On the disk it is still to come: until he has met her, for whoever ends the program.
        ReSetLastEvent1DT();
        Save.eventTutorial = false;
        GameCenterController.I.GetMuseumTutorialWindow().ShowWindow(new TutorialContextData(MuseumLesson.Guests, null, true));
        return true;
    }

    /// <summary>The player has gone before he met her.</summary>
    public static void ExplainLater()
    {
        Save.eventTutorial = true;
        Write();
    }
}
