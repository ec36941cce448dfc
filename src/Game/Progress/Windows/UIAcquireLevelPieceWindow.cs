using static Peekarium.ResourcesUtils;

namespace Peekarium;

/// <summary>Pieces of a level's picture.</summary>
public sealed record AcquireLevelPieceContextData(Queue<PropConfig> PropConfigs, Action? OnCloseCallback) : BaseWindowContextData;

/// <summary>A level's picture in four pieces: those the player has lie in place, and the new one drops in.</summary>
public sealed class UIAcquireLevelPieceWindow : RewardWindow<AcquireLevelPieceContextData>
{
    const string DecodeLevelNameHead = "Decodelevel";
    const float m_DoScaleTime = 0.4f;
    static readonly Vector2 picture = new(866, 582);
    // As the slices come: lower left, upper left, lower right, upper right.
    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];

    readonly Node SnapItem, backdrop;
    readonly LevelPreview Display;
    readonly Image[] ViewSlicesList, ViewSlicesDownList;
    readonly Particles particle;
    Tween[] dropping = [];

    public UIAcquireLevelPieceWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Item.Active = false;
        Greeting = "unlock";
        (ViewSlicesList, ViewSlicesDownList) = (Slices("slice"), Slices("drop"));
        SnapItem = Container.Add(new Card("SnapItem", Palette.Cream, picture.X + 36, picture.Y + 36)
        {
            Y = 130,
            Children =
            [
                backdrop = new Node("backdrop") { Children = [Display = new LevelPreview("Display") { Size = picture, Corner = 24 }] },
                .. ViewSlicesList, .. ViewSlicesDownList,
                particle = new Particles("particle", ParticleRecipe.Puff),
            ],
        });
    }

    static Image[] Slices(string name) =>
        [.. corners.Select((corner, i) => new Image($"{name}{i}") { Size = picture / 2, AnchoredPosition = corner * picture / 4, Active = false })];

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        SnapItem.Scale = new(0, 0, 1);
        SnapItem.ScaleTo(1, 0.6f).Ease(Curves.ElasticityCurve);
        Next();
    }

    protected override void Next()
    {
        if (Given.PropConfigs.TryDequeue(out var config))
        {
            SetDecodeItem(config);
            return;
        }
        Given.OnCloseCallback?.Invoke();
        Close();
    }

    void SetDecodeItem(PropConfig config)
    {
        // A quick tap may leave one in the air.
        foreach (var motion in dropping) motion.Kill();
        var level = config.linkLevelId;
        var count = Math.Clamp(PropsHelper.GetProp(config.id), 0, corners.Length);
        Title.Text = I18n.GetTextOrNull(DecodeLevelNameHead + level.Head()) ?? "";
        if (ConfigurationManager.I.GetWebAssetConfig_Decode(level) is { } row) Display.Show(row, GroupType_Decode);
        // Most levels have no pieces; then the picture alone is shown.
        var slices = SpriteManager.I.GetLevelSlice(level.Head());
        backdrop.Alpha = slices is null ? 1 : 0.25f;
        for (var i = 0; i < corners.Length; i++)
        {
            ViewSlicesList[i].Sprite = ViewSlicesDownList[i].Sprite = slices?[i];
            ViewSlicesList[i].Active = slices is not null && i < count - 1;
            ViewSlicesDownList[i].Active = false;
        }
        if (slices is not null && count > 0) Drop(count - 1);
    }

    void Drop(int index)
    {
        var (place, drop) = (ViewSlicesList[index], ViewSlicesDownList[index]);
        (drop.Active, drop.Alpha, drop.Scale) = (true, 0, new(2.2f, 2.2f, 1));
        dropping =
        [
            drop.FadeTo(1, m_DoScaleTime / 2).Delay(0.6f),
            drop.ScaleTo(1, m_DoScaleTime).Delay(0.6f).Then(() =>
            {
                (drop.Active, place.Active) = (false, true);
                particle.AnchoredPosition = place.AnchoredPosition;
                particle.Play();
                AudioManager.I.PlaySound("fits");
                new Sequence(SnapItem).Append(SnapItem.ScaleTo(0.95f, 0.07f)).Append(SnapItem.ScaleTo(1, 0.07f)).Play();
            }),
        ];
    }
}
