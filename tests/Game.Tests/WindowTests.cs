/*
 * Checks how the window manager opens, hides, closes and goes back through windows. The
 * constructor registers small test windows under three ids, so the tests run them through the
 * manager's own ways in a game that stands at the menu. Most steps are judged by Shown, which
 * names those of the watched windows that are active at that moment.
 */
namespace Peekarium.Tests;

public sealed class WindowTests
{
    const WindowID Page = WindowID_Rank, OtherPage = WindowID_Task, Popup = WindowID_Rename;

    readonly Play game = Play.Taught();

    static UICenterMasterManager Windows => UICenterMasterManager.I;

    /// <summary>
    /// Runs after the `game` field is set and before each test. The table gets factories and not
    /// windows, so a window that was destroyed can be made anew.
    /// </summary>
    public WindowTests() => game.In(() =>
    {
        var table = Stage.Now.One<WindowTable>();
        table.Add(Page, () => new TestPage());
        table.Add(OtherPage, () => new TestPage());
        table.Add(Popup, () => new TestPopup());
    });

    /// <summary>
    /// Hides the others when it opens and writes down how it was called. The cast in UpdataWindow
    /// means that a page already shown may only be opened again with a FacebookWindowContextData;
    /// without one it throws.
    /// </summary>
    class TestPage : UIWindowBase
    {
        public List<string> Calls { get; } = [];
        public TestPage() => windowData.showMode = UIWindowShowMode.HideOtherWindow;
        public override void UpdataWindow(BaseWindowContextData? contextData) => Calls.Add($"update {((FacebookWindowContextData)contextData!).type}");
        public override void ShowWindow(BaseWindowContextData? contextData)
        {
            Calls.Add("show");
            base.ShowWindow(contextData);
        }
    }

    sealed class TestPopup : PopupWindow
    {
        public int Clicks;
        public TestPopup()
        {
            Children = [Container = new Node("Container") { Children = [new Button("button") { Size = new(300), Clicked = () => Clicks++ }] }];
        }
    }

    /// <summary>
    /// The order is that of the array, not that of opening, and a window that does not exist counts
    /// as hidden. With Page and Popup up it gives "WindowID_Rank WindowID_Rename". Windows outside
    /// the array never appear, so tests ask for those separately.
    /// </summary>
    string Shown => string.Join(' ', ((WindowID[])[WindowID_Menu, Page, OtherPage, Popup]).Where(id => game.In(() => Windows.GetGameWindow(id)?.ActiveInTree == true)));

    [Fact]
    public void The_start_command_leads_to_the_menu()
    {
        Assert.True(game.Shown("UIMenuWindow"));
        string[] told = ["1022 0", "1036 0", "1037 0", "1039 0", "1018 0", "1056 0", "1082 0"];
        // Other messages may come in between, but the listed ones must each come once and in this
        // order.
        Assert.Equal(told, game.Host.Heard.Where(told.Contains));
    }

    [Fact]
    public void The_way_back_shows_what_each_window_had_hidden()
    {
        // Page hides the menu, Popup lies over Page, and OtherPage hides both. One step back must
        // therefore return two windows, not only the last one.
        game.Open(Page).Open(Popup).Open(OtherPage).Wait(0.5);
        Assert.Equal($"{OtherPage}", Shown);
        game.Press(Key.Back).Wait(1);
        Assert.Equal($"{Page} {Popup}", Shown);
        game.In(() => Windows.CloseWindow(Popup));
        game.Wait(1);
        Assert.Equal($"{Page}", Shown);
        game.Press(Key.Back).Wait(1);
        Assert.Equal($"{WindowID_Menu}", Shown);
    }

    [Fact]
    public void Popups_close_in_any_order_and_the_menu_is_asked_only_by_the_back_key()
    {
        game.Open(Popup).Open(WindowID_SelectLang).Wait(1);
        // The lower popup is closed first. Each time the last window leaves without the back key,
        // and the menu must not take that for a wish to quit and bring up UIConfirmWindow.
        foreach (var popup in (WindowID[])[Popup, WindowID_SelectLang])
        {
            game.In(() => Windows.CloseWindow(popup));
            game.Wait(1);
        }
        // This one goes by itself.
        game.Open(WindowID_UnlockModeConditionTipWindow, new UnlockModeConditionTipWindowContextData(1, 3, 2)).Open(Popup).Wait(1);
        game.In(() => Windows.CloseWindow(Popup));
        game.UntilGone("UIUnlockModeConditionTipWindow", 4).Wait(1);
        Assert.False(game.Shown("UIConfirmWindow"));
        game.Press(Key.Back).Wait(1);
        Assert.True(game.Shown("UIConfirmWindow"));
    }

    [Fact]
    public void A_shown_window_only_takes_the_new_context()
    {
        game.Open(Page).Open(Page, new FacebookWindowContextData(7)).Wait(0.5);
        // The second Open neither shows the page again nor adds a step to the way back: one press
        // below is enough to reach the menu.
        Assert.Equal(["show", "update 7"], game.In(() => Windows.GetGameWindowScript<TestPage>(Page)!.Calls));
        game.Press(Key.Back).Wait(1);
        Assert.Equal($"{WindowID_Menu}", Shown);
    }

