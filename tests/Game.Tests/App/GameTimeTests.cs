using Engine;
using Game.Floor;
using static Game.Floor.GameTimeService.Requester;

public class GameTimeTests
{
    [Fact]
    public void The_highest_wish_sets_the_pace()
    {
        using var host = new Host();
        var time = new GameTimeService();
        time.SetTimeScale(GamePaused, 0, 0);
        time.SetTimeScale(GameSpeed, 2, 0);
        Assert.Equal((0, "GamePaused, GameSpeed"), (Clock.Scale, time.GetCurrentIds()));
        time.CancelTimeScale(GamePaused, 0);
        Assert.Equal(2, Clock.Scale);

        time.SetTimeScale(TutorialMove, 0.5f, 30);
        time.Update();
        Assert.Equal((0.5f, true), (time.Current, Clock.Scale is > 1.9f and <= 2));      // on its way
        time.Clear();
        Assert.Equal((1, 1), (Clock.Scale, time.GetTimeScale(GameSpeed)));
    }
}
