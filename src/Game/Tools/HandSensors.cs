namespace Peekarium;

/// <summary>Sensors in the developer's hand, for a machine that has none.</summary>
public sealed class HandSensors : ISensors
{
    public bool HasGyroscope { get; set; } = true;
    public Vector3 Acceleration { get; set; } = new(0, -1, 0);
    public Vector3 Gravity { get; set; } = new(0, -1, 0);
    public Vector3 Turning { get; set; }
    public Battery Battery { get; set; } = Battery.Discharging;
}
