namespace Peekarium;

/// <summary>Continue, restart and leave; each may be missing.</summary>
public sealed record PauseContextData(Action? closeCallback, Action? restartCallback, Action? backCallback) : BaseWindowContextData;

/// <summary>Interrupts a level, and leads back into it, to its start or out of it. It knows nothing of levels: it runs one of the actions that it was given.</summary>
public sealed class UIPauseWindow : PopupWindow
{
    readonly PushButton restart;
    PauseContextData actions = new(null, null, null);

    public UIPauseWindow()
    {
        PageType = 3;
        Add(Container = new PopupFrame("Container", 860, 1040)
        {
            Children =
            [
                new Title("title", Strings.PAUSE),
                .. AudioSwitch.All(246, 286),
                new GreenButton("continue", Strings.M_45, "play") { Size = new(560, 148), Y = 50, Clicked = Continue },
                restart = new BlueButton("restart", Strings.Restart, "restart") { Size = new(560, 148), Y = -140, Clicked = () => Close(actions.restartCallback) },
                new OrangeButton("back", Strings.M_46, "home") { Size = new(560, 148), Y = -330, Clicked = () => Close(actions.backCallback) },
                new CloseButton { Clicked = Continue },
            ],
        });
    }

    protected override bool OnBack()
    {
        Continue();
        return true;
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        actions = contextData as PauseContextData ?? new(null, null, null);
        restart.Off = actions.restartCallback is null;
        base.ShowWindow(contextData);
    }

    void Continue() => Close(actions.closeCallback);
}
