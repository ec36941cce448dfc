namespace Peekarium;

// What happens to a thing, a colon, and what comes of it.
public sealed partial class Riddle
{
    static readonly HashSet<ActionType> gestures =
    [
        ActionType.Click, ActionType.PressDown, ActionType.Press, ActionType.PressUp, ActionType.BeginDrag, ActionType.Drag, ActionType.EndDrag,
        ActionType.Touch, ActionType.Slide, ActionType.MultiFinger, ActionType.MultiSlide, ActionType.MultiPress, ActionType.DoubleFingerZoom, ActionType.Rotate, ActionType.Erasure,
    ];

    // Of these the game looks at all that a step has, of the others at the first.
    static readonly HashSet<ActionType> several = [ActionType.Slide, ActionType.MultiSlide, ActionType.Press, ActionType.Touch, ActionType.Shake];

    /// <summary>All answers: their line, whose they are, and what they answer.</summary>
    public readonly List<(int Line, RiddleThing Me, ActionType Happening, TriggerResult Result)> Given = [];

    ActionType answered;

    /// <summary>Things whose second step can be come back to: an empty one stands before it.</summary>
    readonly HashSet<RiddleThing> padded = [];

    void Answer(RiddleThing me)
    {
        var lines = Told(me).FindAll(static line => !line.IsMotion);
        var again = lines.Count > 0 && lines[^1].Text == "start over";
        if (again) lines.RemoveAt(lines.Count - 1);
        var steps = new List<(int Indent, List<KWEvent> Events)>();
        var numbered = lines.Exists(static line => line.Step > 0);
        Each(lines, line =>
        {
            if (numbered && line.Step == 0 && (steps.Count == 0 || line.Indent != steps[^1].Indent))
                throw new FormatException("Beside numbered answers all are numbered. What is answered from then on is the last, and says 'stay'; what has nothing to do with them belongs to an unseen thing.");
            if (line.Step > 0 && line.Step != steps.Count + 1) Wrong($"Step {steps.Count + 1} comes next.");
            if (line.Step > 0 || steps.Count == 0) steps.Add((line.Indent, []));
            if (line.Text != "nothing") steps[^1].Events.AddRange(Happening(line, me, numbered));
        });
        if (!numbered && steps.Count > 0) Carried(me, steps[0].Events);
        foreach (var (_, events) in steps)
            if (events.GroupBy(static e => e.actionType).FirstOrDefault(static same => same.Count() > 1 && !several.Contains(same.Key)) is { } twice)
                Wrong($"The game looks at the first '{Words(twice.First())}' only: put both into one, with 'if'.");
        me.Trigger.loopLogic = again || (steps.Count > 0 && !numbered);
        me.Trigger.clauses = steps.ConvertAll(static step => new Clause { events = step.Events });
        OwnSteps(me);
    }

    string Words(KWEvent e)
    {
        var phrase = new Phrase(this, Nobody);
        Array.Find([.. PageWords.Happenings], row => row.Type == e.actionType).Say(phrase, e);
        return $"{phrase}";
    }

    // "drop if state = 1:", its answers behind it or below.
    List<KWEvent> Happening(PageLine told, RiddleThing me, bool numbered)
    {
        if (!told.HasColon) throw new FormatException($"After '{told.Text}' a colon is missing.");
        var (head, guard) = told.Head.Split(" if ", 2) is [var before, var tests] ? (before, tests) : (told.Head, "");
        if (head.StartsWith("when ", StringComparison.Ordinal)) (head, guard) = ("when", head["when ".Length..]);
        var names = head.Split(" or ").SelectMany(static name => name == "touch" ? ["tap", "drag"] : new[] { name.Trim() }).ToList();
        var touch = names.Exists(static name => name.StartsWith("tap", StringComparison.Ordinal));
        var events = new List<KWEvent>();
        foreach (var name in names)
        {
            var (phrase, found) = (new Phrase(this, me, name), false);
            foreach (var (type, say) in PageWords.Happenings)
            {
                var turn = 0;
                do
                {
                    var e = new KWEvent { actionType = type };
                    say(phrase.Again(turn), e);
                    if (!phrase.Whole) break;
                    found = true;
                    Fill(e, told, guard, me, carried: !numbered && type == ActionType.EndDrag);
                    if (touch) Hear(e);
                    events.Add(e);
                }
                while (++turn < phrase.Turns);
                if (found) break;
            }
            if (!found) throw new FormatException(phrase.Mistake);
        }
        if (!numbered && names.Exists(static name => name is "when" or "at once") && !events[0].conditions.Exists(IsTime))
            throw new FormatException("This would happen in every moment: number it ('1. when ...'), then it happens once.");
        return events;
    }

