namespace Peekarium;

/// <summary>The player's level: its badge, and the stars on the way to the next one.</summary>
public sealed class PlayerLevelBar : Node
{
    readonly Image badge, star;
    readonly CountBadge number;
    readonly Label title, up;
    readonly ProgressBar process;

    public PlayerLevelBar(string name) : base(name)
    {
        Size = new(720, 190);
        Children =
        [
            badge = new Image("badge")
            {
                Size = new(176), X = -262,
                Children = [number = new CountBadge("number", Palette.Blue) { Anchor = new(0.5f, 0), AnchoredPosition = new(0, 22) }],
            },
            title = new Heading("title", fontSize: 46) { Size = new(440, 56), AnchoredPosition = new(88, 52) },
            up = new Heading("up", Strings.Avatar_levelup, 54) { Size = new(440, 64), AnchoredPosition = new(88, 52), Tint = Color.Of("#FFEB9C"), Active = false },
            process = new ProgressBar("process", 442, 58) { AnchoredPosition = new(88, -22), Hue = Palette.Yellow },
            star = new Image("star", "star") { Size = new(96), AnchoredPosition = new(-134, -18) },
        ];
    }

    /// <summary>The first level that so many stars don't complete, else the last.</summary>
    public static LevelBonusCfg? LevelOf(int stars)
    {
        var levels = ConfigurationManager.I.levelBonusCfg;
        return levels.Find(level => level.maxCount > stars) ?? levels.LastOrDefault();
    }

    public void Show(int stars)
    {
        if (LevelOf(stars) is not { } level) return;
        ShowLevel(level);
        process.Show(stars, level.maxCount);
    }

    void ShowLevel(LevelBonusCfg level)
    {
        number.Count = level.levelID;
        title.Text = $"Lv.{level.levelID}";
        badge.Sprite = SpriteManager.I.GetLevelHead(Math.Max(level.levelID - 2, 0));
    }

    /// <summary>The last of these stars fly into the bar, which fills up to the new total and may reach the next level.</summary>
    public void Gain(int total, int gained, IReadOnlyList<Node> from, Action? done = null)
    {
        for (var k = 0; k < Math.Min(gained, from.Count); k++) Fly(from[from.Count - 1 - k], 0.1f * k);
        var before = Math.Max(total - gained, 0);
        if (LevelOf(before) is not { } old || LevelOf(total) is not { } now)
        {
            done?.Invoke();
            return;
        }
        var risen = total >= old.maxCount && now != old;
        if (risen)
        {
            ShowLevel(now);
            Run(Rise());
        }
        else
        {
            done?.Invoke();
        }
        var count = this.Count(risen ? 0 : before, total, 0.3f, stars => process.Show(stars, now.maxCount)).Ease(Ease.OutCubic).Delay(0.5f);
        if (risen && done is not null) count.Then(done);
    }

    IEnumerator<Wait> Rise()
    {
        (up.Active, title.Active, up.Scale, badge.Scale) = (true, false, default, new(0.2f));
        AudioManager.I.PlaySound("win");
        EffectManager.I.PlayStarBoomParticle(badge.Position.AsVector2());
        badge.ScaleTo(1, 0.7f).Ease(Curves.ElasticityCurve);
        yield return Wait.For(up.ScaleTo(1, 0.4f).Ease(Ease.OutBack));
        yield return Wait.Seconds(1.4f);
        (up.Active, title.Active) = (false, true);
    }

    void Fly(Node from, float delay)
    {
        var drop = Add(new Image("stars_drop", "star") { Size = new(150) });
        drop.Position = from.Position;
        drop.MoveWorldTo(star.Position, 0.5f).Delay(delay);
        drop.ScaleTo(0.2f, 0.5f).Delay(delay).Then(() =>
        {
            drop.Destroy();
            AudioManager.I.PlaySound("tick");
            star.Scale = new(1.35f, 1.35f, 1);
            star.ScaleTo(1, 0.25f);
        });
    }
}
