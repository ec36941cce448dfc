namespace Peekarium;

/// <summary>The language has changed; every text is new already.</summary>
public readonly record struct LanguageChangeEvent(string EventName)
{
    public static void Trigger(string newName) => Stage.Now.Publish(new LanguageChangeEvent(newName));
}

/// <summary>The languages by their own names; a marker lies on the player's.</summary>
public sealed class UISelectLangWindow : PopupWindow
{
    const float RowHeight = 120, offY = 20, ViewHeight = 1060;

    readonly SystemLanguageExtend lastlanguage = I18n.Instance.CurrentLanguageExtend;
    readonly Node flag;
    LanguageItem? lastitem;

    public UISelectLangWindow()
    {
        PageType = 3;
        var languages = I18n.Instance.CurrentHolder.Languages;
        var list = new Node("scroll") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1), Size = new(0, languages.Count * RowHeight + 2 * offY) };
        flag = list.Add(new Card("flag", Palette.Green, 660, RowHeight - 10) { Anchor = new(0.5f, 1), Active = false });
        for (var i = 0; i < languages.Count; i++)
        {
            var item = list.Add(new LanguageItem(languages[i]) { Anchor = new(0.5f, 1), Size = new(700, RowHeight), Y = -offY - (i + 0.5f) * RowHeight });
            item.Clicked = () => ChangeLanguage(item);
            if (languages[i] != lastlanguage) continue;
            flag.Active = true;
            flag.AnchoredPosition = item.AnchoredPosition;
            list.Y = Math.Clamp(-item.Y - ViewHeight / 2, 0, Math.Max(0, list.Height - ViewHeight));
        }
        Add(Container = new PopupFrame("Container", 880, 1300)
        {
            Children =
            [
                new Well("well", 760, 1080) { Y = -30 },
                new ScrollView("mask") { Size = new(740, ViewHeight), Y = -30, Content = list },
                new Node("titleImg") { Anchor = new(0.5f, 1), Children = [new Title("Text", Strings.Language)] },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    void ChangeLanguage(LanguageItem item)
    {
        if (item == lastitem) return;
        lastitem = item;
        flag.Active = true;
        flag.MoveTo(item.AnchoredPosition, 0.1f);
        GameCenterController.I.ChangeLanguaue(item.language);
        UICenterMasterManager.I.RefreshText();
        LanguageChangeEvent.Trigger("language");
    }

    // The host's reminders speak the player's language, too.
    protected override void AfterHide()
    {
        if (I18n.Instance.CurrentLanguageExtend != lastlanguage) NotifyHelper.SetAllNotifyChanged();
    }

    sealed class LanguageItem : KWButton
    {
        public readonly SystemLanguageExtend language;

        public LanguageItem(SystemLanguageExtend language) : base(language.Name)
        {
            this.language = language;
            Tint = Color.Clear;
            Add(new Label("Text") { Text = language.LocalName, FontSize = 50, SmallestSize = 30, Look = TextLook.Bold }).Stretch(30, 0, 30);
        }
    }
}
