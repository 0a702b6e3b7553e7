/*
 * Checks that a loading screen keeps covering for some frames after it is told to hide, then fades
 * out and switches its cover off.
 */
using Engine;
using Game.Ui;

public sealed class LoadingScreenTests
{
    [Fact]
    public void The_next_scene_is_covered_for_a_moment_before_it_is_seen()
    {
        using var host = new Host();
        var screen = LoadingScreen.Create(host.Scenes.Active);
        var cover = screen.Transform.Children[0].Object;
        Assert.False(cover.ActiveSelf);

        host.Routines.Start(null, screen.ShowScreenAsync(new LoadingScreen.StartArgs()));
        Assert.True(cover.ActiveSelf);
        host.Routines.Start(null, screen.HideScreenAsync());
        var alphas = new List<float>();
        for (int i = 0; i < 20 && cover.ActiveSelf; i++)
        {
            alphas.Add(MathF.Round(cover.Get<Engine.Ui.CanvasGroup>()!.Alpha, 2));
            host.Step(1 / 60f);
        }
        // The first value is taken before any step. Six full frames are followed by drops of 0.2
        // each, and the cover goes off after the second 0.
        Assert.Equal([1, 1, 1, 1, 1, 1, 0.8f, 0.6f, 0.4f, 0.2f, 0, 0], alphas);
    }
}
