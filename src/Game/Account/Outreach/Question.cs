namespace Peekarium;

/// <summary>A question of a survey and its answers, two in a row.</summary>
public sealed class Question : Column
{
    readonly Choice[] options;
    readonly int firstId;

    /// <param name="firstId">The first answer's number in the report; the others follow.</param>
    /// <param name="maxOption">How many answers may be ticked. The tick moves where it is one.</param>
    public Question(string title, int firstId, int maxOption, Action answered, params string[] answers) : base("Question")
    {
        (this.firstId, Width, Fits, Spacing) = (firstId, 860, true, 12);
        var group = maxOption == 1 ? new ToggleGroup { MayBeEmpty = true } : null;
        options = [.. answers.Select((answer, i) => new Choice($"option_{firstId + i}", answer, 420, 100)
        {
            Group = group,
            Switched = _ =>
            {
                if (group is null) SelectChange(maxOption);
                answered();
            },
        })];
        Children =
        [
            new Label("titleText", title) { Look = TextLook.Heading, FontSize = 46, SmallestSize = 30, Size = new(840, 76) },
            new Grid("options") { Width = 860, Columns = 2, Cell = new(420, 100), Spacing = 14, Fits = true, Children = options },
        ];
        foreach (var option in options) option.Text.FontSize = 38;
    }

    public bool Complete => options.Any(static option => option.On);

    public IEnumerable<int> GetSelectedOptions() => from option in options.Index() where option.Item.On select firstId + option.Index;

    // Enough are ticked: the others fade.
    void SelectChange(int maxOption)
    {
        var full = options.Count(static option => option.On) >= maxOption;
        foreach (var option in options) (option.Interactable, option.Alpha) = (option.On || !full, option.On || !full ? 1 : 0.5f);
    }
}
