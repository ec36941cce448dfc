namespace Peekarium;

/// <summary>Bath day for pirates: a finger leads somebody along a plank.</summary>
public sealed class Level_36 : DecodeLevelBase, IActionEvent<float[]>, IActionEvent<int[]>
{
    const int Start = -999, Stop = -998, Lift = -997, PutBack = -996, Steps = 5, End = Steps - 1;

    KWTrigger? mTrigger, checkTrigger, tempTran;
    Node? parentTran;
    int sibling;
    float minX, dis = 1;
    bool startFlag;

    public override void Init(UISeventhModeWindow? window)
    {
        base.Init(null);
        (mTrigger, tempTran, startFlag) = (null, null, false);
    }

    /// <summary>Begins or ends to follow the finger between two markers.</summary>
    public void InvokeAction(int triggerId, float[]? value)
    {
        if (triggerId <= 0) return;
        switch (value)
        {
            case [Start, var from, var to, var check, ..]:
                mTrigger = Trigger(triggerId);
                if (mTrigger is null || Trigger((int)from) is not { } first || Trigger((int)to) is not { } last) return;
                minX = first.ScreenPosition.X;
                dis = Math.Max(Math.Abs(last.ScreenPosition.X - minX), 1);
                (checkTrigger, startFlag) = (Trigger((int)check), true);
                break;
            case [Stop, ..]:
                startFlag = false;
                if (mTrigger is { stateValue: not End }) mTrigger.stateValue = 0;
                checkTrigger?.Hits = true;
                break;
        }
    }

    protected override void OnUpdate()
    {
        if (!startFlag || mTrigger is null || Stage.Now.Touches is not [var finger, ..]) return;
        var way = (finger.Position.X - minX) / dis;
        mTrigger.stateValue = way < 0 ? 0 : Math.Min((int)(way * Steps + 1e-4f), End);
        if (mTrigger.stateValue == End) checkTrigger?.Hits = false;
    }

    /// <summary>Takes a clip out of what moves it, and puts it back.</summary>
    public void InvokeAction(int triggerId, int[]? value)
    {
        if (triggerId <= 0) return;
        switch (value)
        {
            case [Lift, ..] when Trigger(triggerId) is { Parent: { Parent: { } root } parent } clip:
                (tempTran, parentTran, sibling) = (clip, parent, clip.SiblingIndex);
                clip.SetParent(root, keepWorld: true);
                break;
            case [PutBack, ..] when tempTran.Alive() && parentTran.Alive():
                tempTran.SetParent(parentTran, keepWorld: true);
                tempTran.SiblingIndex = sibling;
                break;
        }
    }
}
