namespace Peekarium;

/// <summary>A sticker on the endless mode's strip. One that was found gives its place to another.</summary>
public sealed class SpawnItem : ItemBase
{
    const float ChangeSeconds = 0.2f;

    Tween? t, tweener;
    Vector2 centre;

    public SpawnItem() : base("SpawnItem")
    {
        (AnchorMin, AnchorMax) = (new(0, 1), new(0, 1));
        Tag = "SpriteClip";
    }

    public SpawnItemData? spawnItemData { get; private set; }
    public SpawnItemConfig? spawnItemConfig { get; private set; }
    public bool inActive { get; private set; } = true;

    public bool IsValid => !inActive && spawnItemData is not null && spawnItemConfig is not null;

    /// <summary>Where its middle rests on the strip.</summary>
    public Vector2 AnchorPosition => centre;

    /// <summary>Lays it onto the strip; without anything to lay it is hidden.</summary>
    public void SetSpriteClipInfo(int menuID, SpawnItemData? data)
    {
        if (Take(menuID, data)) Lie(CentreOf(data!));
    }

    /// <summary>The same, but what lay there shrinks away before. From the first moment it counts as what it becomes.</summary>
    /// <param name="special">The place is the corner of its room, not its middle.</param>
    public void SetNewSpriteClipInfo(int menuID, SpawnItemData? data, bool special)
    {
        if (!Take(menuID, data)) return;
        t = this.ScaleTo(0, ChangeSeconds).Then(() =>
        {
            Lie(special ? CentreOf(data!) : data!.position);
            t = this.ScaleTo(1, ChangeSeconds);
        });
    }

    bool Take(int menuID, SpawnItemData? data)
    {
        t?.Kill();
        if (data is null)
        {
            Initialize();
            return false;
        }
        (spawnItemData, spawnItemConfig) = (data, ConfigurationManager.I.GetSpawnItemCfgForSpriteName(menuID, data.sprite.Name));
        inActive = false;
        Active = true;
        return true;
    }

    void Lie(Vector2 at)
    {
        Sprite = spawnItemData!.sprite;
        ToNaturalSize();
        Rotation = new(0, 0, spawnItemData.rotation ? -90 : 0);
        AnchoredPosition = centre = at;
    }

    static Vector2 CentreOf(SpawnItemData data)
    {
        var room = data.rotation ? new Vector2(data.sprite.Size.Y, data.sprite.Size.X) : data.sprite.Size;
        return new(data.position.X + room.X / 2, -data.position.Y - room.Y / 2);
    }

    public void Initialize()
    {
        t?.Kill();
        Rest();
        (inActive, Scale, Active) = (true, Vector3.One, false);
    }

    public void ScaleAnimation(float duration)
    {
        Scale = default;
        t = this.ScaleTo(1, duration);
    }

    /// <summary>Trembles while the strip is pulled, and a little longer.</summary>
    public void StartShake() => Tremble(this.Shake(5, 3, vibrato: 5, fades: false).Loop(-1));
    public void StopShake() => Tremble(this.Shake(1, 3, vibrato: 5));

    void Tremble(Tween shake)
    {
        Rest();
        tweener = shake;
    }

    void Rest()
    {
        tweener?.Kill();
        AnchoredPosition = centre;
    }
}
