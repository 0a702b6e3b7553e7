/*
 * Checks that a countdown shows each second once, swaps between two labels and ends once, even
 * with the game's clock stopped.
 */
using Engine;
using Engine.Ui;
using Game.Floor;
using Game.Ui;

public sealed class CountdownTests
{
    [Fact]
    public void Seconds_take_turns_on_two_labels_while_the_game_stands_still()
    {
        using var host = new Host();
        var timer = UITimer.Create(Canvas.Create("Screen").Transform, 100);
        Assert.False(timer.Object.ActiveSelf);
        int ends = 0;
        timer.StartCountdown(3, 0.25f, () => ends++);
        Clock.Scale = 0;

        var seen = new List<string>();
        // 64 steps of 0.0625 are 4 seconds, one more than the countdown, so a second ending would
        // show.
        for (int i = 0; i < 64; i++)
        {
            host.Step(0.0625f);
            // The last child is drawn on top, so it is the label in front.
            var front = (LocalizedTextLabel)timer.Transform.Children[^1].Object.Get<Label>()!;
            var now = $"{front.Text} {(front == timer.TimeLeftText ? "even" : "odd")}";
            if (front.Text.Length > 0 && (seen.Count == 0 || seen[^1] != now)) seen.Add(now);
        }
        Assert.Equal(["3 odd", "2 even", "1 odd"], seen);
        Assert.Equal((1, false), (ends, timer.Object.ActiveSelf));
    }
}
