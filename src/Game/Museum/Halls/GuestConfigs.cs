/*
 * Plain data rows with no behaviour for visitors, museum events and event pools; a field that is
 * not filled keeps the default written here.
 */
namespace Peekarium;

public sealed class VisitorConfig
{
    public int id;
    /// <summary>Its figure.</summary>
    public string name = "";
    public double aniSpeed;
    public double minSpeed;
    public double maxSpeed;
}

/// <summary>
/// Numbering runs on from 1, so live is 2 and starBuff 5; an unset trigger_type holds 0, which
/// names none of them.
/// </summary>
public enum MuseumTriggerType { avatar = 1, live, lvup, unlock, starBuff }

public enum MuseumEventType { rich = 1, star, thief }

public sealed class MuseumEventConfig
{
    public int id;
    public MuseumTriggerType trigger_type;
    public MuseumEventType event_type;
    public int time;
    public int[] trigger_value = [];
    public int[] event_value = [];
    public string animatorKey = "";
    public double aniSpeed;
    public double moveSpeed = 200;
    public double[] anniDurs = [];
}

public sealed class MuseumEventPoolConfig
{
    public int id;
    public int[] event_Ids = [];
    public int[] weights = [];
}
