/*
 * Tries single widgets on a stage of their own: a sorting layout, a list that keeps its cards, two
 * scrollers, a text field and a bar of stars. Put brings a node onto the stage; the widget is then
 * set up inside game.In, while gestures and waits are made outside it so that frames pass in
 * between. Each test case has its own Play, which xUnit disposes of after it.
 */
namespace Peekarium.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly Play game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Has no node of its own, so the layout has nothing to move and the test asks it for the
    /// positions instead.
    /// </summary>
    sealed class Tile(string name, float height, float gap = 20) : SortElement
    {
        public Vector2 Size => new(400, height);
        public Vector2 Spacing { get; set; } = new(0, gap);
        public Node? SortRectTransform => null;
        public override string ToString() => name;
    }

    [Fact]
    public void A_long_list_grows_with_its_elements_and_names_those_in_sight() => game.In(() =>
    {
        var layout = new CustomLayout { Layout = new Node("Content") { Size = new(600, 0) } };
        Tile[] heads = [new("a", 40, 100), new("b", 40, 100), new("c", 40, 100)];
        foreach (var head in heads) layout.AddElement(head);
        layout.AddElement(heads[0]);
        layout.Sort(heads[2]);
        // A head takes 40 and its gap 100, so the centres are 140 apart, the first at half a gap
        // and half a head: 50 + 20 = 70. The length is 3 * 140 + 100 = 520; had the second adding
        // of heads[0] counted, it would be 660.
        Assert.Equal([-70, -210, -350], heads.Select(head => layout.GetPositon(head).Y));
        Assert.Equal((520, 520), (layout.TotalLength, layout.Layout.Height));

        layout.ClearElement();
        Tile[] cards = [.. Enumerable.Range(0, 20).Select(i => new Tile($"{i}", 480))];
        foreach (var card in cards) layout.AddElement(card);
        layout.Sort(cards[^1]);
        layout.Layout.Y = 4000;
        // At 480 + 20 a card, an offset of 4000 is eight cards long, yet 6 and 7 are expected too:
        // the layout also names elements a little before the offset.
        Assert.Equal(Enumerable.Range(6, 7).Select(i => $"{i}"), layout.GetInScreenElements().Select(found => $"{found.Element}"));
        // An element that was cleared away yields the default position and no exception.
        Assert.Equal(default, layout.GetPositon(heads[0]));
    });

    [Fact]
    public void What_comes_back_into_sight_gets_its_own_card()
    {
        var list = Put(game.In(() => new CardList<string, Label>("list") { Size = new(600, 1000), Cell = new(500, 500), Make = () => new("card"), Show = (card, text) => card.Text = text }));
        game.In(() => list.Items = [.. Enumerable.Range(0, 30).Select(i => $"{i}")]);
        Scroll(1000);
        var card = list.CardOf("5");
        Assert.NotNull(card);
        // Card 5 is gone at the top of the list. Back at 600 it must be the very same Label, not
        // merely one with the same text, hence Assert.Same.
        foreach (var to in (float[])[600, 0]) Scroll(to);
        Assert.Null(list.CardOf("5"));
        Scroll(600);
        Assert.Same(card, list.CardOf("5"));

        void Scroll(float to)
        {
            game.In(() => list.Content.Y = to);
            game.Wait(0.1);
        }
    }

    [Fact]
    public void A_card_may_make_its_list_anew_while_it_is_shown()
    {
        string[] items = ["a", "b", "c"];
        var due = true;
        // Declared before it is made because Show refers to it. Show first runs when Items is set
        // below, and by then the variable is filled.
        CardList<string, Label>? list = null;
        list = Put(game.In(() => new CardList<string, Label>("list")
        {
            Size = new(600, 1000),
            Cell = new(500, 200),
            Make = () => new("card"),
            Show = (_, _) =>
            {
                // Without this flag each new set of items would show cards that set the items
                // again, without end.
                if (!due) return;
                due = false;
                list!.Items = items;
            },
        }));
        game.In(() => list.Items = items);
        // Cells of 200 lie 220 apart, the first centre at 150. The inner change of Items must
        // leave one card for each item, in its usual place.
        Assert.Equal([-150, -370, -590], items.Select(item => list.CardOf(item)!.Y));
    }

    T Put<T>(T node, Vector2 at = default) where T : Node => game.In(() =>
    {
        var put = Stage.Now.Spawn(node);
        put.AnchoredPosition = at;
        return put;
    });

    [Fact]
    public void A_picture_is_free_inside_its_bounds_heavy_at_them_and_never_lost()
    {
        var picture = Put(game.In(() => new KWScrollRect("picture") { Size = new(2000, 3000) }));
        game.In(() => picture.SetBounds(true, -1500, -2000, 1500, 2000));
        game.Drag(540, 960, 740, 860, 0.2, 0.5);
        // The finger went 100 up the screen, where y shrinks in Drag, and the picture's Y grew by
        // 100.
        Assert.Equal((200, 100), ((int)MathF.Round(picture.X), (int)MathF.Round(picture.Y)));

        // Upwards the picture ends 540 units below its place; 500 more are open, each harder than the one before.
        var pointers = game.Stage.Pointers;
        // These pointers count y upwards, as nodes do, so going from 1800 to 100 pulls the picture
        // down. The limits come from half the screen, 960: 960 - 1500 (half the picture) = -540,
        // and 960 - 2000 (the bound) = -1040. A free picture would have followed all 1700 units.
        pointers.Down(new(540, 1800));
        for (var y = 1800; y >= 100; y -= 50) Move(y);
        Assert.InRange(picture.Y, -1040, -800);
        var lowest = picture.Y;
        Move(150);
        // The way back is not heavy: 50 units of the finger are 50 of the picture. Only letting go
        // brings it to -540.
        Assert.Equal(lowest + 50, picture.Y, 0.1f);
        pointers.Up(new(540, 150));
        game.Wait(2);
        Assert.Equal(-540, picture.Y, 0.1f);

        void Move(float y)
        {
            pointers.Move(new(540, y));
            game.Frames(1);
        }
    }

    [Theory]
    [InlineData(20, 1900, 2500)]
    [InlineData(9, 0, 700)]
    public void A_list_keeps_the_speed_of_a_quick_stroke(float pace, float slowest, float fastest)
    {
        var list = game.In(() => new AutoVelocityScrollRect("list") { Size = new(600, 900), Content = new Node("Content") { Size = new(600, 9000) } });
        Put(list);
        game.Drag(540, 960, 540, 960 - 12 * pace, 0.2, 0);
        Assert.InRange(list.Velocity.Y, slowest, fastest);
    }

    [Fact]
    public void A_long_press_on_a_field_offers_to_paste()
    {
        var clipboard = game.Stage.Platform;
        var field = Put(game.In(() => new InputFieldCustom("field") { Size = new(600, 100) }));
        // The button needs both a filled clipboard and a long enough press: 1.2 seconds with
        // nothing to paste and 0.8 with "CODE" each fail to bring it up.
        clipboard.Clipboard = "";
        game.Hold(540, 960, 1.2);
        Assert.False(game.Shown("field/pasteBtn"));
        clipboard.Clipboard = "CODE";
        game.Hold(540, 960, 0.8);
        Assert.False(game.Shown("field/pasteBtn"));
        game.Hold(540, 960, 1.2);
        game.Tap("field/pasteBtn");
        Assert.Equal(("CODE", false), (field.Text, game.Shown("field/pasteBtn")));
    }

    [Fact]
    public void A_tap_on_the_third_star_marks_three()
    {
        var bar = Put(game.In(() => new SelectedBar("stars")));
        var told = 0;
        game.In(() => bar.Init(() => told++));
        game.Frames(1).Tap("stars/3").Tap("stars/5").Tap("stars/3");
        // Going from five back to three must put out the fourth star, and the callback runs once
        // for each of the three taps.
        Assert.Equal((3, 3, true, false), (bar.Selected, told, game.Shown("stars/3/selected"), game.Shown("stars/4/selected")));
    }
}
