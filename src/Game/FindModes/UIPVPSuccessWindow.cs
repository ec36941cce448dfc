/*
 * Credits a won duel and then tells the player about it. Take does all the bookkeeping as the
 * window is given its data: score, ranking and turntable stars, then the podium and the starting
 * values on show. When the window has come in, Celebrate plays the stars, the level bar, the score
 * and the rank one after another. It only reads what Take has stored, so closing early loses none
 * of the credit.
 */
namespace Peekarium;

/// <param name="callback">The next duel, nothing, and home.</param>
public sealed record PVPGameSuccessContextData(
    int starCount, int oldStarCount, CallbackContextData? callback, string? levelStr, string? packageStr, string? topButtonStr) : BaseWindowContextData;

/// <summary>The duel is won: the player stands on top, the last two who had to go beside him, and the leaderboard moves.</summary>
public sealed class UIPVPSuccessWindow : PopupWindow<PVPGameSuccessContextData>
{
    const int LongestRise = 12;

    readonly Portrait winner;
    readonly PodiumPlace[] beaten = [new("second") { AnchoredPosition = new(-316, 195) }, new("third") { AnchoredPosition = new(316, 157) }];
    readonly StarRow stars;
    readonly PlayerLevelBar process;
    readonly Label ScoreText = Number("ScoreText"), RankText = Number("RankText");
    readonly Well ScoreTextTitle, RankTextTitle;
    readonly Particles RibbonParticle;
    int score, oldRank, rank;

    public UIPVPSuccessWindow()
    {
        (windowData.navigationMode, windowData.fixedWindow, PageType, Greeting) = (UIWindowNavigationMode.IgnoreNavigation, true, 3, AudioName.EndLevel);
        Mask.Tint = Label.Ink.Fade(0.8f);
        Mask.Add(new Rays("lighthole", Palette.Yellow) { Y = 470 });
        Mask.Add(RibbonParticle = new Ribbons("RibbonParticle"));
        Add(Container = new Node("Container")
        {
            Size = new(940, 1000),
            Y = -330,
            Children =
            [
                new Node("podium")
                {
                    Anchor = new(0.5f, 1), Y = 20,
                    Children =
                    [
                        new Image("steps") { Surface = new PodiumSurface(), Size = new(900, 250), Pivot = new(0.5f, 0), Hits = false },
                        .. beaten,
                        winner = new Portrait("winner", 330, Palette.Yellow) { Y = 400, Interactable = false, Children = [new Image("crown", "crown") { Size = new(220), Anchor = new(0.5f, 1), Y = 52, Hits = false }] },
                        stars = new StarRow("stars", size: 140) { Y = 190 },
                    ],
                },
                new PopupFrame("frame", 940, 1000),
                process = new PlayerLevelBar("process") { Y = 350 },
                ScoreTextTitle = Result("ScoreTextTitle", Strings.Score, "star", 150, ScoreText),
                RankTextTitle = Result("RankTextTitle", Strings.Rank_Title, "trophy", -14, RankText),
                new MainButton("againBtn", Strings.Common_Again) { TakesEnter = true, Height = 176, Y = -300, Clicked = () => Close(Given.callback?.callback_1) },
                new CloseButton("closeBtn") { Clicked = () => Close(Given.callback?.closeCallback) },
            ],
        });
    }

    /// <summary>
    /// Static because the field initializers call it, and they can't use instance methods. They run
    /// before the constructor's body, so the labels exist when Result takes them in.
    /// </summary>
    static Label Number(string name) => new Heading(name, fontSize: 60) { Size = new(360, 90), X = 216 };

    static Well Result(string name, string title, string icon, float y, Label number) => new(name, 820, 140)
    {
        Y = y,
        Children =
        [
            new Image("icon") { Sprite = Resources.Sprite(icon), Size = new(110), X = -334, Hits = false },
            new Label("title", title) { Look = TextLook.Heading, FontSize = 48, SmallestSize = 28, Align = Align.Left, Size = new(320, 70), X = -106 },
            number,
        ],
    };

    public override bool HoldsBack => true;

