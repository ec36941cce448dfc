namespace Peekarium;

// The magnifier: from the bar above for any goal, or from a card for that one.
partial class SearchWindow
{
    const float TipSeconds = 0.2f, TipAbove = 180, TipBeside = 212;

    readonly PropButton m_TipWindowBtn;
    ShowingItem? targetItem;
    Tween? tipWindowSeq;

    /// <summary>How near the magnifier brings the picture; null leaves it as it is.</summary>
    protected virtual float? findTargetScale => null;

    public override ItemBase? FindOneItem() => Aim(spriteClips.Find(static clip => !clip.completed));
    /// <summary>The largest: it is seen at once.</summary>
    public SpriteClip? FindEasyItem() => spriteClips.Where(static clip => !clip.completed).MaxBy(static clip => clip.Width * clip.Height);
    public override ItemBase? FindTargetItem(int id) => Aim(spriteClips.Find(clip => clip.id == id && !clip.completed));

    protected override void OnUseGlassToolSuccess(ItemBase item, bool canUseInifiniteGlass)
    {
        CloseTipWindow();
        maskObj.Active = true;
        base.OnUseGlassToolSuccess(item, canUseInifiniteGlass);
    }

    protected override void MarkItem(ItemBase itemBase)
    {
        CloseZoom(true);
        targetGlassItem = itemBase;
        itemBase.ToFront();
        MoveToSpriteClipSite(itemBase, () =>
        {
            maskObj.Active = false;
            CloseScroll(true);
            Spotlight(itemBase);
        });
    }

    public void MoveToSpriteClipSite(ItemBase? clip, Action onComplete)
    {
        if (clip is not null) root.MoveTo(clip, zoom: findTargetScale).Then(onComplete);
    }

    public override void CloseGlassToolView()
    {
        base.CloseGlassToolView();
        CloseZoom(false);
        CloseScroll(false);
    }

    void TipBtnOnClick(ShowingItem card)
    {
        if (ABTest_005.GetGlassFunctionType() == 2 && !card.completed) ShowTipWindow(card);
    }

    /// <summary>Offers the magnifier over a card.</summary>
    public void ShowTipWindow(ShowingItem card)
    {
        tipWindowSeq?.Kill();
        targetItem?.Chosen = false;
        targetItem = card;
        card.Chosen = true;
        MoveShowingItemToCenter(card, null);
        Add(m_TipWindowBtn);
        maskObj.ToFront();
        (m_TipWindowBtn.Active, m_TipWindowBtn.Scale) = (true, Vector3.Zero);
        tipWindowSeq = m_TipWindowBtn.ScaleTo(1, TipSeconds);
    }

    // It stays over its card when the bar scrolls, but never beside the screen.
    public void LateStep(float seconds)
    {
        if (targetItem is not { } card) return;
        var half = m_TipWindowBtn.Width / 2;
        m_TipWindowBtn.ScreenPosition = mainImageView.Beside
            ? card.Middle - new Vector2(TipBeside, 0)
            : new(Math.Clamp(card.Middle.X, half, Stage!.Screen.X - half), card.Middle.Y + TipAbove);
    }

    public void CloseTipWindow()
    {
        if (targetItem is null) return;
        targetItem.Chosen = false;
        targetItem = null;
        tipWindowSeq?.Kill();
        tipWindowSeq = m_TipWindowBtn.ScaleTo(0, TipSeconds).Then(() => m_TipWindowBtn.Active = false);
    }

    void TipWindowBtnOnClick()
    {
        if (targetItem is { } card) GlassToolOnClick(card.id, true);
    }
}
