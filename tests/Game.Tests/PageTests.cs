namespace Peekarium.Tests;

/// <summary>The pages that riddles are told on.</summary>
public sealed class PageTests
{
    const string Page = """
        level 99_hat: bg, size 1080 x 1400
        hat 3: props/hat, at 0 0, size 100, goal 1
          drop:
            if meets man: hide
        man 5: at 0 -200, size 300
        sad 6, glad 7: at 0 -200, size 90, only sad
        """;

    static Riddle Read(string more) => Riddle.Read($"{Page}\n{more}");

    // Line 7 is the first below the page.
    [Theory]
    [InlineData("cat 8: at 0 0, size 20\n  tap: hide mann", 8, "Is it 'man'?")]
    [InlineData("cat 8: at 0 0, size 20\n  tap: hidden", 8, "Is it 'hide'?")]
    [InlineData("cat 8: at 0 0, size 20\n  tip: hide", 8, "Is it 'tap'?")]
    [InlineData("cat 8: at 0 0, size 20\n  tap: play hop", 8, "a motion of cat")]
    [InlineData("cat 8: at 0 0, size 20\n  tap: turn to 20 in 0.5 s slowly", 8, "'slowly' has no meaning")]
    [InlineData("cat 8: at 0 0, size 20\n  tap: hide\n  touch: show man", 9, "The game looks at the first 'tap' only")]
    [InlineData("cat 8: at 0 0, size 20\n  when man = 1: hide", 8, "number it")]
    [InlineData("cat 8: at 0 0, size 20\n  1. tap: hide\n  drag: hide", 9, "Beside numbered answers all are numbered.")]
    [InlineData("cat 8: at 0 0, size 20\n  drag: hide\n  1. when man = 1: hide", 8, "Beside numbered answers all are numbered.")]
    [InlineData("cat 8: at 0 0, size 20\n  tap:\n    1. hide", 9, "'1. tap: hide'")]
    [InlineData("cat 8: at 0 0, size 20\n  touching:\n    if 0.8 s passed: hide", 9, "'touching if 0.8 s passed:'")]
    [InlineData("cat 8: at 0 0, size 20\n  3. tap: hide", 8, "Step 1 comes next.")]
    [InlineData("cat 8: at 0 0, size 20\n  1. tap: hide, start over", 8, "a line of its own")]
    [InlineData("cat 8: at 0 0, size 20\n  tap:\n    if man = 0: man = 1\n    if man = 1: hide", 10, "All ifs are asked before anything is answered")]
    [InlineData("cat 8: at 0 0, size 20\n  tap:\n    if meets man and hat: hide", 9, "'and' has no meaning")]
    [InlineData("cat 8: at 0 0, size 20\n  tap: show only man", 8, "one is seen at a time")]
    [InlineData("cat: at 0 0, size 20", 7, "'cat 1' is free")]
    [InlineData("cat 3: at 0 0, size 20", 7, "hat has the number 3; 1 is free.")]
    [InlineData("man 8: at 0 0, size 20", 7, "Another thing is called 'man'.")]
    [InlineData("then 8: at 0 0, size 20", 7, "a word of the language")]
    [InlineData("cat 8: size 20", 7, "What is seen has a place and a size")]
    [InlineData("cat 8: at 0 0, size 20, goal 1", 7, "hat is goal 1 already.")]
    [InlineData("cat 8: at 0 0, size 20, goal 2, hidden", 7, "Nothing shows cat")]
    [InlineData("cat 8: at 0 0, size 20, hidden\n  1. when man = 1: show it", 7, "Nothing shows cat")]
    [InlineData("scroll: from 0 0, size 20, speed 1, fast", 7, "'fast' has no meaning")]
    [InlineData("cat 8: at 0 0, size 20, layer 9", 7, "There is no layer 9")]
    [InlineData("cat 8: at 0 0, size 20\n  as dog", 8, "'as' names a thing further up.")]
    [InlineData("cat 8: at 0 0, size 20\n  1. tap: hide man\n  2. tap: go to step 3", 9, "There is no step 3.")]
    [InlineData("cat 8: at 0 0, size 20\n  1. tap: hide man\ndog 9: at 0 0, size 20\n  tap: go to step 2 of cat", 10, "cat has no step 2.")]
    [InlineData("cat 8: at 0 0, size 20\n  drop:\n    if meets man: hide\n    if meets hat: show man", 10, "'else if'")]
    [InlineData("tap: hide man", 7, "stands below that one")]
    [InlineData("cat 8: at 0 0, size 0", 7, "more than 0")]
    [InlineData("cat 8: at 0 0, size 20\n  tap: hide,\ndog 9: at 0 0, size 20\n  tap: hid", 10, "Is it 'hide'?")]
    public void A_mistake_has_its_line_and_says_what_to_do(string more, int line, string says)
    {
        var mistake = Assert.Single(Read(more).Mistakes);
        Assert.Equal(line, mistake.Line);
        Assert.Contains(says, mistake.Text);
    }

