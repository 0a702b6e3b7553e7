using Battles;
using Engine;
using Game.App;
using Game.Battle;
using Game.Client;
using Game.Meta;
using Proto;
using State = Game.Battle.IPlacementStateHandler.State;

namespace Play.Tests;

/// Against another player, from the search to watching it all again.
public sealed class ArenaTests : IDisposable
{
    private readonly SpoiltBackend _backend;
    private readonly PlayerOfTheGame _player;

    public ArenaTests()
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 8;
        _backend = new SpoiltBackend(past.Documents);
        _player = new PlayerOfTheGame(_backend.Address);
    }

    public void Dispose()
    {
        _player.Dispose();
        _backend.Dispose();
    }

    private static GameModePlacementRpg? Run => ClientLevelScene.FindCurrentClientScene() is { AsyncLoadingDone: true } battle ? (GameModePlacementRpg)battle.GameMode : null;

    private static List<CharacterTypeId> Standing(CombatMaths.TeamId team) =>
        [.. ClientLevelScene.FindCurrentClientScene()!.Registry.AllCharacters.Where(character => character.Team == team && character.IsActiveAndNotDead()).Select(character => character.TypeId).Order()];

    [Fact]
    public void A_battle_against_a_player_brings_trophies_and_is_watched_again()
    {
        _player.ReachMenu();
        var me = Rozaru.Player.Get()!;
        int trophies = me.Inventory.Player.Trophies, keys = me.Inventory.Rewards.DailyModeKeys;
        _player.Press("Arena");
        _player.Press("Find an opponent");
        _player.Until(() => Run?.CurrentState is State.TeamSelection or State.Placement && Rozaru.Modals.Get()!.IsModalOpen() == false, "An opponent", 40);
        if (Run!.CurrentState == State.TeamSelection) _player.Press("To battle");
        _player.Until(() => Run!.CurrentState == State.Placement, "The arena");
        _player.Press("To battle");
        _player.Until(() => Run!.CurrentState == State.Battle, "The fight");
        var foes = Standing(CombatMaths.TeamId.Enemies);
        Assert.Equal(Standing(CombatMaths.TeamId.HeroesA).Count, foes.Count);
        _player.Wait(2);
        ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).KillAllRemainingRoomEnemies("test");

        _player.Until(() => _player.Sees("Victory!") && _player.Sees("against "), "What it brought");
        _player.ReachMenu();
        Assert.True(me.Inventory.Player.Trophies > trophies && me.Inventory.Rewards.DailyModeKeys > keys);

        _player.Press("Battles");
        _player.Press("video");
        _player.Until(() => Run?.CurrentState == State.Battle, "The same battle again", 40);
        Assert.Equal(foes, Standing(CombatMaths.TeamId.Enemies));
        _player.Until(() => _player.IsInMenu, "The end of the recording", 40);
    }
}
