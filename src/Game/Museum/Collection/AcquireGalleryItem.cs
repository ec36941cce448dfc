namespace Peekarium;

/// <summary>Shows what a level has given to the museum, one thing after another. All of it is the player's before he sees it.</summary>
public sealed class AcquireGalleryItem : Node
{
    const float fadeTime = 0.3f, itemMoveTime = 0.6f, picShowTime = 0.4f;
    const int Painting = 0;

    // The goals that had hidden them.
    readonly Dictionary<MuseumThingsInfo, Node?> cards = [];
    readonly Blocker m_MaskImage;
    readonly Node others, m_Item;
    readonly Particles stars;
    readonly Image frameImg, niche, picture;
    readonly Title m_TitleText;
    readonly Label m_NameText;
    (MuseumThingsInfo Thing, Node? Card)? now;
    Tween? leaving;
    bool moves, showNativeAD;

    public AcquireGalleryItem(string name) : base(name)
    {
        Stretch();
        Active = false;
        Children =
        [
            m_MaskImage = new Blocker("m_MaskImage") { Tint = Label.Ink.Fade(0.8f), Clicked = CloseButtonOnClick },
            others = new Node("others")
            {
                Children =
                [
                    new Rays("light", Palette.Yellow) { Y = 130 },
                    m_TitleText = new Title("m_TitleText", width: 860) { Anchor = new(0.5f, 0.5f), AnchoredPosition = new(0, 560) },
                    m_NameText = new Heading("m_NameText", fontSize: 64) { Size = new(940, 100), Y = -230 },
                    new Heading("Continue", Strings.M_40, 48) { Size = new(940, 90), Y = -560 },
                ],
            },
            stars = new Particles("m_StarParticle", ParticleRecipe.StarBurst) { Y = 130 },
            m_Item = new Node("m_Item")
            {
                Size = new(480),
                Children = [niche = new Image("niche") { Size = new(480) }, picture = new Image("picture"), frameImg = new Image("frameImg", "Museum/framelevel_4") { Size = MuseumResources.SeatSize(false, 520) }],
            },
        ];
        frameImg.ToBack();
    }

    protected override void OnCreate() => On<KeyPressed>(pressed =>
    {
        // Of a window that lies over it the key is meant for that one.
        if (pressed.Key is Key.Back or Key.Enter && Stage!.HitsAt(Middle) is [var top, ..] && top.IsBelow(this)) CloseButtonOnClick();
    });

    static ConfigurationManager Saves => ConfigurationManager.I;

    /// <summary>What the player owns and hasn't seen yet. It outlives the level, and the program.</summary>
    static MuseumThingsInfo[] Unseen
    {
        get => [.. from id in Store.GetText("UnseenThings").Split(',') where int.TryParse(id, out _) select Saves.GetMuseumThingsInfo(int.Parse(id)) into thing where thing is { unlock: true } select thing];
        set => Store.SetText("UnseenThings", string.Join(',', value.Select(static thing => thing.id)));
    }

    /// <summary>Gives the curio of a goal or the painting of a level, to be shown; false where there is none to gain.</summary>
    public bool ReadyShow(string head, int triggerId, int type, ShowingItem_Decode? card)
    {
        var key = type is Painting ? $"{head}_painting" : $"{head}_{triggerId}";
        if (Saves.GetMuseumThingsConfigByNameID(key) is not { } row || Saves.GetMuseumThingsInfo(row.id) is not { unlock: false } thing) return false;
        Saves.AcquireThing(thing);
        if (thing.IsCurio) TaskHelper.UpdateTaskProcess(TaskTarget.OpenCurios, "");
        Saves.WriteMuseumThingsInfos();
        Unseen = [.. Unseen, thing];
        cards[thing] = card;
        return true;
    }

    /// <summary>Shows what wasn't seen yet, one after the other.</summary>
    public bool Show()
    {
        if (now is not null) return true;
        if (Unseen is not [var thing, .. var rest]) return false;
        Unseen = rest;
        now = (thing, cards.GetValueOrDefault(thing));
        Fill(thing);
        Open();
        ShowNativeAD();
        return true;
    }

    void Fill(MuseumThingsInfo thing)
    {
        var curio = thing.IsCurio;
        m_TitleText.Key = curio ? Strings.GotQiwu : Strings.GotPainting;
        m_NameText.Key = Saves.GetWebMuseumThingsConfig(thing.id)?.itemname_id;
        picture.Sprite = MuseumResources.GetThingOrPaint(thing);
        picture.ToNaturalSize();
        picture.Size *= (curio ? 317 : 346) / Math.Max(picture.Width, picture.Height);
        picture.Y = curio ? 14 : 0;
        (niche.Active, frameImg.Active) = (curio, !curio);
        niche.Sprite = MuseumResources.GetNiche(thing);
    }

    void Open()
    {
        ToFront();
        // From one to the next it stays dark.
        if (!Active) m_MaskImage.Alpha = 0;
        (Active, moves) = (true, true);
        (m_Item.AnchoredPosition, m_Item.Scale, others.Alpha) = (new(0, 130), default, 0);
        AudioManager.I.PlaySound("museum_unlock");
        stars.Play();
        m_MaskImage.FadeTo(1, fadeTime);
        m_Item.ScaleTo(1, picShowTime).Ease(Curves.AcquireItemShowCurves).Then(() => others.FadeTo(1, fadeTime).Then(() => moves = false));
    }

    /// <summary>Once more from the beginning.</summary>
    public void ShowAnimation1() => Open();

    /// <summary>An ad that the host draws below the name.</summary>
    public void ShowNativeAD() =>
        showNativeAD = GameCenterController.I.ShowTypeNativeAd(NativeADType.GoalWindow, MathF.Ceiling(SystemDefine.RealHeight() / 2 + m_NameText.Height / 2 - m_NameText.Y));

    public void HideNativeAD()
    {
        if (showNativeAD) GameCenterController.I.HideNativeAd(GameCenterController.NativeADID_2);
        showNativeAD = false;
    }

    void CloseButtonOnClick()
    {
        if (moves || now is not { } seen) return;
        HideNativeAD();
        if (Unseen is not [])
        {
            Next();
            return;
        }
        moves = true;
        others.FadeTo(0, fadeTime);
        m_MaskImage.FadeTo(0, fadeTime);
        m_Item.ScaleTo(0.3f, itemMoveTime);
        // To the goal that had hidden it.
        if (seen.Card.Alive()) m_Item.Chase(() => m_Item.AnchoredPosition + seen.Card.Middle - m_Item.Middle, itemMoveTime);
        leaving = After(seen.Card is null ? fadeTime : itemMoveTime, () =>
        {
            Active = false;
            Next();
        });
    }

    void Next()
    {
        now = null;
        Show();
    }

    /// <summary>Another page of the level is built. What wasn't seen yet is shown there.</summary>
    public void Clear()
    {
        cards.Clear();
        HideNativeAD();
        leaving?.Kill();
        (now, moves, Active) = (null, false, false);
    }
}