    [Fact]
    public void A_window_destroyed_by_others_is_made_anew_and_not_gone_back_to()
    {
        game.Open(Page).Open(OtherPage).Wait(0.5);
        // Destroy goes past the manager, which still has the page on its way back. It has to skip
        // it there and, further below, make a new one when asked.
        game.In(() => Windows.GetGameWindow(Page)!.Destroy());
        game.Press(Key.Back).Wait(1);
        Assert.Equal($"{WindowID_Menu}", Shown);
        game.Open(Page);
        game.In(() => Windows.GetGameWindow(Page)!.Destroy());
        game.Open(Page);
        Assert.Equal($"{Page}", Shown);
    }

    [Fact]
    public void The_next_level_opens_behind_the_loading_window()
    {
        game.Open(Page);
        game.In(() => GameCenterController.I.EnterNextLevel(Windows.GetGameWindow(Page), 0, new ShowWindowData()));
        // Checked without any wait: the page must be gone at once and return only behind the
        // loading window.
        Assert.DoesNotContain($"{Page}", Shown);
        game.Wait(1.2);
        Assert.Contains($"{Page}", Shown);
    }

    [Fact]
    public void What_comes_by_itself_takes_no_press_in_its_first_half_second()
    {
        game.In(() => Windows.ShowWindow(Popup, new ShowWindowData { unasked = true }));
        // At 0.3 seconds both the tap and the back key must be lost. The further 0.2 ends the half
        // second, and the same tap then counts.
        game.Wait(0.3).Tap("Container/button").Press(Key.Back);
        var popup = game.In(() => Windows.GetGameWindowScript<TestPopup>(Popup)!);
        Assert.Equal((0, true), (popup.Clicks, popup.isShown));
        game.Wait(0.2).Tap("Container/button");
        Assert.Equal(1, popup.Clicks);
    }

    [Fact]
    public void A_leaving_popup_is_deaf_and_can_be_asked_for_anew()
    {
        game.Open(Popup).Wait(0.7);
        var first = game.In(() => Windows.GetGameWindowScript<TestPopup>(Popup)!);
        game.In(() => Windows.CloseWindow(Popup));
        // No wait after CloseWindow, so the popup is still on its way out when the tap comes.
        // Opening it in that state must give a second instance and not revive the first.
        game.Tap("Container/button");
        Assert.Equal(0, first.Clicks);
        game.Open(Popup).Wait(0.7).Tap("Container/button");
        var second = game.In(() => Windows.GetGameWindowScript<TestPopup>(Popup)!);
        Assert.True(first.Destroyed);
        Assert.Equal(1, second.Clicks);
    }

    [Fact]
    public void A_window_may_refuse_to_be_left_and_close_itself_instead()
    {
        game.Open(Popup).Wait(0.5);
        var (asked, closes) = (0, false);
        // Returning true tells the manager that the press has been dealt with, so it leaves the
        // window alone. On the first press nothing else happens; on the second the callback closes
        // the popup itself, and the count of 2 shows it was asked once for each press.
        game.In(() => Windows.GetGameWindow(Popup)!.RegisterReturnLogic(() =>
        {
            asked++;
            if (closes) Windows.CloseWindow(Popup);
            return true;
        }));
        game.Press(Key.Back).Wait(1);
        Assert.Contains($"{Popup}", Shown);
        closes = true;
        game.Press(Key.Back).Wait(1);
        Assert.DoesNotContain($"{Popup}", Shown);
        Assert.Equal(2, asked);
    }

    [Fact]
    public void The_back_key_works_on_after_the_way_back_was_forgotten()
    {
        // A time-out over a popup forgets it.
        game.Open(Popup).Open(WindowID_Timeout).Wait(1);
        game.In(() => Windows.CloseWindow(WindowID_Timeout));
        game.Wait(1).Press(Key.Back).Wait(1);
        Assert.Equal($"{WindowID_Menu}", Shown);
        // So does the menu, over its own question.
        game.Press(Key.Back).Until("UIConfirmWindow");
        game.In(static () => GameCenterController.I.ReturnToMenuWindow());
        // The question was closed by the return to the menu and not by an answer. If it were still
        // on the way back, this press would be spent on it and no new question would come.
        game.UntilGone("UIConfirmWindow").Press(Key.Back).Until("UIConfirmWindow", 2);
    }

    [Theory, InlineData(WindowID_Package), InlineData(WindowID_LimitTimeFailWindow)]
    public void Who_waits_for_an_answer_stays_whatever_closes_over_it(WindowID asks)
    {
        game.Open(asks, game.In(() => Stage.Now.One<WindowTable>().Example(asks))).Open(Popup).Wait(1);
        game.In(() => Windows.CloseWindow(Popup));
        game.Wait(1);
        // The asking window is not among those that Shown watches, so it is checked by itself, and
        // Shown only tells that Popup has gone and the menu is still there.
        Assert.Equal((true, $"{WindowID_Menu}"), (game.In(() => Windows.IsShown(asks)), Shown));
    }

    [Fact]
    public void The_menu_at_rest_allocates_nothing()
    {
        // Lets the movements of the opening end first. The array is made before the measuring so
        // that it does not count.
        game.Wait(5);
        var bytes = new long[61];
        for (var i = 0; i < bytes.Length; i++)
        {
            // The count is for the current thread only, so it sees what Frame allocates on this
            // thread.
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Stage.Frame(1 / 60f);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The median of 61 frames, element 30 of the sorted counts: at least 31 frames must
        // allocate nothing, while a rare allocation in the others is let pass.
        Assert.Equal(0, bytes.Order().ElementAt(bytes.Length / 2));
    }
}
