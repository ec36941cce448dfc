/*
 * Holds what museum events must remember from one session to the next: a record per event, keyed
 * by its id as text, and the flags that keep guests, hobos and a star's boost from overlapping.
 * Spans count from lastDT, so SetLastDT restarts them.
 */
namespace Peekarium;

public sealed class MuseumEventSaveData : SavedRecord
{
    public bool eventTutorial;
    public bool richTut;
    public bool thiefTut;
    /// <summary>What events add to all income, in percent.</summary>
    public double EventRate2;
    public double EventRate5;
    public Dictionary<string, MuseumEventData> eventDataPairs = [];
    public int curEventID_3;
    public int curEventID_1;
    public bool hasEvent1;
    public bool hasEvent3;
    public bool hasStarBuff;
}

public sealed class MuseumEventData : SavedRecord
{
    public int eventID;
    public int nextPoolId;
    public string lastDT = "";
    public int state;
    /// <summary>
    /// Seconds from lastDT, read by kind of event: a guest's pause after leaving, a hobo's stay and
    /// then his pause, or the summed time of watched videos.
    /// </summary>
    public int nextTimeCold;
    public bool active;
    public bool isShow;
    public bool readyHide;
    public bool isTutorial;

    SavedMoment last;

    public DateTime GetLastDT() => last.Read(lastDT);
    public void SetLastDT() => lastDT = last.Now();
    public void SetLastDT(DateTime at) => lastDT = PersistentDate.DateTimeToString(at);
}
