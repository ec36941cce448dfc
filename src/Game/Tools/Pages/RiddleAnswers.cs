namespace Peekarium;

// What happens to a thing, a colon, and what comes of it.
public sealed partial class Riddle
{
    static readonly HashSet<ActionType> gestures =
    [
        ActionType.Click, ActionType.PressDown, ActionType.Press, ActionType.PressUp, ActionType.BeginDrag, ActionType.Drag, ActionType.EndDrag,
        ActionType.Touch, ActionType.Slide, ActionType.MultiSlide, ActionType.DoubleFingerZoom, ActionType.Rotate, ActionType.Erasure,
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
        var again = lines is [.., { Text: "start over" }];
        if (again) lines.RemoveAt(lines.Count - 1);
        var numbered = lines.Exists(static line => line.Step > 0);
        var (steps, indent) = (me.Trigger.clauses, 0);
        Each(lines, line =>
        {
            if (numbered && line.Step == 0 && (steps.Count == 0 || line.Indent != indent))
                throw new FormatException("Beside numbered answers all are numbered. What is answered from then on is the last, and says 'stay'; what has nothing to do with them belongs to an unseen thing.");
            if (line.Step > 0 && line.Step != steps.Count + 1) Wrong($"Step {steps.Count + 1} comes next.");
            if (line.Step > 0 || steps.Count == 0)
            {
                steps.Add(new());
                indent = line.Indent;
            }
            if (line.Text != "nothing") steps[^1].events.AddRange(Happening(line, me, numbered));
        });
        me.Trigger.loopLogic = again || (steps.Count > 0 && !numbered);
        if (!numbered && steps.Count > 0) Carried(me, steps[0].events);
        foreach (var step in steps)
            if (step.events.GroupBy(static e => e.actionType).FirstOrDefault(static same => same.Count() > 1 && !several.Contains(same.Key)) is { } twice)
                Wrong($"The game looks at the first '{Said(me, PageWords.Happenings.First(row => row.Type == twice.Key).Say, twice.First())}' only: put both into one, with 'if'.");
        OwnSteps(me);
    }

    /// <summary>The words for what a level holds.</summary>
    public string Said<T>(RiddleThing me, Action<Phrase, T> say, T what)
    {
        var phrase = new Phrase(this, me);
        say(phrase, what);
        return $"{phrase}";
    }

    /// <summary>What words mean by the first row that knows them all: one thing, or one for each of those that they name. Null if no row does.</summary>
    static List<T>? Meant<TType, T>(Phrase phrase, (TType Type, Action<Phrase, T> Say)[] rows, Func<TType, T> make)
    {
        foreach (var (type, say) in rows)
        {
            var meant = new List<T>();
            do
            {
                meant.Add(make(type));
                say(phrase.Again(meant.Count - 1), meant[^1]);
            }
            while (phrase.Whole && meant.Count < phrase.Turns);
            if (phrase.Whole) return meant;
        }
        return null;
    }

