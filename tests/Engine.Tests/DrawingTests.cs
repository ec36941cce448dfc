/*
 * Tests how pictures, drawings, covers with holes, figures and particles look and where they are
 * hit. Tests that need the stage enter it, spawn nodes on its screen of 100 by 100 and compare the
 * result. Seen draws the stage and gives four letters, one for each quarter, so the picture from
 * Quarters reads rgbw when unchanged. Tests of movement let time pass themselves with stage.Frame.
 */
using SkiaSharp;

namespace Peekarium.Engine.Tests;

public sealed class DrawingTests
{
    readonly Stage stage = new(new StageSetup { Screen = new(100, 100) });

    // Red, green above blue, white.
    static Sprite Quarters()
    {
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        using var paint = new SKPaint();
        SKColor[] colors = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.White];
        for (var i = 0; i < 4; i++)
        {
            paint.Color = colors[i];
            // The remainder picks the column and the whole division the row: for i = 2 the corner
            // is (0, 50), so blue lies below on the left.
            surface.Canvas.DrawRect(i % 2 * 50, i / 2 * 50, 50, 50, paint);
        }
        return new("quarters", surface.Snapshot());
    }

    // A letter for what is seen at the middle of each quarter, row by row; a point for nothing.
    string Seen()
    {
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        stage.Draw(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return string.Concat(new[] { (25, 25), (75, 25), (25, 75), (75, 75) }.Select(at => Letter(pixels.GetPixelColor(at.Item1, at.Item2))));

        static char Letter(SKColor colour) => (colour.Alpha > 128, colour.Red > 128, colour.Green > 128, colour.Blue > 128) switch
        {
            (false, _, _, _) => '.',
            (_, true, true, true) => 'w',
            (_, true, false, false) => 'r',
            (_, false, true, false) => 'g',
            (_, false, false, true) => 'b',
            _ => 'k',
        };
    }

    /// <summary>
    /// Offsets wrap round: 0.5 swaps the halves, so rg becomes gr, and 7.5 does the same after
    /// seven whole rounds. Tint multiplies, so white turns red in red light while green and blue
    /// turn black. The round fills begin at the top, which is why a quarter clockwise leaves only
    /// the upper right.
    /// </summary>
    public static TheoryData<string, Action<Image>, string> Looks => new()
    {
        { "as it is", image => { }, "rgbw" },
        { "half from the left", image => image.Fill = 0.5f, "r.b." },
        { "half from below", image => (image.Fill, image.FillWay) = (0.5f, FillWay.Up), "..bw" },
        { "a quarter round", image => (image.Fill, image.FillWay) = (0.25f, FillWay.Clockwise), ".g.." },
        { "three quarters the other way round", image => (image.Fill, image.FillWay) = (0.75f, FillWay.Counterclockwise), "r.bw" },
        { "moved to the left", image => image.TextureOffset = new(0.5f, 0), "grwb" },
        { "moved down, many times over", image => image.TextureOffset = new(0, 7.5f), "bwrg" },
        { "in red light", image => image.Tint = new(1, 0, 0), "rkkr" },
        { "grey, then in colour again", image => { image.Gray = 1; image.Gray = 0; }, "rgbw" },
        { "nothing left of it", image => image.Fill = 0, "...." },
        { "its pixels given back", image => image.Sprite!.Texture.Dispose(), "...." },
        { "without a picture", image => (image.Sprite, image.Tint) = (null, new(0, 0, 1)), "bbbb" },
    };

    [Theory, MemberData(nameof(Looks))]
    public void A_picture_shows(string what, Action<Image> change, string expected)
    {
        using var _ = stage.Enter();
        var image = stage.Spawn(new Image(what) { Sprite = Quarters(), Size = new(100) });
        // Drawn once before the change, so that a look wrongly kept from the first drawing would
        // fail the test.
        Seen();
        change(image);
        Assert.Equal(expected, Seen());
    }

    [Fact]
    public void A_stretched_picture_keeps_its_borders()
    {
        using var _ = stage.Enter();
        // The frame spans 0 to 200 on the screen, and its left 60 pixels are not stretched. So x =
        // 75 shows the picture at about 64, which is green; without the border it would show 37.5,
        // still red.
        stage.Spawn(new Image("frame") { Sprite = new("frame", Quarters().Texture) { Borders = new(60, 0, 0, 0) }, Size = new(200, 100), X = 50 });
        Assert.Equal("rgbw", Seen());
    }

    /// <summary>
    /// An unknown state looks like none: it gives the red arm, which red&gt;pink then recolours. Of
    /// several swaps only the one for the colour shown has an effect, so the raised blue arm turns
    /// green.
    /// </summary>
    [Theory]
    [InlineData(null, null, "#E6533F")]
    [InlineData("up", null, "#4B8FD4")]
    [InlineData("up", "blue>green,red>pink", "#67B05A")]
    [InlineData("nothing known", "red>pink", "#F5859E")]
    public void A_drawing_has_states_and_hues(string? state, string? swap, string expected)
    {
        var drawing = Drawing.Parse("""
            <svg viewBox="0 0 10 10"><g set="arm" v="down"><rect width="10" height="10" fill="#E6533F"/></g><g set="arm" v="up"><rect width="10" height="10" fill="#4B8FD4"/></g></svg>
            """);
        using var image = drawing.Image(10, new(state, swap));
        using var pixels = image.PeekPixels();
        Assert.Equal(SKColor.Parse(expected), pixels.GetPixelColor(5, 5));
    }

    [Fact]
    public void A_mirrored_drawing_is_lit_from_the_same_side()
    {
        var drawing = Drawing.Parse("""<svg viewBox="0 0 100 100"><rect width="100" height="100" fill="#808080" sh="20"/></svg>""");
        Assert.True(Light(false, 5) > Light(false, 95));
        // With Flip the image itself is lighter on the right, which puts the light on the left
        // again once it is shown mirrored.
        Assert.True(Light(true, 95) > Light(true, 5));

        int Light(bool flip, int x)
        {
            using var image = drawing.Image(100, new(Flip: flip));
            using var pixels = image.PeekPixels();
            return pixels.GetPixelColor(x, 40).Green;
        }
    }

    [Theory]
    [InlineData(false, 50, 50, true)]
    [InlineData(true, 50, 50, false)]
    [InlineData(true, 85, 50, true)]
    public void A_cover_lets_presses_through_only_on_its_target(bool target, float x, float y, bool covered)
    {
        using var _ = stage.Enter();
        var middle = stage.Spawn(new Node("middle") { Size = new(40) });
        var cover = stage.Spawn(new HollowOutImage("cover") { Size = new(100) });
        cover.SetTarget(Vector2.Zero, 45, 25);
        // A hole set by place lets no press through, even at its middle. Only a target node does,
        // over its own size: middle spans 30 to 70, so 50 goes through and 85 is covered.
        Assert.Contains(cover, stage.HitsAt(new(x, y)));
        cover.SetTarget(target ? middle : null);
        Assert.Equal(covered, stage.HitsAt(new(x, y)).Contains(cover));
    }

    [Fact]
    public void A_hole_closes_in_on_its_place_and_says_so_once()
    {
        using var _ = stage.Enter();
        var told = 0;
        var cover = stage.Spawn(new HollowOutImage("cover") { Size = new(100), Tint = new(0, 0, 1) });
        cover.SetTarget(new(25, 25), 60, 20, 0.3f, null, () => told++);
        // The place counts from the middle with y upward, so (25, 25) is (75, 25) on the screen.
        // The first radius of 60 reaches the neighbours at a distance of 50, but not the far
        // quarter at 71.
        Assert.Equal("..b.", Seen());
        for (var i = 0; i < 30; i++) stage.Frame(1 / 60f);
        Assert.Equal(("b.bb", 1), (Seen(), told));
        cover.Reverse = true;
        Assert.Equal(".b..", Seen());
    }

    [Fact]
    public void A_hole_in_a_scaled_cover_is_measured_outside_of_it()
    {
        using var _ = stage.Enter();
        var cover = stage.Spawn(new HollowOutImage("cover") { Size = new(50), Scale = new(2, 2, 1), Tint = new(0, 0, 1), HollowCircle = false });
        // The number is half the hole's side: 20 reaches from 30 to 70 and misses the points at
        // 25, while 30 takes them in. Scaled with the cover, 20 would already open all four.
        cover.SetTarget(new Vector2(20));
        Assert.Equal("bbbb", Seen());
        cover.SetTarget(new Vector2(30));
        Assert.Equal("....", Seen());
    }

    [Fact]
    public void A_hole_and_a_window_stay_where_they_are_while_a_picture_moves()
    {
        using var _ = stage.Enter();
        var cover = stage.Spawn(new HollowOutImageThirdMode("cover") { Size = new(200), Scale = new(2, 2, 1), AnchoredPosition = new(40, 0), Tint = new(0, 0, 1) });
        cover.SetTarget(default, 20, 25);   // At this scale it reaches all four places.
        Assert.Equal("....", Seen());
        cover.SetTarget(stage.Spawn(new Node("target") { Size = new(40) }));
        // This cover is hit over its target and not around it, the reverse of the plain
        // HollowOutImage.
        Assert.Equal((true, false), (stage.HitsAt(new(50, 50)).Contains(cover), stage.HitsAt(new(25, 25)).Contains(cover)));
        cover.Destroy();

        var container = stage.Spawn(new Node("container") { AnchoredPosition = new(30, 0), Scale = new(2, 2, 1) });
        container.Add(new HollowOutSpriteClipImage("picture") { Size = new(200), Tint = new(1, 0, 0), useHollowOut = true, width = 100, height = 20 });
        Assert.Equal("....", Seen());
        container.All<HollowOutSpriteClipImage>(inactive: false).Single().height = 60;
        container.X = 160;   // The picture's left edge lies at -40.
        Assert.Equal("rrrr", Seen());
        // Half the picture is 100 times the scale of 2, so with its centre 200 to the right its
        // left edge lies at the middle of the screen.
        container.X = 200;
        Assert.Equal(".r.r", Seen());
    }

    static Skeleton Waver()
    {
        SkeletonData data = new()
        {
            Width = 100,
            Height = 100,
            Parts = [new("flag", [0, 50])],
            Motions = new() { ["wave"] = new() { Duration = 1, Loops = 2, Joints = new() { ["flag.x"] = [[0, 0], [1, 100]] } } },
        };
        return new(data, new() { Parts = new() { ["flag"] = [0, 0, 100, 100, 0, 0, 100, 100] } }, Quarters());
    }

    /// <summary>
    /// A count of -1 takes the motion's own two loops, 3 plays it three times, and 0 plays on
    /// without telling an end.
    /// </summary>
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(3, 3)]
    [InlineData(0, 0)]
    public void A_figure_tells_the_end_of_its_last_play(int count, int seconds)
    {
        using var _ = stage.Enter();
        var (time, told) = (0f, new List<float>());
        var figure = stage.Spawn(new Figure("figure", Waver()) { Completed = _ => told.Add(time) });
        figure.Play("no such motion");
        figure.Play("wave", count);
        // The clock moves on after the frame, so an end reached at 2 seconds is noted at 1.75.
        for (; time < 10; time += 0.25f) stage.Frame(0.25f);
        Assert.Equal(seconds == 0 ? [] : [seconds - 0.25f], told);
        Assert.Equal(seconds == 0, figure.Playing);
    }

    [Fact]
    public void A_broken_figure_is_none()
    {
        using var _ = stage.Enter();
        // The joint has one number and the part two, where Waver gives two and eight; Read has to
        // answer null instead of throwing.
        Assert.Null(Skeleton.Read("""{"parts":[{"name":"flag","joint":[1]}]}""", """{"parts":{"flag":[0,0]}}""", Quarters()));
    }

    [Fact]
    public void A_figure_rests_at_a_moment_of_a_motion()
    {
        using var _ = stage.Enter();
        var figure = stage.Spawn(new Figure("figure", Waver()));
        // Half of the wave moves the picture 50 to the right, so its left half, r and b, fills the
        // right of the screen. The second that follows must not move it on.
        figure.ShowAtShare("wave", 0.5f);
        stage.Frame(1);
        Assert.Equal(".r.b", Seen());
        figure.FlipX = true;
        Assert.Equal("r.b.", Seen());
    }

    [Fact]
    public void Particles_end()
    {
        using var _ = stage.Enter();
        foreach (var recipe in new[] { ParticleRecipe.StarBurst, ParticleRecipe.Ribbons, ParticleRecipe.Puff })
        {
            var particles = stage.Spawn(new Particles("particles", recipe) { Size = new(100) });
            particles.Play();
            stage.Frame(0.1f);
            // Eighty frames of 0.1 give a recipe eight more seconds to come to its end.
            for (var i = 0; i < 80; i++) stage.Frame(0.1f);
            Assert.False(particles.Playing);
        }
    }
}
