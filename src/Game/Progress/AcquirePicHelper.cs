/*
 * Keeps for two modes, decode and find-hide, a saved state per free picture and one saved start
 * time per mode. The static methods only pass calls on to two Pictures objects that differ in keys
 * and in two switches. Calculate drives the cycle: Look gathers what is running and ready, an
 * overdue picture becomes ready, and StartNext picks its successor. Time moves nothing by itself,
 * so states are as old as the last call that updated them.
 */
namespace Peekarium;

/// <summary>A picture of a free chapter: untouched, the one whose timer runs, ready to be taken, taken.</summary>
public enum AcquireState { NotStart, InTiming, TimeComplete, Acquired }

/// <summary>Hands out the pictures of free chapters one by one: each takes five hours, and at most two wait to be taken.</summary>
public static class AcquirePicHelper
{
    /// <summary>
    /// Five hours in seconds, the unit of the saved timestamps it is added to.
    /// </summary>
    public const int AcquirePictureTime = 18000;
    public const int MaxCompletePictureQuantity_Decode = 2;
    public const int MaxCompletePictureQuantity_FindHide = 2;
    /// <summary>
    /// The four strings below are keys of saved progress; changing one makes the game lose track of
    /// states or start times already stored under it.
    /// </summary>
    public const string DecodeLevelAcquireStateHeadFlag = "DecodeLevelAcquireStateHeadFlag_";
    public const string FindHideLevelAcquireStateHeadFlag = "FindHideLevelAcquireStateHeadFlag_";
    public const string LastDateTime_Decode = "acquiredatetime_decode";
    public const string LastDateTime_FindHide = "lastAcquireTime";

    /// <summary>
    /// The chapters come from a delegate that asks ConfigurationManager.I anew at each use, so
    /// tables that are read again later are picked up by this static object.
    /// </summary>
    static readonly Pictures decode = new(DecodeLevelAcquireStateHeadFlag, LastDateTime_Decode, MaxCompletePictureQuantity_Decode)
    {
        Chapters = static () => ConfigurationManager.I.DecodeProgress(),
        AfterNormalLevels = true,
    };

    static readonly Pictures findHide = new(FindHideLevelAcquireStateHeadFlag, LastDateTime_FindHide, MaxCompletePictureQuantity_FindHide)
    {
        Chapters = static () => ConfigurationManager.I.FindHideProgress(),
        ChapterByChapter = true,
    };

    /// <summary>
    /// Reads the state as saved, without checking the clock; Calculate has to run first where an
    /// overdue picture should count as ready.
    /// </summary>
    public static AcquireState GetDecodeAcquireState(string assetName) => decode.Get(assetName);
    public static AcquireState GetFindHideAcquireState(string assetName) => findHide.Get(assetName);
    public static void SetDecodeAcquireState(string assetName, AcquireState state) => decode.Set(assetName, state);
    public static void SetFindHideAcquireState(string assetName, AcquireState state) => findHide.Set(assetName, state);

    // The player has taken a ready picture; its level is open already.
    public static void AcquireDecodeLevel(string assetName) => decode.Take(assetName);
    public static void AcquireFindHideLevel(string assetName) => findHide.Take(assetName);

    // Brings states and timers up to date.
    public static void CalculateDecodeAcquiredPicture() => decode.Calculate();
    public static void CalculateFindHideAcquiredPicture() => findHide.Calculate();

    /// <summary>
    /// Does not touch the start time, so a caller that wants a full five hours saves it as well.
    /// </summary>
    public static void SetNextDecodePictureToInTimingState() => decode.StartNext();
    public static void SetNextFindHidePictureToInTimingState() => findHide.StartNext();
    public static void SetInTimeDecodeLevelToComplete() => decode.Complete();
    public static void SetInTimeFindHideLevelToComplete() => findHide.Complete();

    // A rewarded video ends the running timer.
    public static void EarlyAcquireDecodeLevel() => decode.CompleteEarly();
    public static void EarlyAcquireFindHideLevel() => findHide.CompleteEarly();

    // In seconds; below 0 once overdue.
    public static long GetRemainTime_Decode() => decode.Remaining;
    public static long GetRemainTime_FindHide() => findHide.Remaining;

    public static long GetLastDateTime_Decode() => decode.Started;
    public static long GetLastDateTime_FindHide() => findHide.Started;
    public static void SaveLastDateTime_Decode() => PersistentDate.SaveTimestamp(LastDateTime_Decode);
    public static void SaveLastDateTime_FindHide() => PersistentDate.SaveTimestamp(LastDateTime_FindHide);
    public static void SaveLastDateTime_Decode(long target) => PersistentDate.SaveTimestamp(LastDateTime_Decode, target);
    public static void SaveLastDateTime_FindHide(long target) => PersistentDate.SaveTimestamp(LastDateTime_FindHide, target);

    /// <summary>
    /// Looks at free chapters only, and at saved states as they stand.
    /// </summary>
    public static bool HasTargetAcquireStateDecodeLevel(AcquireState targetState) => decode.Has(targetState);
    public static bool HasTargetAcquireStateFindHideLevel(AcquireState targetState) => findHide.Has(targetState);

    /// <summary>The free pictures of one mode.</summary>
    sealed class Pictures(string stateKey, string timeKey, int mostReady)
    {
        public required Func<IEnumerable<(bool Free, IEnumerable<NormalLevelInfo> Levels)>> Chapters { get; init; }

        /// <summary>The first timer waits until the player has passed the normal levels.</summary>
        public bool AfterNormalLevels { get; init; }

        /// <summary>What is ready in a later chapter does not keep an earlier one waiting.</summary>
        public bool ChapterByChapter { get; init; }

