namespace Peekarium;

// A thing's motions and answers in words, and what they mean whatever the words.
public sealed partial class RiddleWriter
{
    IEnumerable<string> Told(RiddleThing thing)
    {
        foreach (var (name, _, motion) in thing.Motions)
            if (name is not null || motion.autoPlay) yield return $"  {(name is null ? "" : $"{name} = ")}{now.Said(thing, PageWords.Motions, motion.animType, motion)}";
        var clauses = thing.Trigger.clauses;
        // What happens by itself is numbered.
        var numbered = !thing.Trigger.loopLogic || clauses.Count > 1 || clauses.Exists(static clause => clause.events.Exists(static e => e.actionType == ActionType.None && !e.conditions.Exists(static condition => condition.conditionType == ConditionType.DurationTime)));
        var (padded, step) = (Padded(thing), 0);
        foreach (var clause in clauses.Where((_, i) => !padded || i != 1))
        {
            var start = numbered ? $"  {++step}. " : "  ";
            if (clause.events.Count == 0) yield return start + "nothing";
            foreach (var e in clause.events)
            {
                foreach (var line in Told(thing, e, clause))
                {
                    yield return start + line;
                    start = new(' ', start.Length);
                }
            }
        }
        if (numbered && thing.Trigger.loopLogic && clauses.Count > 0) yield return "  start over";
        if (!numbered && clauses.Exists(static clause => clause.events.Exists(static e => e.actionType == ActionType.EndDrag) && !clause.events.Exists(static e => e.actionType == ActionType.BeginDrag))) yield return "  drag: nothing";
    }

    /// <summary>Whether the second clause is empty, and only there to come back to the next one.</summary>
    static bool Padded(RiddleThing thing) => thing.Trigger.clauses is [_, { events: [{ actionType: ActionType.None, conditions.Count: 0, results.Count: 0 }] }, _, ..]
        && Results(thing).Any(result => result is { resultType: ResultType.ChangeLogicID, logicid: 1 } && result.logicItemID == thing.Number);

    static IEnumerable<TriggerResult> Results(RiddleThing thing) => thing.Trigger.clauses.SelectMany(static clause => clause.events).SelectMany(Riddle.All);

    IEnumerable<string> Told(RiddleThing me, KWEvent e, Clause clause)
    {
        var head = now.Said(me, PageWords.Happenings, e.actionType, e);
        var guards = e.conditions.FindAll(static condition => condition.groups.TrueForAll(static group => group.results.Count == 0 && !Holds(group)));
        if (guards.Count > 0) head = (e.actionType == ActionType.None ? "when " : head + " if ") + string.Join(", ", guards.Select(condition => Test(me, condition)));
        List<string> below = [];
        var silent = e.actionType == ActionType.Click && e.clickSound.Length == 0 && !e.results.Exists(Riddle.IsSound);
        foreach (var condition in e.conditions.Except(guards))
        {
            var start = "if";
            foreach (var group in condition.groups)
            {
                var answers = Answers(me, group.results, clause);
                if (silent && !group.results.Exists(Riddle.IsSound)) answers.Add("no sound");
                below.AddRange(Fill("  ", $"{(Holds(group) ? "else" : $"{start} {Test(me, new() { conditionType = condition.conditionType, groups = [group] })}")}: {string.Join(", ", answers.DefaultIfEmpty("nothing"))}"));
                start = "else if";
            }
            if (!Holds(condition.groups[^1])) below.Add("  else: wait");
        }
        below.AddRange(e.additionActions.Select(follow => "  " + now.Said<AdditionAction>(me, (phrase, follow) => PageWords.Follow(phrase, follow, e.actionType == ActionType.DoubleFingerZoom), follow)));
        var always = Answers(me, e.results, clause);
        if (e.clickSound is not ("" or "tap") || (e.clickSound.Length > 0 && below.Count > 0)) always.Add($"sound {e.clickSound}");
        else if (silent && below.Count == 0) always.Add("no sound");
        if (below.Count == 0) return Fill("", $"{head}: {string.Join(", ", always.DefaultIfEmpty("nothing"))}");
        return [head + ":", .. below, .. always.Count > 0 ? Fill("  ", string.Join(", ", always)) : []];
    }

    /// <summary>Whatever the others do: an else.</summary>
    static bool Holds(CheckTrigger group) => group is StateCheckTrigger { stateTriggers.Count: 0 } or TransformCheckTrigger { tsfTriggers.Count: 0 } || (group is ContactCheckTrigger { contactItemsID: [var a, var b] } && a == b);

    string Test(RiddleThing me, ConditionTrigger condition) =>
        condition is { groups.Count: 0, conditionType: ConditionType.ContactCheck or ConditionType.StateCheck or ConditionType.TransformCheck }
            ? throw new FormatException($"a condition of {me.Name} asks for nothing yet.")
            : now.Said(me, PageWords.Tests, condition.conditionType, condition);

