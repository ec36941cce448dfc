namespace Peekarium.Desktop;

/// <summary>The host's own words in the player's language.</summary>
sealed record HostTexts(string Shop, string Video, string NoPage, string Restored, string Full)
{
    public static HostTexts Now
    {
        get
        {
            var rows = Rows().ToDictionary(static row => row[0], static row => new HostTexts(row[1], row[2], row[3], row[4], row[5]));
            return rows.GetValueOrDefault(I18n.Instance.CurrentLanguageExtend.Name) ?? rows["English"];
        }
    }

    static IEnumerable<string[]> Rows()
    {
        using var file = new StreamReader(typeof(HostTexts).Assembly.GetManifestResourceStream("HostTexts.tsv")!);
        while (file.ReadLine() is { } line) yield return line.Split('\t');
    }
}
