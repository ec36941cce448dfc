using static Peekarium.PropsHelper;

namespace Peekarium;

/// <summary>A prop that is counted, for all that pass props on. Its pictures and name are in the prop table.</summary>
/// <param name="Number">What reports call it.</param>
/// <param name="Reported">What those to the in-house service do.</param>
/// <param name="Change">Levels are played with it: this says to the screens, and to the host, that its count has changed.</param>
/// <param name="Online">The online save has its count.</param>
public sealed record Prop(int Id, string Number = "0", string? Reported = null, string? Change = null, bool Online = true)
{
    public static IReadOnlyList<Prop> All { get; } =
    [
        new(PropID_Glass, "1", ZQReportHelper.PROP_MAGNITIER, EventType_GlassChange),
        new(PropID_Timer, "2", ZQReportHelper.PROP_TIMER, EventType_TimerChange),
        new(PropID_PetCoin, Online: false),
        new(PropID_Scanner, "3", ZQReportHelper.PROP_SCANNER, EventType_ScannerChange),
        new(PropID_GlassFragment, "5", ZQReportHelper.PROP_MAGNITIER_CHIP),
        new(PropID_TimerFragment, "6", ZQReportHelper.PROP_TIMER_CHIP),
    ];

    public static Prop? Of(int id) => All.FirstOrDefault(prop => prop.Id == id);
}
