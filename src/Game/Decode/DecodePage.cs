namespace Peekarium;

/// <summary>A page of a scene: its picture, and over it the layers that hold the clips.</summary>
public class DecodePage : Node
{
    const int LayerCount = 8;

    readonly Node[] layers = new Node[LayerCount];
    readonly List<Tween> change = [];
    Tween? arrival;

    /// <param name="saved">How the player left the page.</param>
    public DecodePage(LevelPage page, Sprite? picture, DecodePageData? saved = null) : base("DecodePage")
    {
        pageInfo = page.pageInfo ?? new();
        if (saved is not null) (pageInfo.oriPos, pageInfo.oriScale, pageInfo.oriAlpha, pageInfo.isActive) = (saved.pos, saved.scale, saved.alpha, saved.isActive);
        (Size, mainName) = (new(page.mainWidth, page.mainHeight), page.mainName);
        img_mainImg = Add(new Image("mainImg") { Size = Size, Sprite = picture, Active = picture is not null });
        for (var i = 0; i < LayerCount; i++) layers[i] = Add(new Node($"layer{i}") { Size = Size });
        InitPageRect();
    }

    public Image img_mainImg { get; }

    /// <summary>The picture's name in the level file, whether it was found or not.</summary>
    public string? mainName { get; }

    public bool HasPicture => img_mainImg.Sprite is not null;

    /// <summary>From the back to the front.</summary>
    public IReadOnlyList<Node> Layers => layers;

    /// <summary>Where the page stands, or will when it has come to rest.</summary>
    public PageInfo pageInfo { get; }

    /// <summary>Gives the page another picture and its size.</summary>
    public void Resize(float width, float height, Sprite? picture)
    {
        Size = img_mainImg.Size = new(width, height);
        (img_mainImg.Sprite, img_mainImg.Active) = (picture, picture is not null);
        foreach (var layer in layers) layer.Size = Size;
    }

    public void InitPageRect()
    {
        AnchoredPosition = pageInfo.oriPos;
        Scale = new(pageInfo.oriScale);
        Alpha = pageInfo.oriAlpha;
        TakeInput(pageInfo.isActive);
    }

    public void TakeInput(bool takes) => BlocksHits = Interactable = takes;

    /// <summary>A clip of a layer that isn't there lies on the last.</summary>
    public Node GetLayerTsf(int index)
    {
        if (index is >= 0 and < LayerCount) return layers[index];
        Stage.Now.Log(LogKind.Warning, $"A page has no layer {index}.");
        return layers[^1];
    }

    public DecodePageData GetPageData() =>
        new() { id = pageInfo.id, pos = pageInfo.oriPos, scale = pageInfo.oriScale, alpha = pageInfo.oriAlpha, isActive = pageInfo.isActive, changes = arrival is { Moving: true } };

    /// <summary>Plays the page's part of a change of rooms. One that still runs has arrived by that, and its clips hear so.</summary>
    /// <param name="place">The world position of a point on the view.</param>
    public void Change(RoomInfo room, bool active, Func<float, float, Vector3> place)
    {
        arrival?.Complete();
        // What heard of it may have begun another.
        arrival?.Kill();
        foreach (var motion in change) motion.Kill();
        change.Clear();
        TakeInput(false);
        var (delay, longest) = (0f, 0f);
        foreach (var step in room.aniInfos)
        {
            longest = Math.Max(longest, step.duration);
            switch (step.aniType, step.values)
            {
                case (RoomAniType.idle, _): delay += step.duration; break;
                case (RoomAniType.move, [var x, var y, var toX, var toY, ..]):
                    Position = place(x, y);
                    pageInfo.oriPos = new(toX, toY);
                    Play(this.MoveWorldTo(place(toX, toY), step.duration), step);
                    break;
                case (RoomAniType.scale, [var from, var to, ..]):
                    Scale = new(from);
                    pageInfo.oriScale = to;
                    Play(this.ScaleTo(to, step.duration), step);
                    break;
                case (RoomAniType.alpha, [var from, var to, ..]):
                    Alpha = from;
                    pageInfo.oriAlpha = to;
                    Play(this.FadeTo(to, step.duration), step);
                    break;
            }
        }
        pageInfo.isActive = active;
        arrival = After(longest + delay, Arrive);

        void Play(Tween motion, RoomAniInfo step) => change.Add(motion.Delay(delay).Ease(Ease.Number(step.aniEase)));
    }

    /// <summary>The change is over, and the clips hear so.</summary>
    public void Arrive()
    {
        TakeInput(pageInfo.isActive);
        foreach (var trigger in All<KWTrigger>(inactive: false).ToArray())
        {
            if (pageInfo.isActive) trigger.CheckAction_BackRoom();
            else trigger.CheckAction_LeaveRoom();
        }
    }
}
