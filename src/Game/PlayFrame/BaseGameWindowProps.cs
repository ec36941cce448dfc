namespace Peekarium;

// The magnifier, the timer, and what is noted of their use.
partial class BaseGameWindow
{
    bool needCheck = true;
    Tween? warning;

    /// <summary>Shown while the time runs out.</summary>
    protected Node? countdownDA;
    /// <summary>The goal that the magnifier looks for, as reports call it.</summary>
    protected string currentTagetID = "";
    /// <summary>A prop was used in this attempt.</summary>
    public bool usedToolsInLevel { get => attempt.UsedTools; protected set => attempt.UsedTools = value; }
    /// <summary>The magnifier points at something: another tap does nothing until <see cref="CloseGlassToolView"/>.</summary>
    public bool GlassToolUsed { get; protected set; }
    public ItemBase? targetGlassItem { get; set; }

    /// <summary>Shows how many props are left.</summary>
    protected abstract void RefreshPropsCount();
    /// <summary>A goal that isn't found.</summary>
    public virtual ItemBase? FindOneItem() => null;
    public virtual ItemBase? FindTargetItem(int id) => null;

    /// <summary>Takes what the magnifier is to look for.</summary>
    protected SpriteClip? Aim(SpriteClip? clip)
    {
        if (clip is not null) currentTagetID = clip.targetSpriteName;
        return clip;
    }

    /// <summary>Points the magnifier at the item.</summary>
    protected void Mark(ItemBase item)
    {
        (targetGlassItem, GlassToolUsed) = (item, true);
        MarkItem(item);
    }

    /// <summary>Brings the item before the player, and holds the picture there until it is let go.</summary>
    protected virtual void MarkItem(ItemBase itemBase) { }
    protected virtual void LetGo() { }

    /// <summary>Looks for a certain goal, or for any with -1.</summary>
    public virtual void GlassToolOnClick(int id, bool canUseInfiniteGlass)
    {
        if (Stage.Now.Touches.Count > 1) return;
        if (!Has(PropsHelper.PropID_Glass, () => GlassToolOnClick(id, canUseInfiniteGlass), canUseInfiniteGlass) || GlassToolUsed) return;
        if ((id < 0 ? FindOneItem() : FindTargetItem(id)) is { } item) OnUseGlassToolSuccess(item, canUseInfiniteGlass);
    }

    protected static bool IsInfinite(bool canUseInfiniteGlass = true) => canUseInfiniteGlass && Store.Has(SystemDefine.HasInfiniteGlass);

    /// <summary>Whether the prop is at hand. Where it isn't, the shop opens and leads back to what it was wanted for.</summary>
    protected bool Has(int prop, Action again, bool canUseInfiniteGlass = true)
    {
        if (PropsHelper.GetProp(prop) > 0 || (prop is PropsHelper.PropID_Glass && IsInfinite(canUseInfiniteGlass))) return true;
        Fetch(prop, again);
        return false;
    }

    /// <summary>Gives a magnifier's help with a goal. The endless one isn't used up.</summary>
    protected void UseGlass(string goal, Action help, bool canUseInfiniteGlass = true)
    {
        var infinite = IsInfinite(canUseInfiniteGlass);
        usedToolsInLevel = true;
        SendAdjust_UseGlass();
        help();
        if (!infinite) PropsHelper.ChangeProp_Glass(-1);
        AdjustHelper.SendPropsDepthReport(2, "1", "-1", infinite ? "∞" : $"{PropsHelper.GetProp_Glass()}", AdjustHelper.Prop_DepthReport_Key_18, goal, 0);
    }

    protected virtual void OnUseGlassToolSuccess(ItemBase item, bool canUseInifiniteGlass)
    {
        UseGlass(currentTagetID, () =>
        {
            AudioManager.I.PlaySound(AudioName.GlassTool);
            Mark(item);
        }, canUseInifiniteGlass);
    }

    /// <summary>Play rests while the player looks for a prop in the shop.</summary>
    void Fetch(int prop, Action then)
    {
        IsInGame = false;
        AudioManager.I.StopSound(AudioName.RedTime);
        GameCenterController.I.Fetch(prop, new(PauseCallback, GameType, AdjustLevelContext, GetVideoADAdjust(), area_id), () =>
        {
            if (IsInGame) then();
        });
    }

