using System.Globalization;

namespace Peekarium;

/// <summary>Told 1 when the level was skipped by a video, 2 by a magnifier.</summary>
/// <param name="remainCount">The finds that one star takes.</param>
public sealed record SkipLevelContextData(
    int remainCount, AdjustHelper.ADEvent_Old ADEvent, Action<int>? completeCallback, Action? closeCallback, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    /// <summary>The level is a picture in pieces.</summary>
    public bool Pieces { get; init; }
}

/// <summary>Offers to skip the rest of a level, for a video or a magnifier.</summary>
public sealed class UISkipLevelWindow : PopupWindow<SkipLevelContextData>
{
    readonly Label question;
    bool skipped;

    public UISkipLevelWindow()
    {
        sortID = 5;
        PageType = 3;
        Add(Container = new PopupFrame("Container", 900, 800)
        {
            Children =
            [
                new Title("title", Strings.Skip, 700),
                new Image("friend") { Sprite = SpriteManager.I.GetPropDisplay("pet_owl"), Size = new(230), Y = 182 },
                question = new Label("Text") { FontSize = 48, SmallestSize = 28, Size = new(760, 190), Y = -40 },
                new VideoOffer("adUnlock", Strings.Skipbyads, SystemDefine.AD_NextLevel_Decode, AdjustHelper.AD_SKIP_DECODE_LEVEL, () => Skip(1)) { Size = new(380, 156), AnchoredPosition = new(-204, -250), Report = Report },
                new BlueButton("glassUnlock", Strings.Skipbymagnifier, "Sprites/Atlas/PropIconAtlas/magnifier")
                {
                    Size = new(380, 156), AnchoredPosition = new(204, -250), Clicked = UseGlass,
                },
                new CloseButton { Clicked = GiveUp },
            ],
        });
    }

    protected override bool OnBack()
    {
        GiveUp();
        return true;
    }

    protected override void Take(SkipLevelContextData given) => question.Text = given switch
    {
        { Pieces: true } => I18n.GetText(Strings.Puzzle_tips_3),
        { area_id: ZQ_AREA_ID.FixGame } => I18n.GetText(Strings.FixGame_tips_1),
        _ => I18n.GetFormattedText(Strings.M_29, given.remainCount),
    };

    string Report(string result)
    {
        var ad = Given.ADEvent;
        (ad.type_sub, ad.reward_type, ad.reward_num, ad.result) = (2, 5, 1, result);
        return ad.ToJson();
    }

    void UseGlass()
    {
        var pays = PropsHelper.GetProp_Glass() > 0;
        if (!pays && !Store.Has(SystemDefine.HasInfiniteGlass))
        {
            GameCenterController.I.ShowShopWindow(new(new ShopContextData(null, 1, "", Given.ADEvent, Given.area_id)));
            return;
        }
        Skip(2);
        if (pays) PropsHelper.ChangeProp_Glass(-1);
        var left = pays ? PropsHelper.GetProp_Glass().ToString(CultureInfo.InvariantCulture) : "∞";
        var ad = Given.ADEvent;
        AdjustHelper.SendPropsDepthReport(2, "1", "-1", left, AdjustHelper.Prop_DepthReport_Key_18, $"{ad.stage_type}_{ad.stage_sub}_{ad.stage}", 0);
    }

    // Who pays while a video is on its way has skipped the level once all the same.
    void Skip(int how)
    {
        if (skipped) return;
        skipped = true;
        Given.completeCallback?.Invoke(how);
        Close();
    }

    void GiveUp()
    {
        Given.closeCallback?.Invoke();
        Close();
    }
}
