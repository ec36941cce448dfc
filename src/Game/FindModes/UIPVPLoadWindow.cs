/*
 * Covers the time in which the pictures load with a search that reveals the opponents. ShowWindow
 * lays out the places and shows the player at once, while Search keeps the magnifier circling.
 * Nobody else appears until Init is called, when the pictures are there; then Step reveals one
 * opponent after another and sets flag_complete after the last. The caller waits for that flag
 * before it closes the window.
 */
namespace Peekarium;

/// <summary>The search for opponents: one after another steps out of the dark while the pictures load.</summary>
public sealed class UIPVPLoadWindow : UIWindowBase, IStep
{
    /// <summary>
    /// Holds for each opponent, not for all together: three of them may take up to 9 seconds.
    /// </summary>
    const float LongestSearch = 3;
    static readonly Vector2[] two = [new(-240, 290), new(240, -290)], three = [new(-256, 290), new(256, 290), new(0, -310)], four = [new(-256, 256), new(256, 256), new(-256, -344), new(256, -344)];

    readonly PVPLoadingItem[] loadingItems;
    readonly Image glass;
    /// <summary>
    /// Empty until Init, which keeps Step idle while the pictures are still loading.
    /// </summary>
    float[] showTime = [];
    int showTimePoint;
    float timer;
    Action? closeCallback;

    public UIPVPLoadWindow()
    {
        (windowData.windowSite, windowData.navigationMode, sortID, PageType) = (UIWindowSite.Top, UIWindowNavigationMode.IgnoreNavigation, sortID + 1, 1);
        loadingItems = [.. Enumerable.Range(0, 4).Select(static i => new PVPLoadingItem($"{i}"))];
        Children =
        [
            new Backdrop(new DuelSurface()),
            new Node("Container")
            {
                Children =
                [
                    new Title("title", Strings.Loading_Finding, 800) { Anchor = new(0.5f, 0.5f), Y = 640 },
                    .. loadingItems,
                    new Image("bolt", "bolt") { Size = new(290), Y = -44, Hits = false },
                    glass = new Image("glass") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(330), Hits = false },
                ],
            },
            new CloseButton { AnchoredPosition = new(-80, -80), Clicked = () => closeCallback?.Invoke() },
        ];
    }

    /// <summary>Every opponent has been seen.</summary>
    public bool flag_complete { get; private set; }
    public override bool HoldsBack => true;
    public override bool? TakesWidth => null;
    protected override bool ShownOnce => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is LoadContextData { index: var number } data)
        {
            closeCallback = data.closeCallback;
            // Each layout has at least as many places as active items, and the items end at four,
            // so places[i] stays in range.
            var places = number switch { < 3 => two, 3 => three, _ => four };
            for (var i = 0; i < loadingItems.Length; i++)
            {
                loadingItems[i].Active = i < number;
                if (i < number) loadingItems[i].AnchoredPosition = places[i];
            }
            loadingItems[0].SetInfo(PVPAIHelper.GetAIPerson(0)!);
        }
        base.ShowWindow(contextData);
        Run(Search());
    }

    // The magnifier circles over whoever is still missing.
    IEnumerator<Wait> Search()
    {
        // Ends when every active place is found. Found is asked again before each of the four
        // moves, so the magnifier leaves a place after at most the 0.35 second move it is in.
        while (Array.Find(loadingItems, static item => item is { Active: true, Found: false }) is { } missing)
            foreach (var way in (Vector2[])[new(94, 20), new(34, -40), new(-26, 20), new(34, 80)])
                if (!missing.Found) yield return Wait.For(glass.MoveTo(missing.AnchoredPosition + way, 0.35f).Ease(Ease.InOutSine));
        glass.FadeTo(0, 0.3f);
    }

    /// <summary>The pictures are there: the opponents may come.</summary>
    public void Init()
    {
        (flag_complete, showTimePoint, timer) = (false, 0, 0);
        // One wait for each person but the player, who is number 0 and already seen: four persons
        // give three waits.
        showTime = [.. Enumerable.Range(1, PVPAIHelper.AIPersonCount - 1).Select(static _ => PVPAIHelper.Between(0, LongestSearch))];
    }

    public void Step(float seconds)
    {
        if (showTime is [] || flag_complete) return;
        timer += seconds;
        if (timer < showTime[showTimePoint]) return;
        // Each wait counts from the appearance before it, not from Init.
        timer = 0;
        // Raised before it is used, because waits count from 0 but opponents from 1: the wait at 0
        // reveals person 1.
        showTimePoint++;
        loadingItems[showTimePoint].SetInfo(PVPAIHelper.GetAIPerson(showTimePoint)!);
        AudioManager.I.PlaySound("pop");
        // With three waits this is true at 3, and the test at the top then keeps Step from reading
        // past the end of showTime.
        flag_complete = showTimePoint == showTime.Length;
    }
}

/// <summary>A place in the search, dark until somebody steps out of it.</summary>
public sealed class PVPLoadingItem : Card
{
    readonly Portrait head;
    readonly Label nameText, unknown;

    public PVPLoadingItem(string name) : base(name, Palette.Dark, 460, 520) => Children =
    [
        head = new Portrait("Head", 300, Palette.Metal) { Y = 56, Interactable = false, Children = [unknown = new Heading("unknown", fontSize: 190) { Text = "?", Size = new(260) }] },
        nameText = new Heading("Name", fontSize: 54) { Text = "???", Tags = false, Size = new(410, 80), Y = -176 },
    ];

    public bool Found { get; private set; }

    public void SetInfo(AIPerson person)
    {
        // Search reads this to send the magnifier on to the next place.
        Found = true;
        Surface = new CardSurface(person.isPlayer ? Palette.Yellow : Palette.Cream);
        (nameText.Text, unknown.Active, head.Frame) = (person.Name, false, person.isPlayer ? Palette.Orange : Palette.White);
        head.Show(person.Face);
        // The player is there from the start; only opponents pop out, from 0.8 of their size.
        if (person.isPlayer) return;
        Scale = new(0.8f);
        this.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
    }
}
