/*
 * Checks how a WindowPlace is written as text, read back by Parse and fitted by On to the screens
 * there are now. Main and Second stand side by side, so x from 1920 up to 4480 belongs to the
 * second.
 */
using Engine;
using Engine.Desktop;

public sealed class WindowPlaceTests
{
    private static readonly RectInt Main = new(0, 0, 1920, 1080), Second = new(1920, 0, 2560, 1440);

    [Theory]
    [InlineData(300, 100, 900, 700)]
    [InlineData(1500, 100, 900, 700)]      // on both screens
    [InlineData(2500, 60, 1200, 1300)]
    public void A_window_is_again_where_it_was_left(int x, int y, int width, int height)
    {
        var left = new WindowPlace(new RectInt(x, y, width, height), IsMaximised: true);
        Assert.Equal(left, WindowPlace.Parse(left.ToString())!.Value.On([Main, Second]));
    }

    [Theory]
    [InlineData(2500, 60, 1200, 1300)]      // the second screen is gone
    [InlineData(-880, 100, 900, 700)]
    [InlineData(300, -50, 900, 700)]        // its title can't be seen
    [InlineData(300, 1070, 900, 700)]
    [InlineData(10, 30, 3000, 1600)]        // the screen has fewer pixels now
    public void A_window_that_nobody_could_reach_comes_back_into_sight(int x, int y, int width, int height)
    {
        // The pattern also asks that IsFull survives the move; otherwise area is empty and the
        // next assertion fails.
        var area = new WindowPlace(new RectInt(x, y, width, height), IsFull: true).On([Main]) is { IsFull: true } now ? now.Area : default;
        Assert.True(area.Width > 300 && area.Height > 300 && area.X >= 0 && area.XMax <= Main.Width, $"{area}");
        Assert.True(area.Y > 40 && area.YMax < Main.Height - 70, $"{area} is under its own title or the taskbar");
    }

    /// <summary>
    /// Parse must answer null and not throw, even for 99999999999, which is more than an int holds.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("full")]
    [InlineData("10 10 0 -5")]
    [InlineData("10 10 99999999999 700")]
    public void A_place_that_makes_no_sense_is_none(string kept) => Assert.Null(WindowPlace.Parse(kept));
}
