namespace Peekarium;

/// <summary>What every window about an event is told.</summary>
public abstract class MuseumEventContextData(MuseumEventConfig config) : BaseWindowContextData
{
    public MuseumEventConfig config = config;
}

/// <param name="callBack">Told what the player has answered.</param>
public sealed class MuseumEventConfigContextData(MuseumEventConfig config, Action<bool>? callBack, MuseumEventData? data) : MuseumEventContextData(config)
{
    public MuseumEventData? data = data;
    public Action<bool>? callBack = callBack;
}

public sealed class MuseumEventRichContextData(MuseumEventConfig config, Action<bool> call) : MuseumEventContextData(config)
{
    /// <summary>1 for a thief who was caught.</summary>
    public int state;
    public Action<bool> call = call;
}

public sealed class MuseumPermanentConfigContextData(MuseumEventConfig config) : MuseumEventContextData(config);

public sealed class MuseumFoundStarWindowContextData(MuseumEventConfig config, MuseumEventData data) : MuseumEventContextData(config)
{
    public MuseumEventData data = data;
}