        /// <summary>
        /// Reading can write: a start of 0 or one in the future is replaced by the present time and
        /// saved, so the wait begins anew from that read.
        /// </summary>
        public long Started
        {
            get
            {
                // A clock that was ahead may have left a beginning that is still to come.
                var (start, now) = (PersistentDate.LoadTimestamp(timeKey), PersistentDate.GetCurrentTimestamp());
                if (start is not 0 && start <= now) return start;
                PersistentDate.SaveTimestamp(timeKey, now);
                return now;
            }
        }

        /// <summary>
        /// As Started is not later than now, the wait is at most 18000. Started 20000 seconds ago,
        /// it gives -2000.
        /// </summary>
        public long Remaining => Started + AcquirePictureTime - PersistentDate.GetCurrentTimestamp();

        IEnumerable<NormalLevelInfo> Free => Chapters().Where(static chapter => chapter.Free).SelectMany(static chapter => chapter.Levels);

        /// <summary>
        /// The state is saved as its number, so the order of the AcquireState members must stay, or
        /// old saves change their meaning. Get and Set must build the key alike.
        /// </summary>
        public AcquireState Get(string name) => (AcquireState)Store.GetInt(stateKey + name.Head());
        public void Set(string name, AcquireState state) => Store.SetInt(stateKey + name.Head(), (int)state);
        public bool Has(AcquireState state) => Free.Any(level => Get(level.levelName) == state);

        public void Take(string name)
        {
            // The state has to change before Calculate counts. With two ready and none running,
            // taking one leaves one ready, so a new timer starts; a timer that still has time left
            // goes on undisturbed.
            Set(name, AcquireState.Acquired);
            Calculate();
        }

        public void Complete()
        {
            foreach (var level in Free)
                if (Get(level.levelName) is AcquireState.InTiming) Set(level.levelName, AcquireState.TimeComplete);
        }

        public void CompleteEarly()
        {
            // Completing comes first, so that StartNext counts this picture too: with one ready
            // before, there are now two and no further timer starts.
            Complete();
            PersistentDate.SaveTimestamp(timeKey);
            StartNext();
        }

        public void Calculate()
        {
            // After a long absence one picture after another gets ready.
            while (true)
            {
                // Looks again in each round, because the round before changed the states. A round
                // that goes on turns a running picture into a ready one, so the limit on ready
                // pictures ends the loop.
                var (timing, ready, active) = Look();
                // Once a free picture is open, running or ready, the normal levels are not asked
                // for again.
                if (AfterNormalLevels && !active && !NormalLevelsDone()) return;
                if (timing is null)
                {
                    // With the limit reached nothing starts; the next timer begins when a picture
                    // is taken.
                    if (ready >= mostReady) return;
                    PersistentDate.SaveTimestamp(timeKey);
                    StartNext();
                    return;
                }
                if (ready >= mostReady || Remaining > 0) return;
                // The count in ready is from before this picture. Started 40000 seconds ago with
                // none ready, the first picture completes and the start moves on by 18000; the
                // second round finds 22000 seconds gone, completes another and sets the start to
                // now. The third finds two ready and stops.
                Set(timing, AcquireState.TimeComplete);
                StartNext();
                // The time away counts for the next picture, but not for a third.
                PersistentDate.SaveTimestamp(timeKey, ready is 0 ? Started + AcquirePictureTime : PersistentDate.GetCurrentTimestamp());
            }
        }

        /// <summary>
        /// Does not check for a picture that is already running; Calculate and CompleteEarly make
        /// the running one ready before they call this, which keeps it to one timer.
        /// </summary>
        public void StartNext()
        {
            string? next = null;
            var ready = 0;
            foreach (var (free, levels) in Chapters())
            {
                if (!free) continue;
                foreach (var level in levels)
                {
                    var state = Get(level.levelName);
                    if (state is AcquireState.Acquired) continue;
                    // An open level is marked as taken before it can be chosen, so no timer is
                    // spent on it.
                    if (level.unlockLevel) Set(level.levelName, AcquireState.Acquired);
                    else if (state is AcquireState.TimeComplete) ready++;
                    else if (state is AcquireState.NotStart) next ??= level.levelName;
                }
                // Only pictures up to this chapter are counted here. With an untouched one in the
                // first chapter and two ready in the second, it starts at once; counted after the
                // loop, the two would hold it back. Later chapters keep the same choice, as next
                // is set once.
                if (ChapterByChapter) Start();
            }
            if (!ChapterByChapter) Start();

            void Start()
            {
                if (next is not null && ready < mostReady) Set(next, AcquireState.InTiming);
            }
        }

        (string? Timing, int Ready, bool Active) Look()
        {
            string? timing = null;
            var ready = 0;
            var active = false;
            foreach (var level in Free)
            {
                // The state is read before it may be overwritten below, and an open level counts
                // as active whatever its state says.
                var state = Get(level.levelName);
                active |= level.unlockLevel || state is AcquireState.InTiming or AcquireState.TimeComplete;
                // It may have opened in another way, by a video or a purchase.
                if (level.unlockLevel) Set(level.levelName, AcquireState.Acquired);
                else if (state is AcquireState.InTiming) timing = level.levelName;
                else if (state is AcquireState.TimeComplete) ready++;
            }
            return (timing, ready, active);
        }

        bool NormalLevelsDone()
        {
            // The last normal level need not be passed itself, but the others in chapters that are
            // not free must be. With no such levels the answer is true.
            var last = ConfigurationManager.I.decodeLastNormalLevelName;
            return Chapters().Where(static chapter => !chapter.Free).SelectMany(static chapter => chapter.Levels).All(level => level.passLevel || level.levelName == last);
        }
    }
}
