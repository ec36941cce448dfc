namespace Peekarium;

/// <summary>The first level once had other goals. Who has passed it then has all of the new ones, too.</summary>
public static class ForceCompleteFirstDeceodeLevel
{
    const string Done = "flag_CompletelyFirstDecodeLevel";

    public static void Check()
    {
        if (!Flag.First(Done)) return;
        if (ConfigurationManager.I.GetWebLevelInfo_DecodeForName("01") is { passLevel: true } first) (first.starCount, first.foundClips) = (3, [20, 1, 38]);
        ConfigurationManager.I.WriteDecodeInfo();
    }
}
