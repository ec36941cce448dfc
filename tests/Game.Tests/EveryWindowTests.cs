namespace Peekarium.Tests;

/// <summary>Each window opens alone, and its texts keep to their places in the languages that need most room.</summary>
public abstract class EveryWindowTests(string language)
{
    static IEnumerable<string> TooLong(WindowID window) =>
        from label in Stage.Now.Root.All<Label>(inactive: false)
        where label.Width > 0 && label.Text.Length > 0
        let needs = new Vector2(label.Lines.Max(static line => line.Width), label.Lines.Sum(static line => line.Height))
        where needs.X > label.Width + 2 || (label.Height > 0 && needs.Y > label.Height + 2)
        select $"{window} {label.Path} '{label.Text}'";

    static IEnumerable<string> OnOneAnother(WindowID window)
    {
        var lines = UICenterMasterManager.I.GetGameWindow(window)?.All<Label>(inactive: false).SelectMany(Seen).ToArray() ?? [];
        return from a in lines
               from b in lines
               where a.Label != b.Label && a.Low.X + 4 < b.High.X && b.Low.X + 4 < a.High.X && a.Low.Y + 4 < b.High.Y && b.Low.Y + 4 < a.High.Y
               select $"{window} '{a.Label.Text}' stands on '{b.Label.Text}'";
    }

    // The letters themselves, without the room over and under them.
    static IEnumerable<(Label Label, Vector2 Low, Vector2 High)> Seen(Label label)
    {
        var (corner, size) = label.Rectangle;
        foreach (var line in label.Lines.Where(static line => line.Length > 0))
        {
            var from = corner + new Vector2(line.Left, size.Y - line.Top - line.Height * 0.83f);
            var (low, high) = (label.LocalToScreen(from), label.LocalToScreen(from + new Vector2(line.Width, line.Height * 0.66f)));
            var clipped = false;
            for (var at = label.Parent; at is not null; at = at.Parent) clipped |= at.Clips && !at.Contains((low + high) / 2);
            if (!clipped) yield return (label, low, high);
        }
    }

    [Fact]
    public void Texts_fit_in_every_window() => Open(static _ => true);

    [Fact]
    public void Texts_fit_where_the_second_generation_lives() =>
        Open(static window => window is WindowID_PetGashaponWindow or (>= WindowID_Pet2AcquireFoodWindow and <= WindowID_Avatar2Window), ABTest_022.MoveIn);

    void Open(Func<WindowID, bool> which, Action? first = null)
    {
        using var game = Play.Taught(new StageSetup { Platform = new NoPlatform { Locales = [language] } }, first);
        game.Wait(2);
        var faults = new List<string>();
        foreach (var window in Enum.GetValues<WindowID>())
        {
            if (!which(window) || !game.In(() => Stage.Now.One<WindowTable>().Has(window))) continue;
            game.Open(window, game.In(() => Stage.Now.One<WindowTable>().Example(window))).Wait(1);
            game.In(() => faults.AddRange([.. TooLong(window), .. OnOneAnother(window)]));
            game.In(() => UICenterMasterManager.I.CloseWindowDirectly(window));
            game.In(static () => GameCenterController.I.ReturnToMenuWindow());
            game.Wait(0.5);
        }
        Assert.Empty(faults);
    }
}

// Classes run side by side.
public sealed class GermanWindowTests() : EveryWindowTests("de-DE");
public sealed class FrenchWindowTests() : EveryWindowTests("fr-FR");
public sealed class RussianWindowTests() : EveryWindowTests("ru-RU");
public sealed class VietnameseWindowTests() : EveryWindowTests("vi-VN");
