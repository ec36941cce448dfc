/*
 * Checks the canvas size worked out from the screen, and the record of which tutorials are done. A
 * Stage is entered first, as it supplies the screen and the store these calls use.
 */
using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

public class SystemDefineTests
{
    /// <summary>
    /// For 720 by 960 the ratio is 0.75, wider than 1080 by 1920, so the height becomes 1920 and
    /// the width 1440.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1080, 1920, 0)]
    [InlineData(1080, 2400, 1080, 2400, 0)]
    [InlineData(1440, 1920, 1440, 1920, 0.2f)]
    [InlineData(720, 960, 1440, 1920, 0.2f)]
    public void The_canvas_is_1080_wide_or_1920_high(float screenWidth, float screenHeight, float width, float height, float zoom)
    {
        using var _ = new Stage(new() { Screen = new(screenWidth, screenHeight) }).Enter();
        Assert.Equal((width, height, zoom), (SystemDefine.RealWidth(), SystemDefine.RealHeight(), SystemDefine.CalculateZoomValue(screenWidth / screenHeight)));
    }

    [Fact]
    public void A_tutorial_is_due_until_it_is_written_and_one_without_a_key_never()
    {
        using var _ = new Stage(new()).Enter();
        Assert.Equal([0, 1, 2, 3, 4, 5, 7, 8, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20], Enumerable.Range(-1, 30).Where(SystemDefine.HasTutorial));
        // Numbers without a key, such as 6, are written too and must leave no entry behind.
        for (var id = -1; id < 30; id++) SystemDefine.WriteTutorial(id);
        Assert.DoesNotContain(Enumerable.Range(-1, 30), SystemDefine.HasTutorial);
        Assert.True(Store.Has("newFindHideGuide") && !Store.Has(""));
        SystemDefine.WriteMuseumTutorial(MuseumLesson.StaffHome);
        Assert.Equal([13], Enumerable.Range(-1, 30).Where(SystemDefine.CompletedMuseumTutorial));
    }
}