    static bool IsTime(ConditionTrigger condition) => condition.conditionType == ConditionType.DurationTime;

    /// <summary>Reads what lets the event through, and its answers.</summary>
    void Fill(KWEvent e, PageLine told, string guard, RiddleThing me, bool carried)
    {
        answered = e.actionType;
        foreach (var test in Parts(guard)) e.conditions.Add(Condition(test, me));
        if (told.Rest.Length > 0) e.results.AddRange(Answers(told.Rest, me));
        ConditionTrigger? open = null;
        Each(told.Under, line =>
        {
            if (line.Step > 0) throw new FormatException($"The number stands before what happens: '{line.Step}. {told.Head}: {line.Text}'.");
            var (head, rest) = (line.Head, line.HasColon);
            if (rest && head.StartsWith("with it", StringComparison.Ordinal) || line.Text.StartsWith("with it", StringComparison.Ordinal)) e.additionActions.Add(Follow(line.Text, me, e.actionType));
            else if (!rest)
            {
                if (line.Under.Count > 0) throw new FormatException("Nothing belongs to an answer: what stands below it stands too far in.");
                e.results.AddRange(Answers(line.Text, me));
            }
            else if (head == "else")
            {
                if (open is null) throw new FormatException("An 'else' needs an 'if' above it.");
                if (line.Rest != "wait") Otherwise(open, me, Below(line, me));
                open = null;
            }
            else if (head.StartsWith("if ", StringComparison.Ordinal) || head.StartsWith("else if ", StringComparison.Ordinal))
            {
                if (head[0] == 'i')
                {
                    if (open is not null) Otherwise(open, me, []);
                    if (e.results.Count > 0) throw new FormatException("What is answered in any case comes after the ifs.");
                    open = null;
                }
                else if (open is null) throw new FormatException("An 'else' needs an 'if' above it.");
                var condition = Condition(head[(head.IndexOf("if ", StringComparison.Ordinal) + 3)..], me);
                var results = Below(line, me);
                foreach (var group in condition.groups) group.results = results;
                if (open is null)
                {
                    JustSet(e, condition);
                    e.conditions.Add(open = condition);
                }
                else if (open.conditionType != condition.conditionType) throw new FormatException("What touches, what counts and what stands somewhere can't be mixed in one row of ifs: begin another.");
                else open.groups.AddRange(condition.groups);
            }
            else throw new FormatException($"'{head}' is neither an if nor an answer.");
        });
        line = told;
        if (open is not null) Otherwise(open, me, carried ? Answers("play home, sound drop", me) : []);
        // Time passes while all else holds.
        e.conditions = [.. e.conditions.Where(static condition => !IsTime(condition)), .. e.conditions.Where(IsTime)];
    }

    List<TriggerResult> Below(PageLine line, RiddleThing me) =>
        [.. line.Rest.Length > 0 ? Answers(line.Rest, me) : [], .. line.Under.SelectMany(under => under.Under.Count == 0 && !under.HasColon ? Answers(under.Text, me) : throw new FormatException("An if can't stand in another."))];

    // What holds when nothing above does.
    static void Otherwise(ConditionTrigger open, RiddleThing me, List<TriggerResult> results) => open.groups.Add(open.conditionType switch
    {
        ConditionType.ContactCheck => new ContactCheckTrigger { contactItemsID = [me.Number, me.Number], results = results },
        ConditionType.TransformCheck => new TransformCheckTrigger { results = results },
        _ => new StateCheckTrigger { results = results },
    });

