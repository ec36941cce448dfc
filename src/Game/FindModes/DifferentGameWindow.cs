/*
 * Runs a level in which two pictures are compared, with a bar below them for the counter, the
 * progress and the magnifier. Initialize empties the pictures and the progress, then Load fetches
 * the sprites, shows them and marks again what info.foundClips already lists. From then on a tap
 * goes through PointerClick to ClickSuccessHandle, which lets Find decide whether it counts before
 * picture and counters change. Hints take another way: FindOneItem picks a clip, MarkItem holds it
 * under the mask and LetGo frees it.
 */
namespace Peekarium;

/// <summary>Two pictures that differ: all the room is theirs.</summary>
public sealed class DifferentGameWindow : LevelGameWindow, IClick
{
    /// <summary>
    /// BottomTall is the bar's height without the banner; Adapt adds bannerHeight to it.
    /// </summary>
    const float BottomTall = 192, CountSeconds = 0.2f;

    readonly Board itemShowing;
    readonly Label foundCountText, totalCountText;
    readonly ProgressBar process;
    readonly PropButton glassTool;
    readonly NoAdsButton m_TakeoutADBtn;

    public readonly TwinPicture MainContainer = new();

    public DifferentGameWindow()
    {
        // Sent to the back, or the board would cover what top already holds.
        top.Add(new Board("board", Palette.Teal, topHeight, above: true)).ToBack();
        m_TakeoutADBtn = top.Add(new NoAdsButton("m_TakeoutADPanel", 2) { Size = new(92), X = 292 });
        Children =
        [
            new Backdrop(new WallSurface()),
            MainContainer,
            top,
            itemShowing = new Board("itemShowing", Palette.Brown, BottomTall)
            {
                Children =
                [
                    new Image("icon", "tab-differences") { Size = new(130), X = -450 },
                    foundCountText = new Heading("foundCountText", fontSize: 64) { Size = new(90, 90), X = -336 },
                    process = new ProgressBar("process", 540, 72) { X = -12 },
                    totalCountText = new Heading("totalCountText", fontSize: 64) { Size = new(90, 90), X = 308 },
                    glassTool = new PropButton("glassTool", "Sprites/Atlas/PropIconAtlas/magnifier", 150, 132) { X = 434, Clicked = () => GlassToolOnClick(-1, true) },
                ],
            },
            limitTimeAD,
            maskObj,
        ];
    }

    protected override GameMode Mode => GameMode.Different;
    public override bool? TakesWidth => true;
    public override string AdjustLevelContext => $"different-{m_LevelData?.levelID ?? 0}";
    protected override (int, int) Tutorial => (TutorialFlag.Comparing, Lesson.Pinch);
    protected override bool WantsTutorial => true;
    protected override int PassTask => TaskTarget.PassDifferent;
    protected override int ThreeStarTask => TaskTarget.MasterDifferent;
    protected override Sprite? TakePhoto(bool won) => MainContainer.Picture;
    protected override string LevelText => TextOf(m_LevelData!.levelID);
    /// <summary>
    /// Level 7 of 40 reads "13-7-40".
    /// </summary>
    public static string TextOf(int level) => $"13-{level}-{ConfigurationManager.I.GetMaxLevel_Different(onlyUnlock: false)}";

    /// <summary>
    /// The fixed levels are tested first, so a list that ends with level 5 reports 5 and not the
    /// final one. With an empty list the comparison with null fails and both names are null.
    /// </summary>
    protected override (string?, string?) Milestones => m_LevelData!.levelID switch
    {
        5 => (SystemDefine.Adjust_Different_5, SystemDefine.adjust_different5),
        1 => (SystemDefine.Adjust_Different_1, SystemDefine.adjust_different1),
        var level when level == ConfigurationManager.I.differentConfig.LastOrDefault()?.levelID => (SystemDefine.Adjust_Different_Final, SystemDefine.adjust_differentlast),
        _ => default,
    };

    protected override void Adapt()
    {
        base.Adapt();
        // Bar and picture must get the same sum, or the picture would run under the bar or leave a
        // gap above it.
        itemShowing.Height = BottomTall + bannerHeight;
        MainContainer.Fit(BottomTall + bannerHeight, topHeight);
    }

    protected override void Initialize()
    {
        base.Initialize();
        TopMenuRefreshShow();
        MainContainer.Clear();
        process.Value = 0;
    }

    protected override void TopMenuRefreshShow() => m_TakeoutADBtn.Refresh();

    protected override void RefreshPropsCount()
    {
        glassTool.Count = PropsHelper.GetProp_Glass();
        glassTool.Endless = IsInfinite();
    }

    protected override void Load(LevelContextData level) =>
        StartLoading(TextureManager.I.GetLevelAsset(level.assetName, Mode.Group, (sprites, config) =>
            BuildLevel(sprites.Show(config), () =>
            {
                // Ids are places in config.part, from 0, and foundClips is read by the same ids.
                // The pictures have to be shown before finds can be marked on them.
                MainContainer.Show(sprites!, config!, Enumerable.Range(0, config!.part.Count));
                foreach (var id in info.foundClips) MainContainer.Complete(id);
                ShowGoals(config.part.Count);
                ShowCounts();
            }))!, 3, Enter);

    void ShowCounts()
    {
        // Capped, so that 6 finds of 5 still read "5" and "/5" and the bar ends at 1.
        var found = Math.Min(FoundCount, maxClipCount);
        (foundCountText.Text, totalCountText.Text) = ($"{found}", $"/{maxClipCount}");
        // 3 of 5 moves the bar to 0.6. The divisor is at least 1, so a level without clips gives 0
        // instead of a division by zero.
        process.ValueTo(found / (float)Math.Max(maxClipCount, 1), CountSeconds);
    }

    protected override void EnterAnimation(Action then)
    {
        // The bar starts its own height away from its place, banner included, so Adapt must have
        // set the height before.
        itemShowing.Y = -itemShowing.Height;
        itemShowing.MoveYTo(0, EnterSeconds);
        MainContainer.EnterAnimation(EnterSeconds);
        base.EnterAnimation(then);
    }

    public void PointerClick(Pointer p)
    {
        // While the picture is pinched, a touch belongs to the zoom and must not count as a tap.
        if (!MainContainer.Pinched) TapPicture(p, ClickSuccessHandle);
    }

    void ClickSuccessHandle(SpriteClip clip)
    {
        // Comes before the test below, so the magnifier's view is checked even if the clip turns
        // out not to count.
        CheckCloseGlassToolView(clip);
        // Without this return, a clip that Find turns down would set off the stars and the
        // counters again.
        if (!Find(clip.id, clip.index)) return;
        MainContainer.Complete(clip.id);
        EffectManager.I.PlayStarBoomParticle(clip.GetCenterWorldPosition());
        ShowCounts();
        ShowFind();
    }

    public override ItemBase? FindOneItem() => Aim(MainContainer.FindOneItem());
    protected override void MarkItem(ItemBase itemBase) => MainContainer.Hold(itemBase, maskObj, Spotlight);
    protected override void LetGo() => MainContainer.Free();

    public void CloseZoom(bool close) => MainContainer.CloseZoom(close);
    public void Tutor_Zoom(float duration) => MainContainer.Tutor_Zoom(duration);
}
