namespace Peekarium;

// From the story to the truth.
partial class GameMain
{
    readonly Node rightObj, overObj, handObj;
    readonly Image circleImg, searchAnimObj;
    readonly SearchBanner doneObj;

    int curDoubts;
    bool canClickTarget, answered, isUseHits, isSearchTip;
    bool isShowClickGuide = PrefsData.IsShowClickGuide();
    Routine? sweep;

    void ResetGameState()
    {
        (curDoubts, canClickTarget, isUseHits, isSearchTip) = (0, false, false, false);
        (numberText.Text, contentText.Text) = ("", "");
        foreach (var part in (Node[])[storeObj, rightObj, overObj, circleImg, handObj, searchAnimObj, doneObj]) part.Active = false;
        AudioManager.I.StopAllSound();
    }

    IEnumerator<Wait> StartGame()
    {
        MarloGameModeMiddleWare.SendStageAdjust(1);
        GlobalManager.ShowBanner();
        yield return Closed(Story());
        storeObj.Active = true;
        for (curDoubts = 0; curDoubts < gameBean!.count; curDoubts++)
        {
            (answered, isSearchTip, isUseHits) = (false, false, PrefsData.IsTipLevel(resIndex, curDoubts));
            // Who knows the game need not wait for the next question's last letter.
            canClickTarget = curDoubts > 0;
            yield return Wait.For(ShowDoubtsInfo(gameBean.doubts[curDoubts]));
            if (isShowClickGuide) ShowHand(marloGame!.GetTargetPos(0));
            if (curDoubts == 0) canClickTarget = true;
            yield return Wait.Until(() => answered);
        }
        yield return Wait.For(Going(Complete()));
    }

    static Wait Closed(BaseDialog dialog) => Wait.Until(() => !dialog.Alive());
    T Open<T>(T dialog) where T : BaseDialog => topLayerObj.Add(dialog);

    BaseDialog Story(bool asked = false) => Open(new StoryDialog(storeObj, marloGame?.Cover, gameBean!) { Asked = asked });
    void ShowStory() => Story(asked: true);

    // The whole text stands from the beginning, so that no word jumps while it is typed.
    Tween ShowDoubtsInfo(string text)
    {
        numberText.Text = $"{curDoubts + 1}";
        contentText.FontSize = Math.Max(55 - 5 * (text.Length / (Lang.IsChinese(BuildConfig.curLang) ? 8 : 15)), 40);
        AudioManager.I.PlaySound("typing", loop: true);
        return round!.Count(0, text.Length, MathF.Min(0.1f * text.Length, 2), letters =>
        {
            var typed = (int)letters;
            contentText.Text = typed < text.Length ? $"{text[..typed]}|<color=#00000000>{text[typed..]}</color>" : text;
        }).Then(static () => AudioManager.I.StopSound("typing"));
    }

    void ShowHand(Vector2 at)
    {
        (handObj.Active, handObj.ScreenPosition, handObj.Scale) = (true, at, Vector3.One);
        handObj.ScaleTo(0.8f, 0.3f).Loop(-1, Loop.BackAndForth);
    }

    /// <summary>A tap on the picture.</summary>
    void OnClickTarget(Vector2 at)
    {
        if (!canClickTarget || marloGame is null) return;
        var hit = marloGame.IsClickTarget(at, curDoubts);
        // Whoever is shown the way, or has asked for it, can't go wrong.
        if (!hit && (isShowClickGuide || isSearchTip)) return;
        if (isShowClickGuide)
        {
            PrefsData.UpShowClickGuideState(isShowClickGuide = false);
            handObj.Active = false;
        }
        if (!isSearchTip && PrefsData.GetGlobalHeart() < 1)
        {
            ShowGetLoveDialog();
            return;
        }
        canClickTarget = false;
        Going(ShowClickResult(at, hit));
    }

    IEnumerator<Wait> ShowClickResult(Vector2 at, bool right)
    {
        if (!isSearchTip) yield return Wait.For(ShowRing(at));
        sweep?.Stop();
        searchAnimObj.Active = circleImg.Active = false;
        AudioManager.I.PlaySound("searching");
        yield return Wait.For(doneObj.Show());
        MarloGameModeMiddleWare.SendChoiceState(right, $"lv{resIndex}_{curDoubts + 1}", curDoubts + 1, isUseHits || isSearchTip);
        if (right)
        {
            yield return Closed(Open(new TurlyDialog(gameBean!.turly[curDoubts], marloGame!.Evidence(at), last: curDoubts == gameBean.count - 1)));
            yield return Wait.For(Going(ShowRight()));
            answered = true;
            yield break;
        }
        canClickTarget = true;
        LoseHeart();
        var wantsTip = false;
        yield return Closed(Open(new FailDialog(PrefsData.GetGlobalHeart(), () => wantsTip = true)));
        if (PrefsData.GetGlobalHeart() == 0) ShowGetLoveDialog();
        if (wantsTip) ShowTipDialog();
    }