    /// <summary>All ifs are asked before anything is answered.</summary>
    static void JustSet(KWEvent e, ConditionTrigger condition)
    {
        var counted = condition.groups.OfType<StateCheckTrigger>().SelectMany(static group => group.stateTriggers).Select(static test => test.targetID).ToHashSet();
        if (e.conditions.SelectMany(static above => above.groups).SelectMany(static group => group.results).Any(result => result.resultType == ResultType.ChangeState && counted.Contains(result.stateTargetGoID)))
            throw new FormatException("All ifs are asked before anything is answered: this one still meets the number as it was. Make one row of ifs of both.");
    }

    AdditionAction Follow(string text, RiddleThing me, ActionType type)
    {
        var (phrase, follow) = (new Phrase(this, me, text), new AdditionAction());
        PageWords.Follow(phrase, follow, type == ActionType.DoubleFingerZoom);
        return phrase.Whole ? follow : throw new FormatException(phrase.Mistake);
    }

    // Tests

    ConditionTrigger Condition(string text, RiddleThing me)
    {
        var phrase = new Phrase(this, me, text);
        var time = new ConditionTrigger { conditionType = ConditionType.DurationTime };
        if (phrase.Seconds(ref time.dTime).Word("passed").Whole) return time;
        var fingers = new ConditionTrigger { conditionType = ConditionType.MultiTouch };
        PageWords.Test(phrase.Again(), fingers.multiTouch);
        if (phrase.Whole) return fingers;
        if (text.Contains("meets "))
        {
            var (first, others) = (me.Number, new List<int>());
            phrase.Again().Own(ref first).Word("meets");
            do
            {
                var other = 0;
                phrase.One(ref other);
                others.Add(other);
            }
            while (phrase.Has("or"));
            return phrase.Whole ? new() { conditionType = ConditionType.ContactCheck, groups = [new ContactCheckTrigger { contactItemsID = [first, .. others] }] } : throw new FormatException(phrase.Mistake);
        }
        return Groups<StateTrigger>(phrase, ConditionType.StateCheck, static tests => new StateCheckTrigger { stateTriggers = tests }, PageWords.Test)
            ?? Groups<TransformTrigger>(phrase, ConditionType.TransformCheck, static tests => new TransformCheckTrigger { tsfTriggers = tests }, PageWords.Test)
            ?? throw new FormatException(phrase.Mistake);
    }

    // "a = 1 and b = 2 or c = 3"
    static ConditionTrigger? Groups<T>(Phrase phrase, ConditionType type, Func<List<T>, CheckTrigger> group, Action<Phrase, T> test) where T : new()
    {
        phrase.Again();
        var condition = new ConditionTrigger { conditionType = type };
        do
        {
            var tests = new List<T>();
            do
            {
                tests.Add(new());
                test(phrase, tests[^1]);
            }
            while (phrase.Has("and"));
            condition.groups.Add(group(tests));
        }
        while (phrase.Has("or"));
        return phrase.Whole ? condition : null;
    }

    // Answers

    List<TriggerResult> Answers(string text, RiddleThing me)
    {
        var results = new List<TriggerResult>();
        foreach (var part in Parts(text))
        {
            if (part == "nothing") continue;
            if (part == "start over") throw new FormatException("'start over' is a line of its own, below the last number.");
            var phrase = new Phrase(this, me, part);
            var answer = PageWords.Answers.Select(row => Said(phrase, row.Type, row.Say)).FirstOrDefault(static said => said is not null) ?? Inline(phrase, part)
                ?? throw new FormatException(phrase.Mistake);
            results.AddRange(answer);
        }
        foreach (var result in results) Given.Add((line.Number, me, answered, result));
        return results;
    }

    static List<TriggerResult>? Said(Phrase phrase, ResultType type, Action<Phrase, TriggerResult> say)
    {
        var results = new List<TriggerResult>();
        do
        {
            results.Add(new() { resultType = type });
            say(phrase.Again(results.Count - 1), results[^1]);
            if (!phrase.Whole) return null;
        }
        while (results.Count < phrase.Turns);
        return results;
    }

    static bool IsSound(TriggerResult result) => result.resultType == ResultType.PlaySound;

