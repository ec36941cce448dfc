namespace Peekarium;

/// <summary>A page of films about the maker's other games.</summary>
public sealed class MoreGameRect : Node
{
    const int Films = 8;

    readonly CardList<int, VideoItem> scrollRect;

    public MoreGameRect() : base("MoreGameRect")
    {
        Stretch();
        scrollRect = Add(new CardList<int, VideoItem>("scrollRect") { Cell = VideoItem.cellSize, Gap = new(60), Make = static () => new VideoItem(), Show = static (_, _) => { } });
        scrollRect.Stretch();
    }

    protected override void OnCreate() => Show();

    public void Show(Action? onComplete = null)
    {
        scrollRect.Items = [.. Enumerable.Range(1, Films).Cast<object>()];
        scrollRect.SlideIn(onComplete);
    }
}

/// <summary>A film on its card. All cards have the same one, and it runs as long as they are in sight.</summary>
public sealed class VideoItem : Card
{
    public static readonly Vector2 cellSize = new(900, 1100);

    readonly PromoFilm videoPlayer;

    public VideoItem() : base("VideoItem", Palette.Cream, cellSize.X, cellSize.Y) => videoPlayer = Add(new PromoFilm("videoPlayer", cellSize.X - 50, cellSize.Y - 50));

    // A part is there a little later than the whole.
    protected override void OnEnable() => After(0, videoPlayer.Play);
}
