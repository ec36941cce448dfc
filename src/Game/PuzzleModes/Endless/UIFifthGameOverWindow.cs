namespace Peekarium;

/// <summary>The actions are to play on, to go home, and to close.</summary>
/// <param name="historyScore">The best of all runs before this one.</param>
public sealed record FifthGameOverContextData(int currentScore, int historyScore, float rankIndex, CallbackContextData callback) : BaseWindowContextData;

/// <summary>The time of an endless run is up: how far the player came, and another minute for a video.</summary>
public sealed class UIFifthGameOverWindow : PopupWindow<FifthGameOverContextData>
{
    readonly Friend friend;
    readonly Label title, currentScoreText, historyScoreText, rankText;
    readonly Node newImg, lighthole;
    readonly Particles RibbonParticle, FireworksParticle;

    public UIFifthGameOverWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        PageType = 3;
        Mask.Add(lighthole = new Rays("lighthole", Palette.Yellow) { Y = 470 });
        Mask.Add(RibbonParticle = new Ribbons("RibbonParticle"));
        Mask.Add(FireworksParticle = new Particles("FireworksParticle", ParticleRecipe.StarBurst) { Y = 470 });
        Add(Container = new Node("Container")
        {
            Size = new(940, 1080),
            Y = -150,
            Children =
            [
                friend = new Friend("friend", "frog", 360) { Anchor = new(0.5f, 1), Y = 52 },
                newImg = new Image("newImg", "crown") { Size = new(190), Anchor = new(0.5f, 1), Y = 392 },
                new PopupFrame("frame", 940, 1080),
                new Node("title") { Anchor = new(0.5f, 1), Children = [title = new Title("Text", width: 760)] },
                new Label("scoreTitleText", Strings.TotalScore) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 32, Size = new(760, 70), Y = 392 },
                currentScoreText = new Heading("currentScoreText", fontSize: 190) { Size = new(820, 210), Y = 264, Tint = Color.Of("#FFD65C"), Outline = 18 },
                historyScoreText = new Label("historyScoreText") { Look = TextLook.Heading, FontSize = 46, SmallestSize = 30, Size = new(820, 70), Y = 120 },
                new Card("rank", Palette.Teal, 820, 130) { Y = -6 },
                rankText = new Heading("rankText", fontSize: 46) { Size = new(770, 110), Y = -6 },
                new VideoOffer("adBtn", Strings.Resurrection, SystemDefine.AD_Comeback, AdjustHelper.AD_RESURGENCE, Resurrect)
                {
                    Size = new(620, 172), Y = -210, Text = { FontSize = 72 }, Report = GetVideoAdjust,
                    Asked = static () => AdjustHelper.SendToken(SystemDefine.Adjust_InfiniteRecover_Click),
                    Answered = static asked =>
                    {
                        if (!asked) AdjustHelper.SendToken(SystemDefine.Adjust_InfiniteRecover_Failed);
                    },
                },
                new BlueButton("returnBtn", Strings.Home, "home") { Size = new(480, 116), Y = -386, Clicked = () => Close(Given.callback.callback_2) },
                new CloseButton("closeBtn") { Clicked = () => Close(Given.callback.closeCallback) },
            ],
        });
    }

    public override bool HoldsBack => true;

    protected override void Take(FifthGameOverContextData given)
    {
        var best = given.historyScore < given.currentScore;
        currentScoreText.Text = $"{given.currentScore}";
        historyScoreText.Text = I18n.GetLine(Strings.HighestScore, Math.Max(given.historyScore, given.currentScore));
        rankText.Text = I18n.GetFormattedText(Strings.Morethan, FormattableString.Invariant($"{given.rankIndex:0.0}"));
        title.Key = best ? Strings.Perfert : Strings.Clearance;
        Greeting = best ? "win" : AudioName.SecondFail;
        newImg.Active = lighthole.Active = friend.Glad = best;
        if (best)
        {
            RibbonParticle.Play();
            FireworksParticle.Play();
        }
    }

    static string GetVideoAdjust(string result) =>
        new AdjustHelper.ADEvent_Old { stage_type = 5, channel = 4, reward_type = 6, type = 1, type_sub = 3, result = result }.ToJson();

    void Resurrect()
    {
        AdjustHelper.SendToken(SystemDefine.Adjust_InfiniteRecover_Succeed);
        Close(Given.callback.callback_1);
        AdjustHelper.SendToken(SystemDefine.adjust_resurgence);
    }
}
