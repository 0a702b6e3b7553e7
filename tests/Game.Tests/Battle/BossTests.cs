/*
 * Sets one hero against one boss and lets the battle run until a wanted moment comes or a time
 * limit runs out. BattleStage places and starts the fight, RunUntil tells whether its condition
 * came true in time, and so Assert.False around it means that something must not happen too early.
 * Whether a boss is open to blows is read from the damage it would take, through IsOffGuard. The
 * last test fights no battle: it reads the world records and compares the bosses of neighbouring
 * dungeons.
 */
using Battles;
using Game.Battle;
using Proto;
using Game.Tests.Battle;
using static Battles.DungeonRun;

/// Each dungeon has a head of its own, and each head a moment in which players can hit back.
public class BossTests
{
    /// <summary>
    /// The caller owns the running stage and must dispose of it. Place has to come before Fight.
    /// </summary>
    private static BattleStage Against(CharacterTypeId boss) =>
        new BattleStage([CharacterTypeId.CorvanGenericPaladin], [Foe(boss, 4, 7, level: 12)], heroLevel: 25).Place().Fight();

    [Theory]
    [InlineData(CharacterTypeId.LargeBrutePigLieutenant)]
    [InlineData(CharacterTypeId.MagicWizardPigLieutenant)]
    [InlineData(CharacterTypeId.BullChargerPigLieutenant)]
    [InlineData(CharacterTypeId.DynamitePigLieutenant)]
    [InlineData(CharacterTypeId.Mothilda)]
    [InlineData(CharacterTypeId.Bootolf)]
    [InlineData(CharacterTypeId.Sirprise)]
    [InlineData(CharacterTypeId.SpringFrog)]
    [InlineData(CharacterTypeId.WalkingLighthouse)]
    [InlineData(CharacterTypeId.RubberDuck)]
    public void After_a_great_blow_a_boss_is_off_guard_and_does_nothing(CharacterTypeId type)
    {
        using var stage = Against(type);
        // Single throws unless there is exactly one foe, so a boss that brought helpers in from
        // the start would fail here.
        var boss = stage.Foes.Single();
        Assert.True(stage.RunUntil(() => IsOffGuard(boss), 40));

        // The act that is running when the guard drops is kept for comparison. It must still be
        // the current one 2.5 later, and the weakness must then be over within 1 more, so the
        // opening is neither too short nor endless.
        var blow = boss.CurrentAct;
        Assert.False(stage.RunUntil(() => boss.CurrentAct != blow, 2.5f), "long enough to be used");
        Assert.True(stage.RunUntil(() => !IsOffGuard(boss), 1));
        stage.AssertNoErrors();
    }

    [Fact]
    public void The_canopy_takes_the_blows_turns_inside_out_and_opens_again()
    {
        using var stage = Against(CharacterTypeId.LostParasol);
        var boss = stage.Foes.Single();
        float health = boss.Hitpoints;
        Assert.True(stage.RunUntil(() => boss.Armor <= 0, 60));
        // Losing armour may cost hardly any health: a boss that began with 1000 must still have
        // more than 900 when the armour reaches 0.
        Assert.True(boss.Hitpoints > health * 0.9f, "until then it has kept her dry");
        Assert.True(stage.RunUntil(() => IsOffGuard(boss), 1));
        Assert.True(stage.RunUntil(() => boss.Armor > 0, 6));
        stage.AssertNoErrors();
    }

    [Fact]
    public void Where_a_leap_will_end_is_marked_until_it_does()
    {
        using var stage = Against(CharacterTypeId.DynamitePigLieutenant);
        var (boss, marks) = (stage.Foes.Single(), stage.Level.AbilitySignposting!);
        Assert.True(stage.RunUntil(() => boss.CurrentAct is JumpAttackAct, 40));
        Assert.True(marks.ContainsBooking(boss));
        // Distance is measured from where the boss stood when the leap was first seen. It may not
        // get more than 20 away during the first 0.9, while the mark is already booked.
        var start = boss.Position;
        Assert.False(stage.RunUntil(() => (boss.Position - start).Length > 20, 0.9f), "there is time to get away");
        Assert.True(stage.RunUntil(() => !marks.ContainsBooking(boss), 1));
        // Once the mark is gone the boss must have moved more than 20. A shorter way is accepted
        // only if the hero is dead.
        Assert.True((boss.Position - start).Length > 20 || stage.Heroes[0].IsDead(), "it has landed");
        stage.AssertNoErrors();
    }

    [Fact]
    public void Cracknell_chokes_on_a_hero_who_is_flung_at_him()
    {
        Assert.True(Chokes(flings: true));
        // The same fight without flinging is the control: it shows that the boss does not drop his
        // guard by himself within the 30.
        Assert.False(Chokes(flings: false));

        static bool Chokes(bool flings)
        {
            using var stage = new BattleStage([CharacterTypeId.CorvanGenericPaladin], [Foe(CharacterTypeId.Cracknell, 4, 7, level: 12)], heroLevel: 25).Place()
                .Fight();
            var (player, boss) = (new RunPlayer(stage, flings), stage.Foes.Single());
            // The player object moves the battle on here instead of RunUntil, so time is counted
            // by hand in steps. The loop ends at the first opening or after 30, and the return
            // value asks again which of the two it was.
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
            // Goes from dungeon node to dungeon, to the last room of its first chain, to the first
            // boss in that room. Single throws on a missing or doubled record. A last room without
            // a boss gives null, which OfType drops, and its neighbours then count as adjacent.
            var heads = area.Nodes.Where(node => node.NodeType == Proto.GameData.GameMode.DungeonNode.Types.NodeType.Dungeon)
                .Select(node => world.Dungeons.Single(dungeon => dungeon.Header.Id == node.NodeAssetId))
                .Select(dungeon => dungeon.RoomChains[0].Rooms[^1].RoomId)
                .Select(last => world.Rooms.Single(room => room.Header.Guid == last).EnemyLayout.Entries.FirstOrDefault(foe => foe.IsBoss))
                .OfType<Proto.EnemyLayout.Types.Entry>().Select(boss => boss.CharacterType).ToArray();
            // Assert.All passes on an empty list, so without this an area with no bosses would
            // pass unnoticed.
            Assert.True(heads.Length > 2);
            // Only neighbours are compared: A, B, A passes, and A, A, B fails.
            Assert.All(heads.Zip(heads.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        }
    }

    /// <summary>
    /// A boss counts as off guard only when it takes more than one and a half times the damage;
    /// exactly 1.5 is not enough.
    /// </summary>
    private static bool IsOffGuard(CharacterGo boss) => boss.CalculateDamageReceivedMultiplier(false) > 1.5f;
}