    // "drop if state = 1:", its answers behind it or below.
    List<KWEvent> Happening(PageLine told, RiddleThing me, bool numbered)
    {
        if (!told.HasColon) throw new FormatException($"After '{told.Text}' a colon is missing.");
        var (head, guard) = told.Head.Split(" if ", 2) is [var before, var tests] ? (before, tests) : (told.Head, "");
        if (head.StartsWith("when ", StringComparison.Ordinal)) (head, guard) = ("when", head["when ".Length..]);
        var events = new List<KWEvent>();
        foreach (var name in head.Split(" or ").SelectMany(static name => name == "touch" ? ["tap", "drag"] : (string[])[name]))
        {
            var phrase = new Phrase(this, me, name);
            events.AddRange(Meant(phrase, PageWords.Happenings, static type => new KWEvent { actionType = type }) ?? throw new FormatException(phrase.Mistake));
        }
        foreach (var e in events)
        {
            Fill(e, told, guard, me, carried: !numbered && e.actionType == ActionType.EndDrag);
            if (events.Exists(static e => e.actionType == ActionType.Click)) Hear(e);
        }
        if (!numbered && events.Exists(static e => e.actionType == ActionType.None && !e.conditions.Exists(IsTime)))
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
        // The row of ifs that an else can belong to.
        ConditionTrigger? open = null;
        Each(told.Under, line =>
        {
            if (line.Step > 0) throw new FormatException($"The number stands before what happens: '{line.Step}. {told.Head}: {line.Text}'.");
            if (line.Text.StartsWith("with it", StringComparison.Ordinal))
            {
                e.additionActions.Add(Follow(line.Text, me, e.actionType));
                return;
            }
            if (!line.HasColon)
            {
                if (line.Under.Count > 0) throw new FormatException("Nothing belongs to an answer: what stands below it stands too far in.");
                e.results.AddRange(Answers(line.Text, me));
                return;
            }
            if (line.Head.StartsWith("if ", StringComparison.Ordinal))
            {
                if (open is not null) Otherwise(open, me, []);
                if (e.results.Count > 0) throw new FormatException("What is answered in any case comes after the ifs.");
                open = Case(line, line.Head["if ".Length..], me);
                JustSet(e, open);
                e.conditions.Add(open);
                return;
            }
            if (line.Head != "else" && !line.Head.StartsWith("else if ", StringComparison.Ordinal)) throw new FormatException($"'{line.Head}' is neither an if nor an answer.");
            if (open is null) throw new FormatException("An 'else' needs an 'if' above it.");
            if (line.Head == "else")
            {
                if (line.Rest != "wait") Otherwise(open, me, Below(line, me));
                open = null;
                return;
            }
            var other = Case(line, line.Head["else if ".Length..], me);
            if (open.conditionType != other.conditionType) throw new FormatException("What touches, what counts and what stands somewhere can't be mixed in one row of ifs: begin another.");
            open.groups.AddRange(other.groups);
        });
        line = told;
        if (open is not null) Otherwise(open, me, carried ? Answers("play home, sound drop", me) : []);
        // Time passes while all else holds.
        e.conditions = [.. e.conditions.OrderBy(IsTime)];
    }

    /// <summary>A test with the answers for when it holds.</summary>
    ConditionTrigger Case(PageLine line, string test, RiddleThing me)
    {
        var (condition, results) = (Condition(test, me), Below(line, me));
        if (condition.groups.Count == 0) throw new FormatException($"'{test}' belongs to what happens: 'touching if {test}:'.");
        foreach (var group in condition.groups) group.results = results;
        return condition;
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

    ConditionTrigger Condition(string text, RiddleThing me)
    {
        var phrase = new Phrase(this, me, text);
        return Meant(phrase, PageWords.Tests, static type => new ConditionTrigger { conditionType = type })?[0] ?? throw new FormatException(phrase.Mistake);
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
            results.AddRange(Meant(phrase, PageWords.Answers, static type => new TriggerResult { resultType = type }) ?? Inline(phrase) ?? throw new FormatException(phrase.Mistake));
        }
        foreach (var result in results) Given.Add((line.Number, me, answered, result));
        return results;
    }

    public static bool IsSound(TriggerResult result) => result.resultType == ResultType.PlaySound;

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

    /// <summary>The answers for any case, and those of each if.</summary>
    static IEnumerable<List<TriggerResult>> Lists(KWEvent e) => [e.results, .. e.conditions.SelectMany(static condition => condition.groups).Select(static group => group.results)];

    public static IEnumerable<TriggerResult> All(KWEvent e) => Lists(e).SelectMany(static results => results);

    // Steps. A trigger that leads itself somewhere goes one further, and from the last step to the first.

    /// <summary>Stands for the step that an answer belongs to, until all are known.</summary>
    public const int Here = -1;

    void OwnSteps(RiddleThing me)
    {
        var clauses = me.Trigger.clauses;
        var leads = clauses.SelectMany((clause, step) => clause.events.SelectMany(All)
            .Where(result => result.resultType == ResultType.ChangeLogicID && result.logicItemID == me.Number).Select(result => (result, To: result.logicid == Here ? step : result.logicid))).Distinct().ToList();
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
            if (result.resultType == ResultType.ChangeLogicID && result.logicItemID != me.Number) result.logicid = Place(Numbered(result.logicItemID), result.logicid);
        var events = Things.SelectMany(static thing => thing.Trigger.clauses).SelectMany(static clause => clause.events).ToList();
        foreach (var results in events.SelectMany(Lists)) results.RemoveAll(static result => IsSound(result) && result.soundName.Length == 0);

        var met = events.SelectMany(static e => e.conditions).SelectMany(static condition => condition.groups).OfType<ContactCheckTrigger>().SelectMany(static group => group.contactItemsID.Skip(1)).ToHashSet();
        var moved = Moved(events);
        foreach (var thing in Things)
        {
            var touched = met.Contains(thing.Number) || (thing.Trigger.goalItem && !ToMend) || thing.Trigger.clauses.Exists(static clause => clause.events.Exists(static e => gestures.Contains(e.actionType)));
            thing.Clip.rayTar = thing.Unlocked || (touched && !thing.Locked);
            foreach (var (_, _, motion) in thing.Motions)
            {
                if (IsThereAndBack(motion)) motion.autoKill = motion.loops != -1 && !moved.Contains((thing.Number, Changes(motion)));
                if (motion is DoAnim_Trigger figure) figure.configNum = Name.Split('_')[0];
                if (motion is DoFrameAnim_Trigger film) film.sprites = Array.ConvertAll(film.sprites, picture => Find(picture)?.Clip.clipName ?? picture);
                thing.Clip.clipAnimations.Add(motion);
            }
        }
        CheckGoals();
        if (Name.Length == 0) Mistakes.Add((0, "A page begins with its name and its size: level 78_kite: bg, size 1080 x 1400."));
    }