    [Fact]
    public void All_mistakes_are_told_at_once() => Assert.Equal([8, 9, 10], Read("cat 8: at 0 0, size 20\n  tap: hid\n  drag: blow\n  drop: sit").Mistakes.Select(static mistake => mistake.Line));

    /// <summary>An event of a thing, as the game reads it.</summary>
    static KWEvent Event(Riddle riddle, string thing, ActionType type, int clause = 0) => riddle.Find(thing)!.Trigger.clauses[clause].events.Single(e => e.actionType == type);

    [Fact]
    public void What_answers_a_drop_is_carried_and_goes_home_where_nothing_takes_it()
    {
        var riddle = Read("");
        Assert.Empty(riddle.Mistakes);
        Assert.Contains(Event(riddle, "hat", ActionType.BeginDrag).results, static result => result is { resultType: ResultType.AddToDragList, dragItemID: 3 });
        var home = Event(riddle, "hat", ActionType.EndDrag).conditions.Single().groups[^1].results[0];
        Assert.Equal(Vector3.Zero, Assert.IsType<DoMove_Trigger>(riddle.Find("hat")!.Clip.clipAnimations.Find(motion => motion.animID == home.animID)).End);
        Assert.Equal("tap", Event(riddle, "hat", ActionType.Click).clickSound);
    }

    [Fact]
    public void Places_are_counted_from_the_middle_whatever_a_thing_turns_round()
    {
        var cat = Read("cat 8: at 10 20, size 100 x 200, pivot 0.5 0\n  tap: move to 30 40 in 1 s").Find("cat")!;
        Assert.Equal((10, -80), (cat.Clip.dx, cat.Clip.dy));
        Assert.Equal(new(30, -60, 0), ((DoMove_Trigger)cat.Clip.clipAnimations.Single()).End);
    }

    [Fact]
    public void A_second_step_can_be_come_back_to()
    {
        var riddle = Read("cat 8: at 0 0, size 20\n  1. tap: hide man\n  2. tap: show man, stay\ndog 9: at 0 0, size 20\n  tap: go to step 2 of cat");
        var trigger = riddle.Find("cat")!.Trigger;
        Assert.Equal(3, trigger.clauses.Count);
        Assert.Equal(1, Event(riddle, "cat", ActionType.Click, clause: 2).results.Single(static result => result.resultType == ResultType.ChangeLogicID).logicid);
        Assert.Equal(2, Event(riddle, "dog", ActionType.Click).results[0].logicid);
    }

    [Fact]
    public void What_is_written_anew_keeps_the_colour_of_a_night_and_the_jolt_of_a_room()
    {
        var page = $"{Page}\nnight 8: unseen, at 0 0, size 100, colour #1A1F4A78\n  tap: jolt 1 by 80 in 0.26 s\n";
        var level = Riddle.Read(page).Level();
        var night = level.pages[0].clipInfos.Single(static clip => clip.clipName == "night");
        night.width = 200;
        night.triggerInfo!.clauses[0].events[0].results.Add(new() { resultType = ResultType.MobileVibration, vibCount = 3 });
        Assert.EndsWith("\nnight 8: unseen, at 0 0, size 200 x 100, colour #1A1F4A78\n  tap: jolt 1 by 80 in 0.26 s, buzz 3\n", RiddleWriter.Mend(page, level));
    }

    [Fact]
    public void A_long_row_of_names_goes_on_after_an_and() => Assert.Empty(Read("cat 8: at 0 0, size 20\n  tap: play hat and\n    man wiggle, lock hat and\n    man").Mistakes);

    [Fact]
    public void What_a_thing_does_goes_with_it_when_it_is_moved()
    {
        var page = $"{Page}\ncat 8: at 0 0, size 100\n  tap: move by 0 26 in 0.2 s and back\n";
        var level = Riddle.Read(page).Level();
        foreach (var clip in level.pages[0].clipInfos.Where(static clip => clip.clipName is "hat" or "cat")) clip.dx += 40;
        Assert.Equal(page.Replace("at 0 0,", "at 40 0,"), RiddleWriter.Mend(page, level));
    }

    [Fact]
    public void A_touch_is_heard_in_each_case_that_has_no_sound()
    {
        var groups = Event(Read("cat 8: at 0 0, size 20\n  touch:\n    if man = 0: sound star\n    else: hide"), "cat", ActionType.BeginDrag).conditions.Single().groups;
        Assert.Equal(["star", "tap"], groups.Select(static group => group.results.Single(static result => result.resultType == ResultType.PlaySound).soundName));
    }
}
