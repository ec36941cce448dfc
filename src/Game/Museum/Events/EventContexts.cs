namespace Peekarium;

/// <summary>What every window about an event is told.</summary>
public abstract record MuseumEventContextData(MuseumEventConfig config) : BaseWindowContextData;

/// <param name="callBack">Told what the player has answered.</param>
public sealed record MuseumEventConfigContextData(MuseumEventConfig config, Action<bool>? callBack, MuseumEventData? data) : MuseumEventContextData(config);

public sealed record MuseumEventRichContextData(MuseumEventConfig config, Action<bool> call) : MuseumEventContextData(config)
{
    /// <summary>1 for a thief who was caught.</summary>
    public int state;
}

public sealed record MuseumPermanentConfigContextData(MuseumEventConfig config) : MuseumEventContextData(config);

public sealed record MuseumFoundStarWindowContextData(MuseumEventConfig config, MuseumEventData data) : MuseumEventContextData(config);
