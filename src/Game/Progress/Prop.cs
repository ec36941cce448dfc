using static Peekarium.PropsHelper;

namespace Peekarium;

/// <summary>A prop that is counted, for all that pass props on. Its pictures and name are in the prop table.</summary>
/// <param name="Number">What reports call it.</param>
/// <param name="Change">Levels are played with it: this says to the screens, and to the host, that its count has changed.</param>
/// <param name="Online">The online save has its count.</param>
public sealed record Prop(int Id, string Number = "0", string? Change = null, bool Online = true)
{
    public static IReadOnlyList<Prop> All { get; } =
    [
        new(PropID_Glass, "1", EventType_GlassChange),
        new(PropID_Timer, "2", EventType_TimerChange),
        new(PropID_PetCoin, Online: false),
        new(PropID_Scanner, "3", EventType_ScannerChange),
        new(PropID_GlassFragment, "5"),
        new(PropID_TimerFragment, "6"),
    ];

    public static Prop? Of(int id) => All.FirstOrDefault(prop => prop.Id == id);
}
