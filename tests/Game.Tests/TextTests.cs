using System.Text;

namespace Peekarium.Tests;

public class TextTests
{
    [Theory]
    [InlineData("fr-FR en-US", "French")]
    [InlineData("xx-YY de-AT", "German")]
    [InlineData("zh-CN", "ChineseSimplified")]
    [InlineData("zh-HK", "ChineseTraditional")]
    [InlineData("zh", "ChineseTraditional")]
    [InlineData("zh-Hans-DE", "ChineseSimplified")]
    [InlineData("iw-IL nb-NO", "English")]
    [InlineData("", "English")]
    public void The_device_s_first_known_language_is_taken(string locales, string language) =>
        Assert.Equal(language, SystemLanguageExtend.OfDevice(locales.Split(' ')).Name);

    [Fact]
    public void A_table_skips_marked_records_and_keeps_absent_texts()
    {
        using var table = new MemoryStream();
        using var writer = new BinaryWriter(table);
        writer.Write("QLTA"u8);
        writer.Write(1u);
        Write("a", 4, "old");
        writer.Write([1, 9, 9, 9]);
        Write("b", 0, "");
        Write("c", 1, "");
        Write("a", 4, "new");
        var texts = new Dictionary<string, string?>();
        LanguageTextAsset.Reader(table.ToArray(), texts);
        Assert.Equal(new() { ["a"] = "new", ["b"] = null, ["c"] = "" }, texts);
        Assert.Throws<EndOfStreamException>(() => LanguageTextAsset.Reader(table.ToArray()[..^1], texts));

        void Write(string key, ushort code, string text)
        {
            writer.Write([0, (byte)key.Length]);
            writer.Write(code);
            writer.Write(Encoding.UTF8.GetBytes(key + text));
        }
    }

    [Fact]
    public void Texts_follow_the_language_and_a_language_without_a_table_speaks_English()
    {
        var stage = new Stage(new StageSetup { Platform = new NoPlatform { Locales = ["de-DE"] } });
        using var _ = stage.Enter();
        var label = stage.Spawn(new Label("label", Strings.Setting));
        Assert.Equal("Tag 3", I18n.GetFormattedText(Strings.DayCount, 3));
        I18n.Instance.CurrentLanguageExtend = SystemLanguageExtend.Japanese;
        Assert.Equal("3日目", I18n.GetFormattedText(Strings.DayCount, 3));
        Assert.Equal("設定", label.Text);
        I18n.Instance.CurrentLanguageExtend = SystemLanguageExtend.Icelandic;
        Assert.Equal("Day 3", I18n.GetFormattedText(Strings.DayCount, 3));
        Assert.Null(I18n.GetTextOrNull("NoSuchKey"));
        Assert.Throws<ResourcesNotFoundException>(() => I18n.GetText("NoSuchKey"));
    }

    [Fact]
    public void What_a_cut_table_lost_is_said_in_English()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            var shipped = new Stage(new StageSetup()).Resources.Folder + "/KelboI18n/";
            var own = Directory.CreateDirectory(folder + "/KelboI18n").FullName;
            foreach (var file in Directory.GetFiles(shipped)) File.WriteAllBytes(Path.Combine(own, Path.GetFileName(file)), File.ReadAllBytes(file) is var all && file.Contains("German") ? all[..(all.Length / 2)] : all);
            var stage = new Stage(new StageSetup { Content = folder, Platform = new NoPlatform { Locales = ["de-DE"] } });
            using var _ = stage.Enter();
            Assert.Equal(("Museumsteam", "Growing up"), (I18n.GetTextOrNull("Avatar_list_title"), I18n.GetTextOrNull("Pet2_UI_Details")));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
