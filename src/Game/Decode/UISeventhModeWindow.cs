/*
 * Sets up a level with goals shown as cards in a bar, and ties it to the level's script where
 * there is one. LoadLevel picks the script and the progress before it asks for the assets, since
 * TakeGoal reads the finds while the pages load. LoadImage then orders and numbers the cards and
 * hands them to the bar. Entered starts the script once the scene stands; opening another level or
 * destroying the window hides it.
 */
namespace Peekarium;

/// <summary>Plays a Decode level: a scene whose things react, with goals that hide in it.</summary>
public sealed partial class UISeventhModeWindow : SceneGameWindow, ITriggerScene
{
    readonly GoalBar bar = new();
    readonly TipPanel tips = new();
    readonly EyeBlink blinkImg = new("blinkImg") { Active = false };
    readonly LimitTimeAD limitTimeAD = new("LimitTimeAD");
    readonly AcquireGalleryItem gallery = new("AcquireGalleryItem");

    /// <summary>In the order of the bar.</summary>
    List<ShowingItem_Decode> showingItems = [];
    /// <summary>
    /// Set by FindProgress on each load; the way to the next level needs it.
    /// </summary>
    ListedLevel? listed;
    TipClause? tipClause;

    public UISeventhModeWindow()
    {
        Children = [bar, tips, limitTimeAD, blinkImg, gallery];
        // The area is passed as a function, so the services get its present value after a resize.
        // Pages are looked up only in a scene of several.
        services = new(view, layers, blinkImg, () => area, id => multiPage ? GetPage(id) : null);
        tips.getBtn.Clicked = GetTipButtonOnclick;
        tips.resetBtn.Clicked = ResetButtonOnclick;
        tips.feedBackBtn.Clicked = FeedBackBtnOnClick;
    }

    /// <summary>The window if it exists, shown or not.</summary>
    public static UISeventhModeWindow? I => UICenterMasterManager.I.GetGameWindowScript<UISeventhModeWindow>(WindowID_SeventhMode);

    protected override GameMode Mode => GameMode.Decode;
    public override string AdjustLevelContext => $"decode-{m_LevelData?.levelID ?? 0}";
    protected override string StateFile => "deceodedata_";

    // A scene of one page keeps its clips alone.
    protected override string Write(DecodePagesData data) => multiPage ? $"{data}" : data.ClipsOnly();

    /// <summary>The script of the open level; most have none.</summary>
    public DecodeLevelBase? LevelBase { get; private set; }

    protected override void Adapt()
    {
        // Kept as a share of the scroll range and put back after the fitting, so the player looks
        // at the same part of the scene after a resize.
        var scrolled = view.Normalized;
        base.Adapt();
        services.FitScroll();
        view.Normalized = scrolled;
        bar.Fit(new(Stage!.Screen.X, GoalBar.Tall + bannerHeight), bannerHeight);
        (tips.Low, tips.High) = (bar.Height + 90, Stage.Now.Screen.Y - topHeight - 20);
    }

    protected override void Initialize()
    {
        base.Initialize();
        services.End();
        tips.Close();
        // Field and bar get the same new list, so no card of the last level stays in either.
        bar.Show(showingItems = []);
        bar.Y = -bar.Height;
        gallery.Clear();
        if (ABTest_008.ContainLimitTimeAD()) limitTimeAD.Init(1, this);
    }

    protected override void SetPassLevelConfig() => TakeRule(m_LevelData?.chapterID ?? 0);

    protected override void LoadLevel()
    {
        if (m_LevelData is not { } level) return;
        // The old script is hidden while it can still be reached; the next line replaces it,
        // perhaps with null.
        LevelBase?.Hide();
        LevelBase = ActionMessageBase.GetDecodeLevelBaseWithName(level.assetName.Head());
        FindProgress(level);
        Load(TextureManager.I.GetLevelAsset_Decode(level.assetName, (sprites, text, tips, order) =>
            BuildLevel(sprites is { Length: > 0 }, () => LoadImage(sprites!, text!, tips, order), 0.5f)), Enter);
    }

