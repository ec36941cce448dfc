namespace Peekarium;

/// <summary>Who plays a duel, when opponents find what, and who has to go.</summary>
public static class PVPAIHelper
{
    /// <summary>A lead of the player that makes opponents hurry, and for how many steps at most.</summary>
    public const int FollowInterval = 2;
    public const float FollowTimeMin = 1, FollowTimeMax = 3;
    /// <summary>The lead over the player at which an opponent waits lies between these.</summary>
    public const int WaitIntervalMin = 1, WaitIntervalMax = 4;
    public const float WaitTimeMin = 100, WaitTimeMax = 140;

    /// <summary>Up to this duel the last find of a round takes opponents long.</summary>
    const int WinCount = 2;
    const float SlowLastStep = 10, LateStart = 5;
    /// <summary>After so many losses a duel is easier.</summary>
    const int ContinuousFailures = 2;
    const float FailMultipleTime = 2;
    const int Avatars = 22;
    const string pvplevelidStr = "pvplevelid", flag_ContinuousFailuresAmount = "ContinuousFailuresAmount";

    static readonly int[] RankAddtionScore = [500, 333, 250, 0];
    static readonly int[] PerFoundItemAddtionScore = [66, 100, 135];

    /// <summary>Who is still in the duel.</summary>
    public static List<AIPerson> activedAIPersons => Stage.Now.One<Memory>().Active;
    /// <summary>Who had to go, the last one first.</summary>
    public static IReadOnlyList<AIPerson> eliminatedAIPersons => Stage.Now.One<Memory>().Eliminated;
    public static AIPerson? eliminatedAIPerson => eliminatedAIPersons.FirstOrDefault();
    public static int AIPersonCount => activedAIPersons.Count;

    public static void CreateNewAIPersons(int aiCount)
    {
        var memory = Stage.Now.One<Memory>();
        (memory.Active, memory.Eliminated) = ([new(null, 0, isPlayer: true)], []);
        var heads = OtherHeads;
        Stage.Now.Random.Shuffle(heads);
        for (var id = 1; id <= aiCount; id++)
        {
            var core = new DifferentAI { aiName = ConfigurationManager.I.GetRandomName(), head = $"ic_avatar_{heads[id % heads.Length] + 1}" };
            memory.Active.Add(new(core, id, isPlayer: false));
        }
    }

    /// <summary>All portraits but the player's.</summary>
    public static int[] OtherHeads => [.. Enumerable.Range(0, Avatars).Where(static head => head != ConfigurationManager.I.props.currentHeadIndex)];

    /// <summary>Decides for each round of a duel when the opponents will find what.</summary>
    public static void SetClipToAIPersons(IReadOnlyList<LevelLoader> loaders, double difficultyCoe)
    {
        var pace = (float)difficultyCoe;
        if (GetContinuousFailuresAmount() >= ContinuousFailures)
        {
            ClearContinuousFailuresAmount();
            pace *= FailMultipleTime;
        }
        var rounds = loaders.GroupBy(static loader => loader.round, static loader => loader.Set).ToArray();
        foreach (var ai in activedAIPersons.Select(static person => person.aiCore).OfType<DifferentAI>())
        {
            foreach (var round in rounds)
            {
                var clips = ai.Clips(round.Key);
                clips.Clear();
                clips.AddRange(Steps(round.OfType<SublevelSet>(), pace));
                if (clips is []) continue;
                if (GetLevelID() <= WinCount) clips[^1].time *= SlowLastStep;
                if (round.Key == 0) clips[0].time += LateStart;
            }
        }
    }

    static IEnumerable<DifferentAIClip> Steps(IEnumerable<SublevelSet> pictures, float pace)
    {
        var before = 0;
        foreach (var picture in pictures)
        {
            var count = before;
            foreach (var group in picture.Group)
                for (var i = 0; i < group.Group; i++) yield return new(Between(group.minTime, group.maxTime) * pace, ++count);
            before += picture.TargetNum;
        }
    }

    internal static float Between(float min, float max) => float.Lerp(min, max, Stage.Now.Random.NextSingle());

    public static AIPerson? GetAIPerson(int id) => activedAIPersons.Find(person => person.id == id);
    public static int GetFoundItemCount(int id) => GetAIPerson(id)?.foundItemCount ?? 0;
    public static int AddFoundItemCount(int id) => GetAIPerson(id) is { } person ? ++person.foundItemCount : 0;
    public static void SetFoundItemCount(int id, int count) => GetAIPerson(id)?.foundItemCount = count;

    /// <summary>Sorts them by their finds. Among equals the player is the first, so that nobody goes by chance.</summary>
    public static void GetFirstAndLastAIPerson(out AIPerson? first, out AIPerson? last)
    {
        var persons = Stage.Now.One<Memory>().Active = [.. activedAIPersons.OrderByDescending(static person => person.foundItemCount).ThenBy(static person => person.id)];
        (first, last) = (persons.FirstOrDefault(), persons.LastOrDefault());
    }

    public static void SetEliminatedAIPerson(int id)
    {
        if (GetAIPerson(id) is not { } person) return;
        Stage.Now.One<Memory>().Eliminated.Insert(0, person);
        activedAIPersons.Remove(person);
    }

    /// <summary>All but this one lose a star.</summary>
    public static void MinusStarCount(int id)
    {
        foreach (var person in activedAIPersons)
            if (person.id != id) person.star--;
    }

    /// <param name="round">From 0.</param>
    public static void AddScore(int round)
    {
        for (var place = 0; place < activedAIPersons.Count; place++)
        {
            var person = activedAIPersons[place];
            person.score += RankAddtionScore[place] + person.foundItemCount * PerFoundItemAddtionScore[round];
        }
    }

    /// <summary>How many duels the player has won.</summary>
    public static int GetLevelID() => Store.GetInt(pvplevelidStr);
    /// <summary>One more for a number below 0.</summary>
    public static void SetLevelID(int id) => Store.SetInt(pvplevelidStr, id < 0 ? GetLevelID() + 1 : id);

    public static int GetContinuousFailuresAmount() => Store.GetInt(flag_ContinuousFailuresAmount);
    public static void AddContinuousFailuresAmount() => Store.SetInt(flag_ContinuousFailuresAmount, GetContinuousFailuresAmount() + 1);
    public static void ClearContinuousFailuresAmount() => Store.Delete(flag_ContinuousFailuresAmount);

    sealed class Memory
    {
        public List<AIPerson> Active = [];
        public List<AIPerson> Eliminated = [];
    }
}
