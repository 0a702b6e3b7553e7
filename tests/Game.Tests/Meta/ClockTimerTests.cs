/*
 * Checks that a timer's labels tell minutes and seconds from hours and minutes: 125 seconds and
 * 7500 seconds both consist of a 2 and a 5, so the joined texts must differ by unit.
 */
using Engine;
using Engine.Ui;
using Game.Meta;

public sealed class ClockTimerTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_same_numbers_of_another_unit_are_another_time()
    {
        var clock = ClockTimer.Print(Canvas.Create("Screen").Transform.AddRect("Line"));
        string Shown(long seconds)
        {
            clock.UpdateTimer(seconds);
            return string.Join(' ', clock.Object.GetAllInChildren<Label>().Select(label => label.Text));
        }
        Assert.NotEqual(Shown(2 * 60 + 5), Shown(2 * 3600 + 5 * 60));      // of what is shown next
    }
}
