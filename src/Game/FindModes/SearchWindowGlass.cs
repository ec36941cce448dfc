namespace Peekarium;

// The magnifier: from the bar above for any goal, or from a card for that one.
partial class SearchWindow
{
    const float TipSeconds = 0.2f;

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
        base.OnUseGlassToolSuccess(item, canUseInifiniteGlass);
    }

    protected override void MarkItem(ItemBase itemBase)
    {
        itemBase.ToFront();
        root.Hold(itemBase, maskObj, Spotlight, zoom: findTargetScale);
    }

    public void MoveToSpriteClipSite(ItemBase? clip, Action onComplete)
    {
        if (clip is not null) root.MoveTo(clip, zoom: findTargetScale).Then(onComplete);
    }

    protected override void LetGo() => root.Free();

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

    // It stays with its card when the bar scrolls.
    public void LateStep(float seconds)
    {
        if (targetItem is { } card) m_TipWindowBtn.ScreenPosition = bottombg.Offer(card, m_TipWindowBtn.Width);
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