    Tween ShowRing(Vector2 at)
    {
        (circleImg.Active, circleImg.ScreenPosition, circleImg.Fill) = (true, at, 0);
        return circleImg.FillTo(1, 0.3f);
    }

    IEnumerator<Wait> ShowRight()
    {
        (rightObj.Active, rightObj.Alpha, rightObj.Scale) = (true, 1, new(3, 3, 1));
        yield return Wait.For(rightObj.ScaleTo(1, 0.3f));
        yield return Wait.Seconds(0.7f);
        yield return Wait.For(rightObj.FadeTo(0, 0.3f));
        rightObj.Active = false;
    }

    /// <summary>The hint for the question. It costs a magnifier once.</summary>
    void ShowTipDialog()
    {
        if (gameBean is null || curDoubts >= gameBean.count) return;
        if (!isUseHits)
        {
            if (!GlobalManager.UseProp(PropsHelper.PropID_Glass))
            {
                MarloGameModeMiddleWare.Fetch(PropsHelper.PropID_Glass, ShowTipDialog);
                return;
            }
            PrefsData.UpTipLevelState(resIndex, curDoubts, isUseHits = true);
        }
        Open(new TipDialog(gameBean.tips[curDoubts], resIndex, curDoubts) { Asked = true });
    }

    /// <summary>The scanner shows where the answer is.</summary>
    void OnClickBottomLight()
    {
        if (isShowClickGuide || !canClickTarget || searchAnimObj.Active || circleImg.Active || gameBean is null || curDoubts >= gameBean.count) return;
        if (!GlobalManager.UseProp(PropsHelper.PropID_Scanner))
        {
            MarloGameModeMiddleWare.Fetch(PropsHelper.PropID_Scanner, OnClickBottomLight);
            return;
        }
        isSearchTip = true;
        sweep = Going(ShowSearchTarget());
    }

    IEnumerator<Wait> ShowSearchTarget()
    {
        const float Pass = 2, Tall = 240;
        var far = (gameMask.Height + Tall) / 2;
        (searchAnimObj.Active, searchAnimObj.Size, searchAnimObj.Y, searchAnimObj.Rotation) = (true, new(gameMask.Width, Tall), far, default);
        AudioManager.I.PlaySound(AudioName.Scan);
        yield return Wait.For(searchAnimObj.MoveYTo(-far, Pass));
        searchAnimObj.Rotation = new(0, 0, 180);
        var up = searchAnimObj.MoveYTo(far, Pass);
        yield return Wait.Seconds(Pass / 2);
        ShowRing(marloGame!.GetTargetPos(curDoubts));
        yield return Wait.For(up);
        searchAnimObj.Active = false;
    }

    IEnumerator<Wait> Complete()
    {
        if (PrefsData.GetCurLevel() == listIndex) PrefsData.UpCurLevel(listIndex + 1);
        PrefsData.UpLevelPass(listIndex, true);
        AudioManager.I.PlaySound("stamp");
        (overObj.Active, overObj.Scale) = (true, new(2.5f, 2.5f, 1));
        yield return Wait.For(overObj.ScaleTo(1, 0.15f));
        AudioManager.I.PlaySound("thump");
        yield return Wait.For(gameMask.ScaleTo(0.9f, 0.1f));
        yield return Wait.For(gameMask.ScaleTo(1, 0.1f));
        yield return Wait.Seconds(1);
        MarloGameModeMiddleWare.SendStageAdjust(2, 1);
        var solved = round;
        Open(new OverDialog(listIndex, marloGame?.Cover, () => Leave(MarloGameModeMiddleWare.ReturnToMuseum), Next, () => Leave(MarloGameModeMiddleWare.ReturnToMenu)));

        // An ad may lie before it, and the player may have left or begun anew by the time it is over.
        void Next()
        {
            if (solved.Alive()) LoadListIndexGame(listIndex + 1);
        }
    }

    void Leave(Action then)
    {
        BackGame();
        then();
    }
}

/// <summary>A magnifier that looks along a row of prints.</summary>
public sealed class SearchBanner : Image
{
    readonly Node anim;

    public SearchBanner() : base("doneObj")
    {
        (Active, Size, Surface, Y) = (false, new(Stage.Now.Screen.X, 230), new StripSurface(Palette.Purple), 480);
        for (var i = -Prints; i <= Prints; i++) Add(new Image("print", "paw") { Size = new(90), X = i * 140, Y = i % 2 == 0 ? 30 : -30, Rotation = new(0, 0, -90), Alpha = 0.5f });
        anim = Add(new Image("anim", "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(230) });
    }

    // Enough of them for two screens side by side.
    const int Prints = 25;

    public Tween Show()
    {
        var far = (Stage.Now.Screen.X - anim.Width) / 2;
        (Active, Alpha, Width, anim.X) = (true, 0, Stage.Now.Screen.X, -far);
        return new Sequence(this)
            .Append(this.FadeTo(1, 0.3f))
            .Append(anim.MoveXTo(far, 0.6f))
            .Append(anim.MoveXTo(0, 0.8f))
            .Append(this.FadeTo(0, 0.3f))
            .Call(() => Active = false)
            .Play();
    }
}