    /// <summary>A touch is heard in each case that has no sound of its own.</summary>
    static void Hear(KWEvent e)
    {
        if (e.results.Exists(IsSound)) return;
        static TriggerResult Tap() => new() { resultType = ResultType.PlaySound, soundName = "tap" };
        if (e.conditions.FindLast(static condition => condition.groups.Exists(static group => group.results.Exists(IsSound))) is { } choice)
        {
            foreach (var group in choice.groups.Where(static group => !group.results.Exists(IsSound))) group.results = [.. group.results, Tap()];
        }
        else if (e.actionType == ActionType.Click) e.clickSound = "tap";
        else e.results.Add(Tap());
    }

    /// <summary>What answers a drop is carried on the finger, and wiggles when it is only tapped.</summary>
    void Carried(RiddleThing me, List<KWEvent> events)
    {
        if (!events.Exists(static e => e.actionType == ActionType.EndDrag)) return;
        var drag = events.Find(static e => e.actionType == ActionType.BeginDrag);
        if (drag is null) events.Insert(0, drag = new() { actionType = ActionType.BeginDrag });
        else if (drag.results.Count == 0 && drag.conditions.Count == 0) events.Remove(drag);
        if (events.Contains(drag) && !All(drag).Any(static result => result.resultType == ResultType.AddToDragList))
        {
            var sound = drag.results.Exists(IsSound) ? "" : ", sound lift";
            drag.results = [.. Answers("stop home, reset wiggle", me), .. drag.results, .. Answers($"carry{sound}", me)];
        }
        if (!events.Exists(static e => e.actionType is ActionType.Click or ActionType.PressDown)) events.Add(new() { actionType = ActionType.Click, clickSound = "tap", results = Answers("play wiggle", me) });
    }

    static IEnumerable<TriggerResult> All(KWEvent e) => [.. e.results, .. e.conditions.SelectMany(static condition => condition.groups).SelectMany(static group => group.results)];

    // Steps. A trigger that leads itself somewhere goes one further, and from the last step to the first.

    void OwnSteps(RiddleThing me)
    {
        var clauses = me.Trigger.clauses;
        var leads = clauses.SelectMany((clause, step) => clause.events.SelectMany(All)
            .Where(result => result.resultType == ResultType.ChangeLogicID && result.logicItemID == me.Number).Select(result => (result, To: result.logicid == Phrase.Here ? step : result.logicid))).Distinct().ToList();
        if (leads.Exists(static lead => lead.To == 1))
        {
            clauses.Insert(1, new() { events = [new()] });
            padded.Add(me);
        }
        foreach (var (result, to) in leads)
        {
            if (to >= clauses.Count || (to == 0 && !me.Trigger.loopLogic)) Wrong(to == 0 ? "Nothing leads back to step 1 but 'start over' at the end." : $"There is no step {to + 1}.");
            result.logicid = to == 0 ? clauses.Count - 1 : Place(me, to) - 1;
        }
    }

    int Place(RiddleThing thing, int step) => step > 0 && padded.Contains(thing) ? step + 1 : step;

    // When all is read

