namespace Peekarium;

/// <summary>All pieces of the skin in one picture, for whoever changes their look. The program shows it like a window, by its name.</summary>
public sealed class SkinSheet : Image
{
    public SkinSheet() : base(nameof(SkinSheet))
    {
        (Size, Tint) = (new(1080, 1920), Color.Of("#BFE4DA"));
        Children = [.. Top(), Window(), .. Cards(), Tabs()];
    }

    static Node[] Top()
    {
        var coins = new CountPill("coins", "coin", 230).At(160, 62);
        coins.Text.Text = "1 250";
        return
        [
            coins,
            new IconButton("bulb", "bulb", Palette.Yellow) { Children = [new CountBadge("count") { Count = 12 }] }.At(640, 66),
            new IconButton("gift", "gift", Palette.Purple) { Children = [new RedDot("dot")] }.At(760, 66),
            new IconButton("back", "back", Palette.Orange).At(880, 66),
            new IconButton("gear", "gear").At(1000, 66),
        ];
    }

    static PopupFrame Window()
    {
        var bar = new ProgressBar("bar", 420) { Value = 0.62f }.At(270, 530);
        bar.Text.Text = "31/50";
        return new PopupFrame("window", 1000, 770)
        {
            Children =
            [
                new Title("title", Strings.M_28),
                new CloseButton(),
                new Well("well", 420, 350) { Children = [new StarRow("stars", size: 118) { Stars = 2 }] }.At(270, 285),
                bar,
                new ProgressBar("begun", 420) { Hue = Palette.Orange, Value = 0.12f }.At(270, 612),
                new Label("text", Strings.FindHidden) { FontSize = 36, Size = new(420, 110) }.At(740, 165),
                new GreenButton("green", Strings.M_45, "play") { Size = new(420, 132) }.At(740, 300),
                new VideoButton("video", Strings.GetitNow) { Size = new(420, 132) }.At(740, 452),
                new BlueButton("blue", Strings.Restart) { Size = new(200, 120) }.At(630, 598),
                new GreenButton("deaf", Strings.Skip) { Size = new(200, 120), Off = true }.At(850, 598),
            ],
        }.At(540, 600);
    }

    static Node[] Cards()
    {
        var (open, shut) = (new LevelCard("open").At(280, 1330), new LevelCard("shut") { Locked = true }.At(800, 1330));
        (open.Picture.Sprite, open.Text.Key, open.Stars.Stars) = (Resources.Sprite("bg_kitchen"), "Levelname3", 3);
        (shut.Picture.Sprite, shut.Text.Key) = (Resources.Sprite("bg_library"), "Levelname4");
        return [open, shut, new TooltipBubble("tip", Strings.Unlockother, 460).At(800, 1110)];
    }

    static TabBar Tabs() => new TabBar("tabs")
    {
        Children =
        [
            new TabButton("riddles", Strings.Mode3, "tab-tap") { Selected = true }.At(108, 95),
            new TabButton("museum", Strings.StoryMode, "museum").At(324, 95),
            new TabButton("find", Strings.Mode2, "tab-hidden").At(540, 95),
            new TabButton("duel", Strings.JustFindit, "tab-duel").At(756, 95),
            new TabButton("trophy", icon: "trophy").At(972, 95),
        ],
    }.At(540, 1825);
}
