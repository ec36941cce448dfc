/*
 * Lets the player pick a portrait and confirm it. ShowWindow fills the grid with one
 * HeadSettingItem for each portrait, and a press on an unlocked one calls back into Selected,
 * which updates the preview, the marks and the confirm button. The choice stays inside this window
 * until OnConfirmButtonClick passes it to ChangeHead; after that the other windows and the rank
 * data are refreshed.
 */
namespace Peekarium;

/// <summary>All portraits; the chosen one looks down from the title.</summary>
public sealed class UIHeadSettingWindow : OverProfileWindow
{
    readonly Portrait chosen;
    readonly Grid m_ItemsRoot;
    readonly PushButton m_ConfirmButton;
    /// <summary>
    /// Only a preview until it is confirmed; the portrait in use is props.currentHeadIndex.
    /// </summary>
    int currentSelectHeadIndex;

    public UIHeadSettingWindow()
    {
        PageType = 3;
        sortID++;
        Add(Container = new Node("m_ContainerRect")
        {
            Size = new(960, 1440),
            Y = -180,
            Children =
            [
                chosen = new Portrait("chosen", 310, Palette.Yellow) { Anchor = new(0.5f, 1), Y = 178, Interactable = false },
                new PopupFrame("bg", 960, 1440),
                new Title("m_TitleText", Strings.Personal_HeadSetting, 720),
                new KWScrollRect("list")
                {
                    Size = new(860, 1110), Y = 56,
                    Content = m_ItemsRoot = new Grid("m_ItemsRoot") { Width = 820, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Columns = 4, Cell = new(168), Spacing = 30, Padding = new(12, 18), Fits = true },
                },
                m_ConfirmButton = new GreenButton("m_ConfirmButton", Strings.Confirm) { Size = new(520, 150), Y = -606, Clicked = OnConfirmButtonClick },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        // The grid is filled once, and later calls leave its items as they are.
        if (m_ItemsRoot.Children.Count > 0) return;
        var props = ConfigurationManager.I.props;
        for (var i = 0; i < SpriteManager.I.HeadCount; i++) m_ItemsRoot.Add(new HeadSettingItem(i, props.unlcokHeads.Contains(i), Selected));
        // Comes after the loop, because Selected marks the items that are in the grid by then.
        Selected(props.currentHeadIndex);
    }

    void Selected(int index)
    {
        currentSelectHeadIndex = index;
        chosen.Show(index);
        // Off while the portrait in use is selected, as there would be nothing to change.
        m_ConfirmButton.Off = index == ConfigurationManager.I.props.currentHeadIndex;
        // The cast throws on another kind of child, so the grid may hold nothing but
        // HeadSettingItem.
        foreach (var item in m_ItemsRoot.Children.Cast<HeadSettingItem>()) item.Selected = item.Index == index;
    }

    void OnConfirmButtonClick()
    {
        // If the change is refused, the window stays open and nothing is refreshed.
        if (!ConfigurationManager.I.ChangeHead(currentSelectHeadIndex)) return;
        // Must follow ChangeHead, because the profiles read the current index again when they
        // refresh.
        RefreshPlayer();
        RankHelper.RefreshCompletelyRankInfos_Different();
        Close();
    }
}

/// <summary>A portrait to choose, or one that is still to be won.</summary>
public sealed class HeadSettingItem : KWButton
{
    readonly Portrait m_HeadImage;
    readonly Image m_SelectImage;

    /// <summary>
    /// A locked portrait is gray, carries a lock and takes no press, so choose is not called for it
    /// by a click.
    /// </summary>
    public HeadSettingItem(int index, bool unlock, Action<int> choose) : base($"HeadSettingItem_{index}")
    {
        (Index, Tint, Interactable) = (index, Color.Clear, unlock);
        Clicked = () => choose(index);
        Children =
        [
            m_HeadImage = new Portrait("m_HeadImage", 164) { Hits = false },
            new Image("m_LockImage", "lock") { Size = new(76), AnchoredPosition = new(56, -54), Hits = false, Active = !unlock },
            m_SelectImage = new DoneMark("m_SelectImage", 72) { AnchoredPosition = new(56, -54) },
        ];
        m_HeadImage.Show(index, gray: !unlock);
    }

    public int Index { get; }
    /// <summary>
    /// Sets mark, frame and size together, so that deselecting undoes all three; the chosen
    /// portrait grows to 1.12 times its size.
    /// </summary>
    public bool Selected { set => (m_SelectImage.Active, m_HeadImage.Frame, m_HeadImage.Scale) = (value, value ? Palette.Green : Palette.White, new(value ? 1.12f : 1)); }
}
