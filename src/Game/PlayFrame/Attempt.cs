using static Peekarium.AdjustHelper;

namespace Peekarium;

/// <summary>One go at a level: its clock, its stars, what was found when, and what helped.</summary>
public sealed class Attempt
{
    readonly List<PropClip> startProps = [new(PropsHelper.PropID_Glass, PropsHelper.GetProp_Glass()), new(PropsHelper.PropID_Timer, PropsHelper.GetProp_Timer())], usedProps = [];
    readonly List<Step> steps = [];
    double lastFind = Stage.Now.Time;

    /// <summary>The play clock, pauses counted.</summary>
    public float Seconds { get; set; }
    public int Stars { get; set; }
    /// <summary>Finds that are still being shown.</summary>
    public int Flying { get; set; }
    public bool UsedTools { get; set; }
    /// <summary>How the level was skipped: by a video (3) or a magnifier (4).</summary>
    public int Skipped { get; set; }

    /// <summary>Takes the goal's place in the goal bar.</summary>
    public void Found(int index)
    {
        var now = Stage.Now.Time;
        steps.Add(new(index, (int)(now - lastFind)));
        lastFind = now;
    }

    public void Use(int prop)
    {
        if (usedProps.Find(used => used.PropID == prop) is { } known) known.PropQuantity++;
        else usedProps.Add(new(prop, 1));
    }

    /// <param name="unfinished">Told of a level that was neither won nor skipped.</param>
    public void ReportEnd(Action<int> unfinished)
    {
        var time = (int)Seconds;
        if (Stars >= 1) ZQReportHelper.LevelCompleteReport(UsedTools ? 2 : 1, time, Stars);
        else if (Skipped > 0) ZQReportHelper.LevelCompleteReport(Skipped, time, Stars);
        else unfinished(time);
    }

    public StageEvent_Old Summary(int gameType, LevelContextData? level, int goals, int result, int score) => new()
    {
        stage_type = gameType,
        stage = level?.levelID ?? 0,
        stage_sub = level?.chapterID ?? 0,
        play_time = (int)Seconds,
        keep_tool = ToCustomString(startProps),
        use_tool = ToCustomString(usedProps),
        steps_design = goals,
        steps_time = ToCustomString(steps),
        score = score,
        result = result,
    };
}
