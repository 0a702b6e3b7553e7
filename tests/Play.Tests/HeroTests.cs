using Game.App;
using Game.Meta;
using Proto;

namespace Play.Tests;

/// What a player does for his heroes between battles.
public sealed class HeroTests : IDisposable
{
    private readonly SpoiltBackend _backend = new();

    public void Dispose() => _backend.Dispose();

    [Fact]
    public void A_hero_is_trained_on_his_own_page()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        player.Press("Heroes");
        player.Wait(1);
        player.Press("Level 1");
        player.Until(() => player.Sees("Level up"), "The hero");
        player.Press("Level up");
        player.Until(() => Rozaru.Player.Get()!.Inventory.Heroes.Any(trained => trained.Level == 2), "The next level");
    }
}
