using Battles;
using Engine;
using Game.Battle;
using Proto;
using Game.Tests.Battle;
using static Battles.DungeonRun;

/// Each dungeon has a head of its own, and each head a moment in which players can hit back.
public class BossTests
{
    [Theory]
    [InlineData(CharacterTypeId.Mothilda)]
    [InlineData(CharacterTypeId.Bootolf)]
    [InlineData(CharacterTypeId.Sirprise)]
    public void After_a_great_blow_a_boss_is_off_guard(CharacterTypeId type)
    {
        using var stage = new BattleStage([CharacterTypeId.CorvanGenericPaladin], [Foe(type, 4, 7, level: 12)], heroLevel: 25).Place().Fight();
        var boss = stage.Foes.Single();
        Assert.True(stage.RunUntil(() => IsOffGuard(boss), 40));

        var hero = stage.Heroes.Single();
        float health = hero.Hitpoints;
        stage.RunUntil(() => false, 2);
        Assert.True(IsOffGuard(boss), "long enough to be used");
        Assert.True(hero.Hitpoints >= health, "and doesn't hit back");
        stage.AssertNoErrors();
    }

    [Fact]
    public void Cracknell_chokes_on_a_hero_who_is_flung_at_him()
    {
        Assert.True(Chokes(flings: true));
        Assert.False(Chokes(flings: false));

        static bool Chokes(bool flings)
        {
            using var stage = new BattleStage([CharacterTypeId.CorvanGenericPaladin], [Foe(CharacterTypeId.Cracknell, 4, 7, level: 12)], heroLevel: 25).Place().Fight();
            var (player, boss) = (new RunPlayer(stage, flings), stage.Foes.Single());
            for (float time = 0; time < 30 && !IsOffGuard(boss); time += Battles.Battle.StepTime) player.Step();
            stage.AssertNoErrors();
            return IsOffGuard(boss);
        }
    }

    [Fact]
    public void No_dungeon_ends_like_the_one_before_it()
    {
        var world = BackendPlayer.Records.World;
        foreach (var area in world.DungeonAreas)
        {
            var heads = area.Nodes.Where(node => node.NodeType == Proto.GameData.GameMode.DungeonNode.Types.NodeType.Dungeon).Select(node => world.Dungeons.Single(dungeon => dungeon.Header.Id == node.NodeAssetId))
                .Select(dungeon => dungeon.RoomChains[0].Rooms[^1].RoomId).Select(last => world.Rooms.Single(room => room.Header.Guid == last).EnemyLayout.Entries.Single(foe => foe.IsBoss).CharacterType).ToArray();
            Assert.True(heads.Length > 2);
            Assert.All(heads.Zip(heads.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        }
    }

    private static bool IsOffGuard(CharacterGo boss) => boss.CalculateDamageReceivedMultiplier(false) > 1.5f;
}
