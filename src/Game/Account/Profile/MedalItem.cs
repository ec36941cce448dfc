/*
 * Describes a badge and draws its card. MedalItem settles the look once, in its constructor, from
 * the config and the acquired flag: colour icon and done mark for a badge the player has, gray
 * icon and lock for one still to be earned.
 */
namespace Peekarium;

/// <summary>A badge, the item that stands for it, and the task that brings it.</summary>
public sealed class MedalConfig
{
    public int id;
    public string badgeIcon = "";
    public string badgeNameTextId = "";
    /// <summary>
    /// Used only to describe how the badge is earned, not to decide whether the player has it.
    /// </summary>
    public int linkTaskId;
    /// <summary>
    /// UIPersonalWindow treats the badge as acquired when the player's count of this prop is above
    /// zero.
    /// </summary>
    public int linkPropId;
}

/// <summary>A badge that the player has, or how it is earned.</summary>
public sealed class MedalItem : Card
{
    static readonly Color AcquiredColor = Color.Of("#9D8A6C");

    public MedalItem(MedalConfig cfg, bool acquired) : base($"MedalItem_{cfg.id}", null, 884, 228)
    {
        // A null task leaves the description empty, and the card is still shown.
        var task = TaskHelper.GetTaskConfig(cfg.linkTaskId);
        Children =
        [
            new Image("m_Icon") { Sprite = SpriteManager.I.GetPropIcon(cfg.badgeIcon), Size = new(170), X = -328, Gray = acquired ? 0 : 1 },
            new Image("m_Lock", "lock") { Size = new(76), AnchoredPosition = new(-264, -62), Active = !acquired },
            new DoneMark("m_Acquired", 92) { X = 356, Active = acquired },
            new Label("m_Title", cfg.badgeNameTextId) { Look = TextLook.Heading, FontSize = 48, SmallestSize = 30, Align = Align.Left, Size = new(500, 70), AnchoredPosition = new(36, 48) },
            new Label("m_Describe")
            {
                Text = task is null ? "" : TaskItem.FormatDescribe(task.taskTargetType, task.logicValue),
                FontSize = 38, SmallestSize = 26, Align = Align.Left, Size = new(500, 100), AnchoredPosition = new(36, -38), Tint = acquired ? AcquiredColor : Label.Ink,
            },
        ];
    }
}
