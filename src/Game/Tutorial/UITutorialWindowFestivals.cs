/*
 * Shows what is new in the menu: the ways into the festivals and the other modes. Tutorial_15 and
 * Tutorial_16 go through Enter, which speaks, points at the button and waits for the click; the
 * others only explain. An entrance that is missing or not active in the tree is passed over
 * without a word.
 */
namespace Peekarium;

// What is new beside the riddles: festivals and other modes.
partial class UITutorialWindow
{
    /// <summary>Leads to a button of the menu, unless the player has been there.</summary>
    IEnumerator<Wait> Enter(Button? entrance, List<NormalLevelConfig> levels, string words, bool christmas = false)
    {
        if (entrance is not { ActiveInTree: true } || Plays(levels)) yield break;
        Speak(I18n.GetText(words), 200, christmas);
        handImg.PointAt(entrance, above);
        yield return Wait.For(Run(hoImg.Circle(entrance, 300, 150, 0.5f)));
        yield return Click(entrance);
        (hoImg.Active, handImg.Active) = (false, false);
        Hush();
    }

    /// <summary>
    /// One passed level is enough. A level without info does not match the pattern, and an empty
    /// list gives false, so in both cases the entrance is still shown.
    /// </summary>
    static bool Plays(List<NormalLevelConfig> levels) => levels.Exists(static level => ConfigurationManager.I.GetWebLevelInfo_FestivalForName(level.assetName) is { passLevel: true });

    IEnumerator<Wait> Tutorial_15()
    {
        // Stored before the button is looked for, so the key is set even when Enter has nothing to
        // lead to.
        Store.SetInt(FestivalHelper.HalloweenAllReadyFreeKey, 1);
        yield return Wait.For(Run(Enter(UIMenuWindow.I?.GetHalloweenEnterBtn(), ConfigurationManager.I.halloweenLevelConfig, Strings.Halloween_tips_7)));
    }

    IEnumerator<Wait> Tutorial_16()
    {
        var (entrance, levels) = (UIMenuWindow.I?.GetChristmasEnterBtn(), ConfigurationManager.I.christmasLevelConfig);
        // Taken before Enter runs, because after the click the button may have left the tree and
        // the answer would be another.
        var leads = entrance is { ActiveInTree: true } && !Plays(levels);
        var left = FestivalHelper.CheckChristmasUnlock();
        yield return Wait.For(Run(Enter(entrance, levels, Store.Has(FestivalHelper.ChristmasAlreadyFreeKey) ? Strings.Christmas_tips_8 : Strings.Christmas_tips_6, christmas: true)));
        if (leads && left >= 1)
        {
            m_Mask.Block();
            yield return Wait.Seconds(0.5f);
            // The time left is split into days and hours: in whole numbers, 200,000 seconds are 2
            // days with 27,200 over, which make 7 hours.
            yield return Wait.For(Run(Listen(I18n.GetFormattedText(Strings.Christmas_tips_7, left / 86_400, left % 86_400 / 3600), 200, dark: true, christmas: true)));
        }
    }

    /// <summary>The button is only shown: it is there to stay.</summary>
    IEnumerator<Wait> Tutorial_17()
    {
        if (UIMenuWindow.I?.GetFestivalChapterEnterBtn() is { ActiveInTree: true } entrance)
        {
            handImg.PointAt(entrance, above);
            yield return Wait.For(Run(Listen(I18n.GetText(Strings.Christmas_tips_9), 200)));
        }
    }

    /// <summary>Round the modes at the menu's foot.</summary>
    IEnumerator<Wait> Tutorial_7()
    {
        if (UIMenuWindow.I is not { } menu) yield break;
        foreach (var (bubble, mode, words) in new[] { (leftDialogImg, menu.optionbg_decode, Strings.GameMode_Decoede), (bottomDialogImg, menu.optionbg_findmode, Strings.GameMode_Find), (rightDialogImg, menu.optionbg_challenge, Strings.GameMode_PVP) })
        {
            m_Mask.Block();
            yield return Wait.For(Run(hoImg.Circle(mode, 1200, 150, 0.4f)));
            Say(bubble, words, mode);
            yield return WhenRead();
            bubble.Active = false;
        }
    }

    IEnumerator<Wait> Tutorial_20()
    {
        if (UIMenuWindow.I?.optionbg_findmode is { } mode)
        {
            m_Mask.Block();
            Say(m_RightDialog2, Strings.Unlock_tips_11, mode);
            yield return WhenRead();
        }
    }
}