    void FindProgress(LevelContextData level)
    {
        var tables = ConfigurationManager.I;
        var head = level.assetName.Head();
        progress = (listed = new(level)).info;
        // No chapters, or a first chapter without levels, simply gives false. A festival level is
        // never the first.
        isFirstLevel = !IsFestival && tables.decodeConfig is [{ levels: [var first, ..] }, ..] && first.assetName.Head() == head;
        if (!IsFestival) AwaitTutorial(head);
        // Tips unlocked on an earlier visit still count as tools used in this level.
        usedToolsInLevel = info.unlockTips.Count > 0;
        TakeProgress();
    }

    void LoadImage(Sprite?[] sprites, string text, TipClause? tips, List<string>? order)
    {
        tipClause = tips;
        LoadPages(LevelFile.Parse(text), sprites);
        // Cards that the order doesn't name go last and keep their sequence, as OrderBy is stable:
        // cards a, b, c with the order b, a become b, a, c. A list of one entry or none is
        // ignored.
        if (order is { Count: > 1 }) showingItems = [.. showingItems.OrderBy(card => order.IndexOf(card.assetName) is >= 0 and var place ? place : int.MaxValue)];
        // Numbered from 1, and only after sorting, so the number matches the place in the bar.
        for (var i = 0; i < showingItems.Count; i++) showingItems[i].index = i + 1;
        // Sorting makes a new list, so the bar has to be given it again.
        bar.Show(showingItems);
        ShowGoals(showingItems.Count);
        EndWhatWasUnderWay();
    }

    // The find and what it did in the scene are written one after the other: the program may have ended between the two.
    protected override void TrustScene(DecodePagesData? saved)
    {
        // Only clips with a found value, true or false, count as goals.
        var goals = saved?.clipDatas.FindAll(static clip => clip.found is not null) ?? [];
        // A saved scene that records no goals can't contradict the finds, so they stay.
        if (saved is not null && goals is []) return;
        // A find survives only if the scene has it too: with finds 4 and 7 and a scene where only
        // 4 is found, 7 goes and can be found again. Without a saved scene all go.
        info.foundClips.RemoveAll(id => !goals.Exists(goal => goal.kwID == id && goal.found is true));
        if (saved is null) info.forbidItem.Clear();
        WriteInfo();
    }

    // The cards go by their clips' names: of two goals with one name, the first has the card.
    protected override void TakeGoal(KWTrigger goal)
    {
        // Looked up by the clip's id, while the card goes by name: a second goal of the same name
        // gets no card but is still hidden if found.
        var found = info.foundClips.Contains(goal.id);
        if (!showingItems.Exists(card => card.assetName == goal.Name))
        {
            var card = new ShowingItem_Decode(goal, GetSprite(goal.Name + "-d"), info.forbidItem.Contains(goal.id));
            card.Clicked = () => ShowingItemOnClick(card);
            if (found) card.Complete();
            showingItems.Add(card);
        }
        if (!found) return;
        goal.found = true;
        goal.HideItem();
    }

    protected override void Entered()
    {
        // The script starts only here, when the pages and cards that it may use are in place.
        LevelBase?.Init(this);
        ShowWheel();
        bar.CheckOnCenter();
        // Found, and left before it was seen.
        if (!hastutorial) Run(Reveal());
        StartTutorial();
    }

    protected override void EnterAnimation(Action then)
    {
        bar.MoveYTo(0, EnterSeconds);
        base.EnterAnimation(then);
    }

    protected override void BeforeDestroyWindow()
    {
        base.BeforeDestroyWindow();
        LevelBase?.Hide();
        // Dropped so that the window doesn't hold on to a script that is already hidden.
        LevelBase = null;
    }
}