    List<string> Answers(RiddleThing me, List<TriggerResult> results, Clause clause) => [.. results.SelectMany(Parted).Select(result =>
    {
        if (result.resultType == ResultType.ChangeLogicID)
        {
            // What leads itself somewhere goes one further.
            var (thing, own) = (now.Numbered(result.logicItemID), result.logicItemID == me.Number);
            var to = own ? (result.logicid + 1) % thing.Trigger.clauses.Count : result.logicid;
            return own && thing.Trigger.clauses[to] == clause ? "stay" : $"go to step {(Padded(thing) && to > 0 ? to : to + 1)}{(own ? "" : $" of {thing.Name}")}";
        }
        if (result.resultType == ResultType.Animation && now.Numbered(result.animItemID) is { } owner && owner.Motions.Find(motion => motion.Motion.animID == result.animID) is { Motion: { } motion, Name: null })
        {
            var way = new Phrase(now, me).Again(answering: true, owner: owner);
            PageWords.Motions.First(row => row.Type == motion.animType).Say(way, motion);
            return $"{way.Then(ref result.callItemID)}";
        }
        return now.Said(me, PageWords.Answers, result.resultType, result);
    })];

    /// <summary>What is shown and what is hidden are two answers.</summary>
    static IEnumerable<TriggerResult> Parted(TriggerResult result) => result is { resultType: ResultType.ChangeSprite, showItemsID.Length: > 0, hideItemsID.Length: > 0 }
        ? [new() { resultType = ResultType.ChangeSprite, showItemsID = result.showItemsID }, new() { resultType = ResultType.ChangeSprite, hideItemsID = result.hideItemsID }] : [result];

    /// <summary>What a motion does, whatever its number. One there and back ends as what else happens asks for.</summary>
    static object? Motion(BaseAnimation_Trigger motion)
    {
        var members = JsonMembers.Write(motion);
        members.Remove("animID");
        if (Riddle.IsThereAndBack(motion)) members.Remove("autoKill");
        return members;
    }

    /// <summary>What is other in the level than in the page, and was not before: each thing with the members of its clip.</summary>
    IEnumerable<string> LeftOut(Riddle told)
    {
        foreach (var (thing, was) in things)
        {
            var page = told.Numbered(thing.Number).Clip;
            var (mended, known) = (Members(thing.Clip), (List<(string Key, object? Value)>)[.. Members(page), .. Members(was.Clip)]);
            var lost = mended.Where(member => !known.Exists(other => other.Key == member.Key && Same(other.Value, member.Value))).Select(static member => member.Key).ToHashSet();
            if (thing.Clip.clipAnimations.Exists(motion => Twin(was.Clip, motion)?.autoKill == !motion.autoKill && Twin(page, motion)?.autoKill == !motion.autoKill)) lost.Add("autoKill");
            if (lost.Count > 0) yield return $"{thing.Name} ({string.Join(", ", lost)})";

            // The writer has seen to the picture, and to all that the trigger does.
            List<(string Key, object? Value)> Members(LevelClip clip) =>
            [
                .. JsonMembers.Write(clip).Where(static member => member.Key is not ("clipName" or "Mask" or "clipAnimations" or "triggerInfo")).Select(static member => (member.Key, member.Value)),
                ("Mask", clip.Mask),
                .. clip.clipAnimations.Select(static motion => ("clipAnimations", Motion(motion))),
            ];
        }

        static BaseAnimation_Trigger? Twin(LevelClip clip, BaseAnimation_Trigger motion) => clip.clipAnimations.Find(other => Same(Motion(other), Motion(motion)));
    }

    /// <summary>What the game makes of a thing, whatever its motions' numbers and its picture's name.</summary>
    static object? Meaning(Riddle riddle, RiddleThing thing)
    {
        var clip = JsonMembers.Write(thing.Clip);
        (clip["clipName"], clip["Mask"]) = ($"{thing.Looks}", null);
        clip["clipAnimations"] = thing.Motions.Where(static row => row.Motion.autoPlay || row.Name is not (null or "home" or "wiggle")).Select(static row => Motion(row.Motion)).ToList();
        return Meant(clip);

        object? Meant(object? value)
        {
            if (value is List<object?> list) return list.SelectMany(item => item is OrderedDictionary<string, object?> { } result && result.ContainsKey("resultType") ? Results(result) : [Meant(item)]).ToList();
            if (value is not OrderedDictionary<string, object?> members) return value;
            var meant = new OrderedDictionary<string, object?>();
            foreach (var (key, member) in members) meant[key] = Meant(member);
            if (meant.GetValueOrDefault("clickSound") is string { Length: > 0 } sound)
            {
                meant["clickSound"] = "";
                ((List<object?>)meant["results"]!).Add(JsonMembers.Write(new TriggerResult { resultType = ResultType.PlaySound, soundName = sound }));
            }
            return meant;
        }

        IEnumerable<object?> Results(OrderedDictionary<string, object?> members)
        {
            var result = JsonMembers.Read<TriggerResult>(members);
            if (result.resultType == ResultType.Animation && riddle.Numbered(result.animItemID).Clip.clipAnimations.Find(motion => motion.animID == result.animID) is { } played)
                return [new OrderedDictionary<string, object?>(members) { ["animID"] = Motion(played) }];
            return Parted(result).Select(JsonMembers.Write);
        }
    }

    // The sources hold thousandths, and half a turn to either side.
    static bool Same(object? old, object? now) => (old, now) switch
    {
        (double a, double b) => Math.Abs(a - b) < 0.002,
        (List<object?> a, List<object?> b) => a.Count == b.Count && a.Zip(b).All(static pair => Same(pair.First, pair.Second)),
        (OrderedDictionary<string, object?> a, OrderedDictionary<string, object?> b) => a.Count == b.Count && a.All(member => Same(member.Value, b.GetValueOrDefault(member.Key))),
        _ => Equals(old, now),
    };
}
