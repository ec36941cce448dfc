namespace Peekarium;

public enum FragmentType { Timer, Glass }

/// <summary>Enough fragments of a magnifier or a timer make a whole one.</summary>
public static class Fragments
{
    const int TaskGlassFragment = 43023, TaskTimerFragment = 43024;

    /// <summary>The fragment that the tasks give; 0 while they give none.</summary>
    public static int GetPropID(FragmentType type) => type switch
    {
        FragmentType.Timer => ABTestCell_NewTask1.GetTimerFragmentID(),
        FragmentType.Glass => ABTestCell_NewTask1.GetGlassFragmentID(),
        _ => 0,
    };

    /// <summary>How far the bar of a count is filled. Beyond its end it begins anew.</summary>
    public static float Filled(float percent) => percent > 1 ? percent % 1 : percent;

    /// <summary>Composes one item if there are fragments enough, and says which.</summary>
    public static (int PropID, int Count)? CheckHasUnlockItem(PropConfig? target)
    {
        if (target is not { isPiece: true, composeNum: > 0 } || PropsHelper.GetProp(target.id) < target.composeNum) return null;
        int? whole = target.id switch
        {
            PropsHelper.PropID_GlassFragment or TaskGlassFragment => PropsHelper.PropID_Glass,
            PropsHelper.PropID_TimerFragment or TaskTimerFragment => PropsHelper.PropID_Timer,
            _ => null,
        };
        if (whole is not { } item) return null;
        PropsHelper.ChangeProp(target.id, -target.composeNum);
        PropsHelper.ChangeProp(item, 1);
        return (item, 1);
    }
}
