namespace Peekarium;

/// <summary>What the card of a chapter shows.</summary>
public sealed class ChapterItemData(ChapterConfig config)
{
    public ChapterConfig config = config;
    public bool unlock, newLevel;
    public Sprite? texture;
    public Action? spriteCompleteCallBack;

    public void ChangeInfo(bool unlock, int starCount, bool newLevel)
    {
        (this.unlock, this.newLevel) = (unlock, newLevel);
        if (!config.free) LoadSprite();
    }

    void LoadSprite()
    {
        if (texture is not null) return;
        var file = ResourcesUtils.GetLevelShowingCompletelyName(config.levels[0].showingImgName, ResourcesUtils.GroupType_FindHide);
        TextureManager.I.GetTextrueNoPool(file, ResourcesUtils.GroupType_FindHide, picture =>
        {
            texture = picture;
            var done = spriteCompleteCallBack;
            spriteCompleteCallBack = null;
            done?.Invoke();
        });
    }

    public void RegisterSpriteAction(Action action) => spriteCompleteCallBack = action;
    public void UnRegisterSpriteAction() => spriteCompleteCallBack = null;
}

/// <summary>A chapter of hidden things: how many stars it has, or what opens it.</summary>
public sealed class ChapterItem : LevelCard, IStep
{
    public static readonly Vector2 Cell = new(465, 567);

    readonly Image starImg, newImg, redImg;
    readonly Label descriptionText;
    ChapterItemData? chapterData;
    bool needShowTime;
    double _tickNextUpdateTimer;

    public ChapterItem() : base("ChapterItem", Cell.X, Cell.Y)
    {
        Clicked = PlayButtonOnClick;
        Stars.Active = false;
        Picture.Stretch(22, 150, 22, 22);
        Text.Y = 108;
        descriptionText = Add(new Label("descriptionText") { FontSize = 38, SmallestSize = 24, Anchor = new(0.5f, 0), Size = new(380, 50), AnchoredPosition = new(0, 48) });
        starImg = Add(new Image("starImage", "star") { Size = new(58), Anchor = new(0.5f, 0), AnchoredPosition = new(-62, 50) });
        newImg = Add(new RedDot("newImg", 48));
        redImg = Add(new RedDot("redImg", 48));
    }

    protected override void OnCreate() => On<RedDotHelper.RedDotEvent>(told =>
    {
        if (told.RedDotType == RedDotHelper.FindItemRectRedDot) CheckRedImg();
    });

    public void SetInfo(ChapterItemData data)
    {
        if (data != chapterData) chapterData?.UnRegisterSpriteAction();
        chapterData = data;
        var config = data.config;
        Name = $"ChapterItem_{config.chapterID}";
        Surface = new CardSurface(config.free ? Palette.Yellow : config.adUnlock ? Palette.Purple : Palette.Cream);
        (Lock.Active, newImg.Active) = (!data.unlock, data.newLevel);
        Text.Tint = descriptionText.Tint = config.adUnlock ? Color.White : Label.Ink;
        Picture.Gray = data.unlock ? 0 : 1;
        ShowPicture(data);
        CheckRedImg();
        SetTexts(data);
        Tick(true);
    }

    void ShowPicture(ChapterItemData data)
    {
        Picture.Put(data.config.free ? Resources.Sprite("bg_room") : data.texture);
        if (Picture.Sprite is not null) return;
        data.RegisterSpriteAction(() =>
        {
            if (!Destroyed && chapterData == data) Picture.Put(data.texture);
        });
    }

    void CheckRedImg() => redImg.Active = chapterData is { config.free: true } && AcquirePicHelper.HasTargetAcquireStateFindHideLevel(AcquireState.TimeComplete);

    void SetTexts(ChapterItemData data)
    {
        var config = data.config;
        needShowTime = config.free && AcquirePicHelper.HasTargetAcquireStateFindHideLevel(AcquireState.InTiming);
        var comes = config.free && MoreToCome(config);
        if (config.free) Text.Key = Strings.Dailyupdate;
        else if (config.adUnlock) Text.Key = Strings.SpecialLevel;
        else Text.Text = I18n.GetFormattedText(Strings.Chapter, config.chapterID - 2);
        starImg.Active = !comes && data.unlock;
        if (comes) descriptionText.Key = Strings.Countdown;
        else if (data.unlock) descriptionText.Text = $"x{ConfigurationManager.I.GetFindHideChapterStar(config.chapterID)}";
        else descriptionText.Key = Strings.Locked;
        descriptionText.X = starImg.Active ? 18 : 0;
    }

    // Where two pictures wait to be taken, or all are, no time runs.
    static bool MoreToCome(ChapterConfig config)
    {
        var states = config.levels.ConvertAll(static level => AcquirePicHelper.GetFindHideAcquireState(level.assetName));
        return states.Count(static state => state is AcquireState.TimeComplete) < AcquirePicHelper.MaxCompletePictureQuantity_FindHide
            && states.Exists(static state => state is AcquireState.NotStart or AcquireState.InTiming);
    }

    public void Step(float seconds) => Tick(false);

    void Tick(bool force)
    {
        if (!needShowTime || (!force && Stage!.Time < _tickNextUpdateTimer)) return;
        _tickNextUpdateTimer = Stage!.Time + 1;
        var left = AcquirePicHelper.GetRemainTime_FindHide();
        if (left >= 1) descriptionText.Text = MuseumCommon.SetTimeText(left);
        else if (chapterData is { } data) SetTexts(data);
    }

    void PlayButtonOnClick()
    {
        if (chapterData is not { config: var config } data) return;
        if (!data.unlock)
        {
            GameUtility.ShowTooltip(I18n.GetFormattedText(Strings.StarsUnlockr, config.chapterID - 3, config.unlockStar));
            return;
        }
        UICenterMasterManager.I.ShowWindow(WindowID_Chapter, new ChapterContextData(config.chapterID));
        UICenterMasterManager.I.HideWindowDirectly(WindowID_Menu);
    }
}
