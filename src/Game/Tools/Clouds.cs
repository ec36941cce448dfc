/*
 * Slides clouds in from the sides while a long list nears its end. The scroll view reports each
 * move to CloudController, which turns the distance left into a share from 1 (away) down to 0
 * (here) and gives it to its clouds. Init must come before SetProcess, which works from the end
 * and the viewport height set there.
 */
namespace Peekarium;

/// <summary>A cloud that slides in and grows opaque.</summary>
public sealed class Cloud : Image
{
    readonly Vector2 ShowedPosition;

    public Cloud(string name, Vector2 showed, Vector2 hidden) : base(name, "cloud")
    {
        (ShowedPosition, HidenPosition) = (showed, hidden);
        AnchoredPosition = showed;
    }

    public Vector2 HidenPosition { get; }

    /// <summary>0 is here and opaque, 1 away and clear.</summary>
    public void SetFadePercent(float p)
    {
        AnchoredPosition = Vector2.Lerp(ShowedPosition, HidenPosition, Math.Clamp(p, 0, 1));
        Alpha = 1 - p;
    }
}

/// <summary>Lets clouds gather over the last stretch of a list.</summary>
public sealed class CloudController(IReadOnlyList<Cloud> m_Clouds, float Distance)
{
    float _endY, _viewportHeight;

    public void Init(float endY, float viewportHeight) => (_endY, _viewportHeight) = (endY, viewportHeight);

    public void SetProcess(float currentY)
    {
        // k is how far the viewport's far edge has come into the last stretch. With an end of
        // 5000, a viewport of 1920 and a Distance of 700, it leaves 0 at 2380; at 2730 it is 350,
        // and the clouds are half way.
        var k = Math.Max(_viewportHeight + currentY - (_endY - Distance), 0);
        foreach (var cloud in m_Clouds) cloud.SetFadePercent(1 - k / Distance);
    }
}

/// <summary>A long list that ends in clouds.</summary>
public sealed class CloudScene : Node
{
    const float Long = 5000;

    public CloudScene() : base(nameof(CloudScene))
    {
        Stretch();
        var screen = Engine.Stage.Now.Screen;
        var sky = new Image("sky") { Size = new(screen.X, Long), Pivot = new(0.5f, 1), Anchor = new(0.5f, 1), Tint = Color.Of("#8FC9F0") };
        // The remainder makes the stars alternate between -200 and 200 across.
        for (var y = 200; y < Long; y += 400) sky.Add(new Image("star", "star") { Anchor = new(0.5f, 1), AnchoredPosition = new(y % 800 - 400, -y) });
        Cloud[] clouds = [.. Enumerable.Range(0, 6).Select(i => new Cloud($"cloud{i}", new(i * 200 - 500, -screen.Y / 2 + 200 + i % 2 * 120), new((i < 3 ? -1 : 1) * 1200, -screen.Y / 2 + 200)))];
        var controller = new CloudController(clouds, 700);
        controller.Init(Long, screen.Y);
        var view = Add(new ScrollView("view") { Content = sky, Scrolled = _ => controller.SetProcess(sky.Y) });
        view.Stretch();
        foreach (var cloud in clouds) Add(cloud);
        // The clouds start at their showed places, so they must be sent away once before the first
        // scroll.
        controller.SetProcess(0);
    }
}
