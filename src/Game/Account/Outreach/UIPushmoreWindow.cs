namespace Peekarium;

/// <summary>A vote: which modes shall grow?</summary>
public sealed class UIPushmoreWindow : PopupWindow
{
    readonly Choice findObj, findHide, decode, different;
    readonly PushButton submitButton;
    Action? closeCallback;

    public UIPushmoreWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        PageType = 3;
        Add(Container = new FriendFrame("Container", "parrot", 940, 1180, Strings.Feedback)
        {
            TitleName = "titleImg/Text",
            CloseName = "close",
            Close = { Clicked = Close },
            Y = -110,
            Children =
            [
                new Label("title", Strings.WhatWant) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 32, Size = new(820, 110), Y = 446 },
                decode = Mode("decode", Strings.Mode3, "tab-tap", -214, 200),
                findHide = Mode("findHide", Strings.HiddenItems, "tab-hidden", 214, 200),
                findObj = Mode("findObj", Strings.Seek, "tab-objects", -214, -152),
                different = Mode("different", Strings.Differences, "tab-differences", 214, -152),
                submitButton = new MainButton("submitButton", Strings.SUBMIT) { Y = -448, Off = true, Clicked = Submit },
            ],
        });
    }

    Choice[] Modes => [findObj, findHide, decode, different];

    Choice Mode(string name, string key, string icon, float x, float y)
    {
        var mode = new Choice(name, key, 404, 330, icon) { AnchoredPosition = new(x, y), Switched = _ => submitButton!.Off = !Modes.Any(static mode => mode.On) };
        (mode.Text.Name, mode.Mark!.Name) = ("Text", "Image");
        return mode;
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        closeCallback = (contextData as PauseContextData)?.closeCallback;
        base.ShowWindow(contextData);
    }

    void Submit()
    {
        (Choice Mode, string Told, string Vote)[] tokens =
        [
            (findObj, SystemDefine.adjust_feeddiscovery, SystemDefine.Adjust_PlayerPush_FindObj),
            (findHide, SystemDefine.adjust_feedhide, SystemDefine.Adjust_PlayerPush_FindHide),
            (decode, SystemDefine.adjust_feeddecode, SystemDefine.Adjust_PlayerPush_Decode),
            (different, SystemDefine.adjust_feeddifferent, SystemDefine.Adjust_PlayerPush_Different),
        ];
        foreach (var (mode, told, vote) in tokens)
        {
            if (!mode.On) continue;
            AdjustHelper.SendToken(told);
            AdjustHelper.SendToken(vote);
        }
        Close();
        GameUtility.ShowTooltip(I18n.GetText(Strings.FeedbackSuccess));
    }

    protected override void AfterSlideOut() => closeCallback?.Invoke();
}
