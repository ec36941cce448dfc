namespace Peekarium;

/// <summary>One of the modes at the bottom of the menu, with a lock while it is shut and a dot when something new waits in it.</summary>
public sealed class ModeButton : TabButton
{
    public const float BarHeight = 190;

    readonly Image lockIcon;

    public ModeButton(string name, string? key, string icon, Action clicked) : base(name, key, icon)
    {
        Clicked = clicked;
        lockIcon = Add(new Image("LockIcon", "lock") { Size = new(62), AnchoredPosition = new(44, -2) });
        RedDot = Add(new RedDot("RedDot") { AnchoredPosition = new(-34, -24), Active = false });
    }

    public RedDot RedDot { get; }
    public bool Locked { get => lockIcon.Active; set => lockIcon.Active = value; }
}

/// <summary>Keeps the red dots of the mode buttons.</summary>
public sealed class MenuRedDotDisplay(string name) : Node(name)
{
    public required Node DecodeRectRedDot { get; init; }
    public required Node MuseumRectRedDot { get; init; }
    public required Node FindItemRectRedDot { get; init; }
    public required Node PvpModeRedDot { get; init; }

    protected override void OnCreate()
    {
        On<RedDotHelper.RedDotEvent>(told => Look(told.RedDotType));
        On<PetMoodEmptyEvent>(_ => MuseumRectRedDot.Active |= !UIMenuWindow.Shows(MenuPanel.Museum));
    }

    void Look(string type)
    {
        var (props, all) = (ConfigurationManager.I.props, type == RedDotHelper.MenuRedDot);
        if (all || type == RedDotHelper.DecodeRectRedDot)
            DecodeRectRedDot.Active = AcquirePicHelper.HasTargetAcquireStateDecodeLevel(AcquireState.TimeComplete) || New(props.unlockDecode, UnlockModeUtils.FirstIntoDecodeMode);
        if (all || type == RedDotHelper.MuseumRectRedDot) MuseumRectRedDot.Active = New(props.unlockMuseum, UnlockModeUtils.FirstIntoMuseum);
        if (all || type == RedDotHelper.ChallengeRect) PvpModeRedDot.Active = New(props.unlockPvP, UnlockModeUtils.FirstIntoPVPMode);
        if (all || type == RedDotHelper.FindItemRectRedDot)
        {
            FindItemRectRedDot.Active = AcquirePicHelper.HasTargetAcquireStateFindHideLevel(AcquireState.TimeComplete)
                || New(props.unlockFindHide, UnlockModeUtils.FirstIntoFindHideMode)
                || New(props.unlockFindObj, UnlockModeUtils.FirstIntoFindObjMode)
                || New(props.unlockDifferent, UnlockModeUtils.FirstIntoDifferentMode);
        }
    }

    static bool New(bool unlocked, string visited) => unlocked && !Store.Has(visited);
}
