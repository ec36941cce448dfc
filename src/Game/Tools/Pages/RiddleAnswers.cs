namespace Peekarium;

// What happens to a thing, a colon, and what comes of it.
public sealed partial class Riddle
{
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
        if (me.Wiggles) lines.Add(new(me.Line, 2, 0, "touch: play wiggle"));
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
                Wrong($"The game looks at the first '{Said(me, PageWords.Happenings, twice.Key, twice.First())}' only: put both into one, with 'if'.");
        OwnSteps(me);
    }

    /// <summary>The words for what a level holds, by the row of its kind.</summary>
    public string Said<TType, T>(RiddleThing me, (TType Type, Action<Phrase, T> Say)[] rows, TType type, T what) =>
        Said(me, Array.Find(rows, row => row.Type!.Equals(type)).Say ?? throw new FormatException($"a page has no word for {type}."), what);

    public string Said<T>(RiddleThing me, Action<Phrase, T> say, T what)
    {
        var phrase = new Phrase(this, me);
        say(phrase, what);
        return $"{phrase}";
    }

    // "drop if state = 1:", its answers behind it or below.
    List<KWEvent> Happening(PageLine told, RiddleThing me, bool numbered)
    {
        if (!told.HasColon) throw new FormatException($"After '{told.Text}' a colon is missing.");
        var (head, guard) = told.Head.Split(" if ", 2) is [var before, var tests] ? (before, tests) : (told.Head, "");
        if (head.StartsWith("when ", StringComparison.Ordinal)) (head, guard) = ("when", head["when ".Length..]);
        var events = new List<KWEvent>();
        foreach (var name in head.Split(" or ").SelectMany(static name => name.Split(' ') switch
        {
            ["touch"] => ["tap", "drag"],
            ["swipe", .. var ways, var far] => ways.DefaultIfEmpty("").Select(way => $"swipe {way} {far}"),
            _ => (IEnumerable<string>)[name],
        }))
        {
            var phrase = new Phrase(this, me, name);
            events.Add(phrase.Read(PageWords.Happenings, static type => new KWEvent { actionType = type }) ?? throw new FormatException(phrase.Mistake));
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

    const string TwoRows = "What nothing takes goes home, but with two rows of ifs below a drop nobody knows what is taken: begin the second with 'else if', or end each with an 'else'.";

    /// <summary>Reads what lets the event through, and its answers.</summary>
    void Fill(KWEvent e, PageLine told, string guard, RiddleThing me, bool carried)
    {
        answered = e.actionType;
        foreach (var test in Parts(guard)) e.conditions.Add(Condition(test, me));
        var guards = e.conditions.Count;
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
                if (open is not null && carried) throw new FormatException(TwoRows);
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
        if (open is not null && carried && e.conditions.Count > guards + 1) throw new FormatException(TwoRows);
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
        return phrase.Read(PageWords.Tests, static type => new ConditionTrigger { conditionType = type }) ?? throw new FormatException(phrase.Mistake);
    }

    // Answers

    List<TriggerResult> Answers(string text, RiddleThing me)
    {
        var results = new List<TriggerResult>();
        foreach (var part in Parts(text).SelectMany(Apart))
        {
            if (part == "nothing") continue;
            if (part == "start over") throw new FormatException("'start over' is a line of its own, below the last number.");
            var phrase = new Phrase(this, me, part);
            results.Add(phrase.Read(PageWords.Answers, static type => new TriggerResult { resultType = type }) ?? Inline(phrase) ?? throw new FormatException(MotionOf(me, part) is null ? phrase.Mistake : $"'{part}' is a motion: 'play {part}'."));
        }
        foreach (var result in results) Given.Add((line.Number, me, answered, result));
        return results;
    }

    /// <summary>What is said of several is said of each: "play hen pig hop" is "play hen hop" and "play pig hop". What follows their motions follows the last.</summary>
    IEnumerable<string> Apart(string text)
    {
        text = AndMore().Replace(text, " ");
        var words = text.Split(' ');
        if (words[0] is "show" or "hide") return [text];
        var things = words.Skip(1).TakeWhile(word => word == "it" || Find(word) is not null).ToList();
        var motions = words[0] is "play" or "stop" or "reset" ? words.Skip(1 + things.Count).TakeWhile(static word => word != "then").ToList() : [];
        if (things.Count < 2 && motions.Count < 2) return [text];
        var rest = string.Join(' ', words.Skip(1 + things.Count + motions.Count));
        string[] all = [.. from thing in things.DefaultIfEmpty("") from motion in motions.DefaultIfEmpty("") select $"{words[0]} {thing} {motion} {rest}"];
        return all.Select((answer, i) => i < all.Length - 1 ? answer.Split(" then show ")[0] : answer);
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
        var steps = clauses.Count;
        var leads = clauses.SelectMany((clause, step) => clause.events.SelectMany(All)
            .Where(result => result.resultType == ResultType.ChangeLogicID && result.logicItemID == me.Number).Select(result => (result, To: result.logicid == Here ? step : result.logicid))).Distinct().ToList();
        if (leads.Exists(static lead => lead.To == 1))
        {
            clauses.Insert(1, new() { events = [new()] });
            padded.Add(me);
        }
        foreach (var (result, to) in leads)
        {
            if (to >= steps || (to == 0 && !me.Trigger.loopLogic)) Wrong(to == 0 ? "Nothing leads back to step 1 but 'start over' at the end." : $"There is no step {to + 1}.");
            result.logicid = to == 0 ? clauses.Count - 1 : Place(me, to) - 1;
        }
    }

    int Place(RiddleThing thing, int step) => step > 0 && padded.Contains(thing) ? step + 1 : step;
}
