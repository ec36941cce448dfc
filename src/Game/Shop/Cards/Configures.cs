namespace Peekarium;

/// <summary>What the cards remember: since when the game is there, and which variants the player has.</summary>
public sealed class Configures
{
    readonly JsonConfigures record;

    public Configures(string version)
    {
        record = Json.Read(Files.Read(Path) is { } data ? System.Text.Encoding.UTF8.GetString(data) : null, ProgressJson.Of<JsonConfigures>()) ?? new();
        if (record.fiv.Length > 0 && record.fit != 0) return;
        if (record.fiv is "") record.fiv = version;
        if (record.fit == 0) record.fit = TimeUtility.GetCurTimeM();
        Commit();
    }

    static string Path => KelboAgent.Host.FilesDir + "/NativeAd/Configures";

    /// <summary>In Unix milliseconds.</summary>
    public long FirstInstallTime => record.fit;
    public string FirstInstallVersion => record.fiv;

    /// <summary>The variant that the player has; empty for none.</summary>
    public string this[AdsJson.AdsType type]
    {
        get => Variant(type);
        set
        {
            Variant(type) = value;
            Commit();
        }
    }

    ref string Variant(AdsJson.AdsType type)
    {
        if (type == AdsJson.AdsType.ListBlock) return ref record.bt;
        if (type == AdsJson.AdsType.ListBanner) return ref record.bat;
        return ref record.ct;
    }

    void Commit() => Files.Write(Path, System.Text.Encoding.UTF8.GetBytes(Json.Write(record, ProgressJson.Of<JsonConfigures>())));
}

public sealed class JsonConfigures
{
    /// <summary>The first start, and the version of then.</summary>
    public long fit;
    public string fiv = "";
    public int ver = 1;
    /// <summary>Variants of the list of cards, of the list of banners, and of the card.</summary>
    public string bt = "", bat = "", ct = "";
}
