namespace Peekarium.Engine.Tests;

public sealed class TextTests
{
    readonly Stage stage = new(new StageSetup());

    [Theory]
    [InlineData("one two three four", 210, "one two|three four")]
    [InlineData("one\n\ntwo  ", 190, "one||two")]
    [InlineData("Incomprehensibilities", 190, "Incompre|hensibiliti|es")]
    [InlineData("find-the-bear 1-2", 190, "find-the-|bear 1-2")]
    // Signs that the fonts lack are a box one em wide: four fit here.
    [InlineData("隠された、「宝」です", 170, "隠され|た、|「宝」で|す")]
    [InlineData("新しいお宝をさがす", 290, "新しいお宝を|さがす")]
    [InlineData("한국어 텍스트", 170, "한국어|텍스트")]
    [InlineData("ไปเล่นเกมและรับรางวัล", 330, "ไปเล่นเกม|และรับราง|วัล")]
    public void Lines_break_where_their_script_allows(string text, float width, string lines)
    {
        using var _ = stage.Enter();
        var label = new Label("text") { Text = text, FontSize = 40, Size = new(width, 0), Align = Align.Left };
        Assert.Equal(lines.Split('|'), Lines(label));
    }

    [Fact]
    public void A_text_in_the_middle_leaves_no_word_alone()
    {
        using var _ = stage.Enter();
        var label = new Label("text") { Text = "one two three four", FontSize = 40, Size = new(300, 0) };
        Assert.Equal(["one two", "three four"], Lines(label));
        label.Align = Align.Left;
        Assert.Equal(["one two three", "four"], Lines(label));
    }

    [Fact]
    public void Lines_that_are_read_from_the_right_begin_there()
    {
        using var _ = stage.Enter();
        var label = new Label("text") { Text = "אב אב אב אבגד", FontSize = 40, Size = new(330, 0), Align = Align.Left };
        Assert.Equal(2, label.Lines.Count);
        Assert.All(label.Lines, static line => Assert.Equal(330, line.Left + line.Width, 0.1f));
    }

    static IEnumerable<string> Lines(Label label) => label.Lines.Select(line => label.Plain.Substring(line.First, line.Length));

    [Fact]
    public void Half_a_sign_is_drawn_as_a_missing_one()
    {
        var stage = new Stage(new StageSetup { SystemFonts = true });
        using var _ = stage.Enter();
        Assert.True(new Label("text") { Text = "a\uD83D" }.Preferred.X > new Label("text") { Text = "a" }.Preferred.X);
    }

    // Another face's letters among the drawn ones jump out of the line.
    [Fact]
    public void Headings_are_drawn_with_the_games_own_letters()
    {
        using var _ = stage.Enter();
        Assert.All("ÄöüßçéêñğışİżłąőůæœøơếạЩяй", sign => Assert.Same(Fonts.Missing, new Fonts().For(sign, default, TextLook.Heading, null)));
    }

    [Theory]
    [InlineData("abc 1.5", false, "0000000")]
    [InlineData("אב 12.5% ג", false, "1112222211")]
    [InlineData("אב abc 7!", false, "111222221")]
    [InlineData("abc (אב) 7", false, "0000011000")]
    [InlineData("abc אב 7, 8", false, "00001112112")]
    [InlineData("abc אב!", true, "2221111")]
    public void Signs_run_in_the_direction_of_their_letters(string text, bool toLeft, string levels) =>
        Assert.Equal(levels, string.Concat(Bidi.Levels(text, toLeft)));

    [Theory]
    [InlineData("<color=green>a<color=#FF0000>b</color>c</color>d", "abcd")]
    [InlineData("a <size=60>b</size> <b>c</b> 1 < 2 > 1", "a b <b>c</b> 1 < 2 > 1")]
    [InlineData("<color=nothing>a</color></size>", "<color=nothing>a</color></size>")]
    public void Tags_are_taken_out(string text, string plain)
    {
        using var _ = stage.Enter();
        Assert.Equal(plain, new Label("text") { Text = text }.Plain);
        Assert.Equal(text, new Label("text") { Text = text, Tags = false }.Plain);
    }

    [Fact]
    public void A_text_follows_the_language_and_what_stands_beside_it_moves()
    {
        using var _ = stage.Enter();
        stage.Translate = key => $"{key} in English";
        var (label, icon) = (new Label("label", "Play") { Grows = Grow.Both }, new Node("icon") { Size = new(10) });
        stage.Spawn(new Row("row") { Size = new(900, 100), Align = Align.Left, Children = [label, icon] });
        stage.Frame(0);
        var before = icon.X;
        stage.Translate = static _ => "短";
        stage.Frame(0);
        Assert.Equal("短", label.Text);
        Assert.Equal(40, label.Width, 0.5f);
        Assert.Equal(before - icon.X, new Label("") { Text = "Play in English" }.Preferred.X - label.Width, 0.5f);
        label.Text = "fixed";
        stage.Translate = static key => key;
        Assert.Equal("fixed", label.Text);
    }

    [Fact]
    public void A_text_shrinks_into_its_box_without_cutting_a_word()
    {
        using var _ = stage.Enter();
        var label = new Label("text") { Text = "Wonderful discoveries", FontSize = 80, SmallestSize = 10, Size = new(300, 120) };
        Assert.Equal(["Wonderful", "discoveries"], label.Lines.Select(line => label.Plain.Substring(line.First, line.Length)));
        Assert.True(label.Lines.Sum(line => line.Height) <= 120.1f && label.Lines.Max(line => line.Width) <= 300.1f);
        Assert.True(label.Lines.Sum(line => line.Height) > 110 || label.Lines.Max(line => line.Width) > 290);
    }
}
