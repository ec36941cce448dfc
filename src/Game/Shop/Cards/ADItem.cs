namespace Peekarium;

/// <summary>A card among those of levels that leads to another game. The host sends it, or it comes from the list of cards.</summary>
public sealed class ADItem : LevelCard
{
    public int id;
    /// <summary>The list that it stands in, as the host calls it.</summary>
    public string typeStr = "";

    readonly Image vicebg;
    BlockAd? ad;
    string? shown, imgUrl;

    public ADItem(string name) : base(name)
    {
        vicebg = Add(new Image("bg") { Tint = Color.White.Fade(0.7f), Corner = 26, Hits = false, Active = false });
        vicebg.Stretch(14, 16, 14, 14);
        vicebg.ToBack();
        (Stars.Active, Text.Tags, Text.SmallestSize) = (false, false, 24);
        Clicked = OnClicked;
    }

    /// <summary>In the colours of its list.</summary>
    /// <param name="showvice">A paler page lies on the card.</param>
    /// <param name="type">0 for a normal list, 1 for the free pictures, 2 for levels that cost a video.</param>
    public void SetBg(bool showvice, int type)
    {
        Surface = new CardSurface(type switch { 1 => Palette.Teal, 2 => Palette.Purple, _ => Palette.Cream });
        (vicebg.Active, Text.Tint) = (showvice, showvice ? Label.Ink : Color.White);
    }

    /// <summary>A card of the host's.</summary>
    public void SetInfo(int position, string? name, string? image)
    {
        (id, ad, shown, Text.Text, imgUrl) = (position, null, null, name ?? "", image);
        Picture.Put(null);
        DownloadImage();
    }

    // A page that isn't open gets its cards, too; their pictures wait until they are seen.
    protected override void OnEnable() => DownloadImage();

    void DownloadImage()
    {
        var name = Text.Text;
        if (ad is not null || !ActiveInTree || name.Length == 0 || string.IsNullOrEmpty(imgUrl)) return;
        var asset = ResourcesUtils.GetADImageAsset(name, imgUrl);
        asset.AddCompleteAction(() =>
        {
            if (this.Alive() && ad is null && Text.Text == name) Picture.Put(asset.Texture2D);
        });
        asset.StartDownload();
    }

    /// <summary>One of the list's.</summary>
    public void Bind(int place, BlockAd card)
    {
        id = place;
        Show(card);
    }

    void Show(BlockAd card)
    {
        var locale = NativeAd.I.CurrentLocale(card);
        if (card == ad && locale.Url == shown) return;
        ad = card;
        Text.Text = locale.Caption;
        NativeAd.I.TrackBlockAdShowEvents(card);
        if (locale.Url == shown || locale.Url.Length == 0) return;
        Run(AdPictures.I.LoadSprite(locale.Url, sprite =>
        {
            // Meanwhile it may show another card. A picture that doesn't come leaves the old one.
            if (ad != card || sprite is null) return;
            shown = locale.Url;
            Picture.Put(sprite);
        }));
    }

    // Each press brings the next card.
    void OnClicked()
    {
        if (ad is null) return;
        NativeAd.I.OnBlockAdClicked(ad);
        if (BlockAdManager.I.Ads?.Next() is { } next) Show(next);
    }
}