    void Finish()
    {
        foreach (var (_, me, _, result) in Given)
        {
            if (result.resultType == ResultType.ChangeLogicID && result.logicItemID != me.Number) result.logicid = Place(Numbered(result.logicItemID), result.logicid);
        }
        var events = Things.SelectMany(static thing => thing.Trigger.clauses).SelectMany(static clause => clause.events).ToList();
        foreach (var results in events.Select(static e => e.results).Concat(events.SelectMany(static e => e.conditions).SelectMany(static condition => condition.groups).Select(static group => group.results)))
            results.RemoveAll(static result => IsSound(result) && result.soundName.Length == 0);

        var met = events.SelectMany(static e => e.conditions).SelectMany(static condition => condition.groups).OfType<ContactCheckTrigger>().SelectMany(static group => group.contactItemsID.Skip(1)).ToHashSet();
        var shown = Given.SelectMany(static row => row.Result.showItemsID.Append(row.Result.callItemID).Append(row.Result.dragItemID).Select(id => (Id: id, Alone: id == row.Me.Number))).ToLookup(static row => row.Id, static row => row.Alone);
        var moved = Moved(events);
        foreach (var thing in Things)
        {
            line = new(thing.Line, 0, 0, "");
            thing.Clip.rayTar = thing.Unlocked || (!thing.Locked && (met.Contains(thing.Number) || (thing.Trigger.goalItem && !ToMend) || thing.Trigger.clauses.Exists(static clause => clause.events.Exists(static e => gestures.Contains(e.actionType)))));
            thing.Clip.clipAnimations = thing.Motions.ConvertAll(static motion => motion.Motion);
            foreach (var (name, _, motion) in thing.Motions)
            {
                if (Value(motion) is { } value && Returns(motion)) motion.autoKill = motion.loops != -1 && !moved.Contains((thing.Number, value));
                if (motion is DoAnim_Trigger figure) figure.configNum = Name.Split('_')[0];
                if (motion is DoFrameAnim_Trigger pictures) pictures.sprites = [.. pictures.sprites.Select(picture => Find(picture)?.Clip.clipName ?? picture)];
            }
            if (!thing.Clip.enable && (shown.Contains(thing.Number) || (thing.Trigger.goalItem && !ToMend)) && shown[thing.Number].All(static alone => alone)) Wrong($"Nothing shows {thing.Name}: what is hidden hears nothing, so it can't do it itself.");
            if (thing is { Trigger.goalItem: true, Goal: 0 } && !ToMend) Wrong($"The place of its card is missing: goal {Things.Max(static other => other.Goal) + 1}.");
        }
        foreach (var same in Things.Where(static thing => thing.Goal > 0).GroupBy(static thing => thing.Goal).Where(static same => same.Count() > 1))
            Mistakes.Add((same.Last().Line, $"{same.First().Name} is goal {same.Key} already."));
        if (Name.Length == 0) Mistakes.Add((0, "A page begins with its name and its size: level 78_kite: bg, size 1080 x 1400."));
    }

    static char? Value(BaseAnimation_Trigger motion) => motion switch { DoMove_Trigger or DoPath_Trigger => 'm', DoRotate_Trigger => 't', DoScale_Trigger => 's', DOColor_Trigger => 'c', _ => null };
    static bool Returns(BaseAnimation_Trigger motion) => motion switch
    {
        TweenAnimation_Trigger<Vector3> way => way.loopType == Loop.BackAndForth,
        TweenAnimation_Trigger<Color> tint => tint.loopType == Loop.BackAndForth,
        _ => false,
    };

    /// <summary>Which of its values something else changes for good: going back there must not mean back to the start.</summary>
    HashSet<(int, char)> Moved(List<KWEvent> events) =>
    [
        .. Things.SelectMany(thing => thing.Motions.Where(motion => !Returns(motion.Motion) && !motion.Motion.autoKill && Value(motion.Motion) is not null && !Home(thing, motion.Motion)).Select(motion => (thing.Number, Value(motion.Motion)!.Value))),
        .. Given.Select(static row => row.Result).SelectMany<TriggerResult, (int, char)>(static result => result.resultType switch
        {
            ResultType.ChangePosition => [(result.tsfItemID, 'm')],
            ResultType.ChangeRotate => [(result.tsfItemID, 't')],
            ResultType.ChangeScale => [(result.tsfItemID, 's')],
            ResultType.ChangeColor => [(result.colorTargetGoID, 'c')],
            ResultType.AddToDragList => [(result.dragItemID, 'm')],
            _ => [],
        }),
        .. events.SelectMany(static e => e.additionActions).Select(static follow => (follow.tsfItemID, follow.addActionType switch { AdditionActionType.ChangePosition => 'm', AdditionActionType.ChangeRotate => 't', _ => 's' })),
    ];

    static bool Home(RiddleThing thing, BaseAnimation_Trigger motion) => motion switch
    {
        DoMove_Trigger move => (move.End.X, move.End.Y) == (thing.Clip.dx, thing.Clip.dy),
        DoRotate_Trigger turn => turn.End == thing.Clip.startRotate,
        DoScale_Trigger scale => scale.End == thing.Clip.startScale,
        DOColor_Trigger tint => tint.End == thing.Clip.startColor,
        DoPath_Trigger path => path.closePath,
        _ => true,
    };
}