    /// <summary>Whether each goal can be found, and each hidden thing be shown.</summary>
    void CheckGoals()
    {
        var shown = Given.SelectMany(static row => row.Result.showItemsID.Append(row.Result.callItemID).Append(row.Result.dragItemID).Select(id => (Id: id, Alone: id == row.Me.Number))).ToLookup(static row => row.Id, static row => row.Alone);
        foreach (var thing in Things)
        {
            line = new(thing.Line, 0, 0, "");
            var goal = thing.Trigger.goalItem && !ToMend;
            if (!thing.Clip.enable && (goal || shown.Contains(thing.Number)) && shown[thing.Number].All(static alone => alone)) Wrong($"Nothing shows {thing.Name}: what is hidden hears nothing, so it can't do it itself.");
            if (goal && thing.Goal == 0) Wrong($"The place of its card is missing: goal {Things.Max(static other => other.Goal) + 1}.");
            if (thing.Goal > 0 && Things.Find(other => other.Goal == thing.Goal) is { } first && first != thing) Wrong($"{first.Name} is goal {thing.Goal} already.");
        }
    }

    // A motion there and back leaves a thing as it was in the beginning, unless something else changes it for good: then as it was before.

    static bool IsThereAndBack(BaseAnimation_Trigger motion) => motion is TweenAnimation_Trigger<Vector3> { loopType: Loop.BackAndForth } or TweenAnimation_Trigger<Color> { loopType: Loop.BackAndForth };

    /// <summary>The answer that would change the same.</summary>
    static ResultType Changes(BaseAnimation_Trigger motion) => motion switch
    {
        DoRotate_Trigger => ResultType.ChangeRotate,
        DoScale_Trigger => ResultType.ChangeScale,
        DOColor_Trigger => ResultType.ChangeColor,
        _ => ResultType.ChangePosition,
    };

    /// <summary>What is changed for good: of which thing, and by which answer it could be.</summary>
    HashSet<(int, ResultType)> Moved(List<KWEvent> events) =>
    [
        .. Things.SelectMany(static thing => thing.Motions.Select(static row => row.Motion).Where(motion => !motion.autoKill && !IsThereAndBack(motion) && !LeadsHome(thing, motion)).Select(motion => (thing.Number, Changes(motion)))),
        .. Given.Select(static row => row.Result).Select(static result => result.resultType switch
        {
            ResultType.AddToDragList => (result.dragItemID, ResultType.ChangePosition),
            ResultType.ChangeColor => (result.colorTargetGoID, ResultType.ChangeColor),
            _ => (result.tsfItemID, result.resultType),
        }),
        .. events.SelectMany(static e => e.additionActions).Select(static follow => (follow.tsfItemID, follow.addActionType switch
        {
            AdditionActionType.ChangePosition => ResultType.ChangePosition,
            AdditionActionType.ChangeRotate => ResultType.ChangeRotate,
            _ => ResultType.ChangeScale,
        })),
    ];

    static bool LeadsHome(RiddleThing thing, BaseAnimation_Trigger motion) => motion switch
    {
        DoMove_Trigger move => (move.End.X, move.End.Y) == (thing.Clip.dx, thing.Clip.dy),
        DoRotate_Trigger turn => turn.End == thing.Clip.startRotate,
        DoScale_Trigger scale => scale.End == thing.Clip.startScale,
        DOColor_Trigger tint => tint.End == thing.Clip.startColor,
        DoPath_Trigger path => path.closePath,
        _ => true,
    };
}
