/*
 * Opens each scene of the developers' menu by its title, waits until it is the active one and
 * loading has ended, and goes on from there to the next. That the Tools button is found again in
 * each scene is part of the test. The main menu comes last, so that ReachMenu can confirm the way
 * back.
 */
using Game.DevTools;

namespace Play.Tests;

/// What developers have beside the game.
public sealed class ToolsTests
{
    [Fact]
    public void The_menu_of_tools_leads_to_every_scene_and_back()
    {
        using var backend = new SpoiltBackend();
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        DeveloperButton.Create();
        foreach (var (title, scene) in new[]
        {
            ("Many copies", "PerformancePlayground"), ("Effects", "ParticlePlayground"), ("Banners", "Banners"), ("Pictures", "Gallery"),
            ("Drawing", "Drawing"), ("Paths", "Paths"), ("Shapes", "Shapes"), ("Main menu", "MainMenu"),
        })
        {
            player.Press("Tools");
            player.Press(title);
            player.Until(() => player.Host.Scenes.Active?.Name == scene && !Game.Floor.Shell.Instance!.IsLoadingScene(), title);
            player.TapAnywhere();
        }
        player.ReachMenu();
    }
}
