namespace Peekarium;

/// <summary>All pieces of the skin in one picture, for whoever changes their look. The program shows it like a window, by its name.</summary>
public sealed class SkinSheet : Image
{
    public SkinSheet() : base(nameof(SkinSheet))
    {
        (Size, Tint) = (new(1080, 1920), Color.Of("#BFE4DA"));
        Children = [.. Top(), Window(), .. Cards(), Tabs()];
    }

    // Places are from the upper left corner, y down.
    static T At<T>(T node, float x, float y) where T : Node
    {
        node.AnchorMin = node.AnchorMax = new(0, 1);
        node.AnchoredPosition = new(x, -y);
        return node;
    }

    static Node[] Top()
    {
        var coins = At(new CountPill("coins", "coin", 230), 160, 62);
        coins.Text.Text = "1 250";
        return
        [
            coins,
            At(new IconButton("bulb", "bulb", Palette.Yellow) { Children = [new CountBadge("count") { Count = 12 }] }, 640, 66),
            At(new IconButton("gift", "gift", Palette.Purple) { Children = [new RedDot("dot")] }, 760, 66),
            At(new IconButton("back", "back", Palette.Orange), 880, 66),
            At(new IconButton("gear", "gear"), 1000, 66),
        ];
    }

    static PopupFrame Window()
    {
        var bar = At(new ProgressBar("bar", 420) { Value = 0.62f }, 270, 530);
        bar.Text.Text = "31/50";
        return At(new PopupFrame("window", 1000, 770)
        {
            Children =
            [
                new Title("title", Strings.M_28),
                new CloseButton(),
                At(new Well("well", 420, 350) { Children = [new StarRow("stars", size: 118) { Stars = 2 }] }, 270, 285),
                bar,
                At(new ProgressBar("begun", 420) { Hue = Palette.Orange, Value = 0.12f }, 270, 612),
                At(new Label("text", Strings.FindHidden) { FontSize = 36, Size = new(420, 110) }, 740, 165),
                At(new GreenButton("green", Strings.M_45, "play") { Size = new(420, 132) }, 740, 300),
                At(new VideoButton("video", Strings.GetitNow) { Size = new(420, 132) }, 740, 452),
                At(new BlueButton("blue", Strings.Restart) { Size = new(200, 120) }, 630, 598),
                At(new GreenButton("deaf", Strings.Skip) { Size = new(200, 120), Off = true }, 850, 598),
            ],
        }, 540, 600);
    }

    static Node[] Cards()
    {
        var (open, shut) = (At(new LevelCard("open"), 280, 1330), At(new LevelCard("shut") { Locked = true }, 800, 1330));
        (open.Picture.Sprite, open.Text.Key, open.Stars.Stars) = (Resources.Sprite("bg_kitchen"), "Levelname3", 3);
        (shut.Picture.Sprite, shut.Text.Key) = (Resources.Sprite("bg_library"), "Levelname4");
        return [open, shut, At(new TooltipBubble("tip", Strings.Unlockother, 460), 800, 1110)];
    }

    static TabBar Tabs() => At(new TabBar("tabs")
    {
        Children =
        [
            At(new TabButton("riddles", Strings.Mode3, "tab-tap") { Selected = true }, 108, 95),
            At(new TabButton("museum", Strings.StoryMode, "museum"), 324, 95),
            At(new TabButton("find", Strings.Mode2, "tab-hidden"), 540, 95),
            At(new TabButton("duel", Strings.JustFindit, "tab-duel"), 756, 95),
            At(new TabButton("trophy", icon: "trophy"), 972, 95),
        ],
    }, 540, 1825);
}