    /// <summary>The magnifier closes in on an item. Nothing else can be tapped until its view is closed.</summary>
    protected static void Spotlight(ItemBase item)
    {
        const float Seconds = 0.3f;
        var target = item.GetRaycastRect();
        var radius = Vector2.Distance(target.Middle, target.LocalToScreen(target.Rectangle.Corner));
        UICenterMasterManager.I.GlassToolItem.Show(item.GetCenterWorldPosition() / WorldUnit, 4 * radius, radius, Seconds, target);
    }

    public void CloseGlassToolView()
    {
        GlassToolUsed = false;
        UICenterMasterManager.I.GlassToolItem.Hide();
        LetGo();
    }

    /// <summary>Closes the view if it points at what was found.</summary>
    public virtual void CheckCloseGlassToolView(ItemBase targetItem)
    {
        if (targetItem != targetGlassItem) return;
        CloseGlassToolView();
        targetGlassItem = null;
    }

    public virtual void TimerToolOnClick()
    {
        if (Has(PropsHelper.PropID_Timer, TimerToolOnClick)) OnUseTimerToolSuccess();
    }

    protected virtual void OnUseTimerToolSuccess()
    {
        PropsHelper.ChangeProp_Timer(-1);
        SendAdjust_UseTimer();
        AudioManager.I.PlaySound(AudioName.TimerTool);
        ReportUse(PropsHelper.PropID_Timer);
    }

    /// <summary>Of a prop that helps with the whole level.</summary>
    protected void ReportUse(int prop) =>
        PropsHelper.ReportUse(prop, AdjustHelper.Prop_DepthReport_Key_18, m_LevelData is null ? $"{GameType}" : $"{GameType}_{m_LevelData.chapterID}_{m_LevelData.levelID}");

    protected void SendAdjust_FoundItem(int index) => attempt.Found(index);
    protected void SendAdjust_UseGlass() => attempt.Use(PropsHelper.PropID_Glass);
    protected void SendAdjust_UseTimer() => attempt.Use(PropsHelper.PropID_Timer);

    /// <summary>Where a wrong tap was, until it has drained away.</summary>
    public ErrorItem ErrorItem => field ??= Add(new ErrorItem());

    /// <summary>Warns in the last ten seconds of a level with a time limit.</summary>
    protected void SetTimerBarColor(float time)
    {
        var danger = time <= 10;
        if (danger) AudioManager.I.PlaySound(AudioName.RedTime, loop: true);
        else AudioManager.I.StopSound(AudioName.RedTime);
        if (countdownDA is null || countdownDA.Active == danger) return;
        countdownDA.Active = danger;
        warning?.Kill();
        if (!danger) return;
        countdownDA.Alpha = 0;
        warning = countdownDA.FadeTo(1, 0.5f).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
    }

    /// <summary>Who plays on has learnt to use the magnifier.</summary>
    protected void CheckTutorial5(Node? glassTf)
    {
        if (!needCheck) return;
        needCheck = false;
        SystemDefine.WriteTutorial(TutorialFlag.Magnifier);
    }

    /// <summary>Offers magnifiers or scanners for a video now and then, and a last one when there are no more such offers. What is due waits until the player sees the level.</summary>
    protected void StepOffers(LimitTimeAD offer, float seconds, bool scanners = false)
    {
        // Who is being taught is offered nothing, nor at once when he goes on alone.
        if (GameCenterController.I.tutorialWindow is { Active: true }) return;
        if (!canShowLimitAD)
        {
            if (hastutorial || offer.showedHuawei || (huaweiTimer += seconds) < huaweiInterval || Covered) return;
            huaweiTimer = 0;
            offer.ForceShowReward(3);
            return;
        }
        if (!offer.canCountDown || (limitADTimer += seconds) <= offer.ADIntervalTime || Covered) return;
        if ((scanners ? offer.GetScannerNum(limitADTimer) : offer.GetGlassNum(limitADTimer)) is > 0 and var amount)
        {
            offer.Show(null, amount);
            return;
        }
        offer.AddShowTime(1);
        if (!offer.CanShow()) CanShowLimitAD(false);
    }

    bool Covered => ShowsGain || !UICenterMasterManager.I.IsAlone(ID);
}