    // Everything is credited now; what follows only tells it.
    protected override void Take(PVPGameSuccessContextData given)
    {
        score = PVPAIHelper.GetAIPerson(0)?.score ?? 0;
        PVPDataHelper.AddDifferentScore(score, won: true);
        if (!RankHelper.IsSeasonClearing()) PVPDataHelper.AddDifferentWeekRankScore(score);
        // The old rank has to be read before the refresh, and the scores added before it, or the
        // rise would be wrong.
        oldRank = RankHelper.currentRankIndex_different;
        RankHelper.RefreshCompletelyRankInfos_Different();
        rank = RankHelper.currentRankIndex_different;
        if (TurnTableHelper.TurnTableEventVaild()) TurnTableHelper.ChangeStarCount(given.starCount, false);

        ScoreText.Text = "0";
        // Needs rank, so it comes after the refresh.
        ShowRank(0);
        winner.Show(ConfigurationManager.I.props.currentHeadIndex);
        // The first in the list stands second and the next one third. A place without anybody is
        // hidden, as the third is after a duel of two.
        var gone = PVPAIHelper.eliminatedAIPersons;
        for (var i = 0; i < beaten.Length; i++)
            if (beaten[i].Active = i < gone.Count) beaten[i].Show(i + 2, gone[i].Face, gone[i].Name, gone[i].score);
        // Starts the bar where it stood before this win, and Celebrate fills it up to the total.
        // With 120 stars in all and 8 won it starts at 112.
        process.Show(Math.Max(TotalStars - given.starCount, 0));
        RibbonParticle.Play();
    }

    static int TotalStars => GameCenterController.I.GetStarCount();

    public override void EnterAnimation(Action? onComplete) => base.EnterAnimation(() =>
    {
        onComplete?.Invoke();
        Run(Celebrate());
    });

    IEnumerator<Wait> Celebrate()
    {
        yield return Wait.For(Run(stars.Earn(Given.starCount)));
        var filled = false;
        process.Gain(TotalStars, Given.starCount, [.. stars.Children.Take(Given.starCount)], () => filled = true);
        // The score waits for the bar, but at least 0.8 seconds even if the bar is full sooner.
        yield return Wait.Seconds(0.8f);
        yield return Wait.Until(() => filled);

        Tell(ScoreTextTitle);
        this.Count(0, score, 1, now => ScoreText.Text = $"{(int)now}").Ease(Ease.Linear);
        // The count takes 1 second, so the final score rests for 0.2 before the rank's turn.
        yield return Wait.Seconds(1.2f);

        Tell(RankTextTitle);
        // A smaller rank is better: from 20 to 15 is a rise of 5, shown as 0 to 5 in six steps of
        // 0.1 seconds. Beyond maxRankCount the rise is a random number from 1 to 12. After a fall
        // the loop doesn't run, and the 0 from Take stays.
        var risen = rank > RankHelper.maxRankCount ? Stage.Now.Random.Next(LongestRise) + 1 : oldRank - rank;
        for (var places = 0; places <= risen; places++)
        {
            ShowRank(places);
            yield return Wait.Seconds(0.1f);
        }

        if (!UIPackageWindow.FollowsWins || !KelboAgent.HasIncentiveVideo()) yield break;
        yield return Wait.Seconds(0.5f);
        // A quick player is on his way to the next duel.
        if (!Leaving) UICenterMasterManager.I.ShowWindow(WindowID_Package, new PackageContextData(Given.levelStr, Given.packageStr, null, null, 0, ZQ_AREA_ID.PVP), unasked: true);
    }

    static void Tell(Well result)
    {
        AudioManager.I.PlaySound("pop");
        // Two passes, there and back, leave the row at its normal size.
        result.ScaleTo(1.05f, 0.1f).Loop(2, Loop.BackAndForth);
    }

    /// <summary>
    /// Take calls this with 0 and Celebrate with each step, so the rank itself stands from the
    /// start and only the rise counts up.
    /// </summary>
    void ShowRank(int risen) =>
        RankText.Text = $"{(rank > RankHelper.maxRankCount ? "50+" : $"{rank}")} <color=#B4DB78><size=46>(↑{risen})</size></color>";
}
