/*
 * Checks characters that come from other characters: summons, those that rise after a death, and
 * squads whose members belong together. Summon runs a definition through the scene's summoning and
 * turns the ids that it returns into characters. The tests then read the spawn chain, team, level
 * and squad of the newcomers. Limits and squads keep their state between calls, so the order of
 * summoning and killing within a test is part of what it checks.
 */
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.GeminiSquadDef;

namespace Game.Tests.Battle.Characters;

public class SummonTests
{
    /// <summary>
    /// The foe stands at (0, 12), away from cell (3, 8), where the tests put their own characters.
    /// </summary>
    private static BattleStage Stage() =>
        new BattleStage([CharacterTypeId.DravekGenericBarbarian], [BattleStage.Foe(CharacterTypeId.SmallSpearPig, 0, 12)]).Fight();

    /// <summary>
    /// No summons at all may come back as null, which becomes an empty list here.
    /// </summary>
    private static List<CharacterGo> Summon(BattleStage stage, CharacterGo summoner, SummonDef def) =>
        (stage.Scene.Summons.SummonCharacters(summoner, def, AimResult.Create(summoner, CatchArea.None)) ?? [])
            .ConvertAll(id => summoner.FindSyncedObjectWithId<CharacterGo>(id)!);

    [Fact]
    public void A_level_decides_whom_a_character_summons_and_how_many()
    {
        using var stage = Stage();
        // The setup that the level gives goes before the power's own wishes: SmallPigNoarmor comes
        // instead of SmallSpearPig, at level 5 + 2 = 7 instead of 3. The power still asks for two
        // at a time, but the limits of three alive and four in total can cut that down.
        var summoner = stage.Add(CharacterTypeId.ArcherPig, 3, 8, entity => entity.summoningSetups =
        [
            new SummonLevelSetupDef { CharacterId = CharacterTypeId.SmallPigNoarmor, LevelBase = 5, LevelAdd = 2, MaxConcurrentCharacters = 3,
                MaxTotalCharacters = 4 },
        ]);
        var def = new SummonDef { CharacterId = CharacterTypeId.SmallSpearPig, Count = 2, Level = 3, TransferDamageToSpawnedCharacters = true };

        var first = Summon(stage, summoner, def);
        Assert.Equal([CharacterTypeId.SmallPigNoarmor, CharacterTypeId.SmallPigNoarmor], first.ConvertAll(summon => summon.TypeId));
        Assert.Equal((7, CombatMaths.TeamId.Enemies), (first[0].Level, first[0].Team));
        Assert.Equal(summoner.SyncedObjectId, first[0].SpawnChain.GetCharacterThatSummonedMe());
        // Two are alive, so only one of the two asked for still fits.
        Assert.Single(Summon(stage, summoner, def));                // three at a time
        first[0].Kill();
        // The death makes one place free, and this summon is the fourth in total.
        Assert.Single(Summon(stage, summoner, def));
        first[1].Kill();
        // There is room again for one more alive, but the total of four is used up, and deaths
        // don't give that back.
        Assert.Empty(Summon(stage, summoner, def));                 // four in all
    }

    [Fact]
    public void A_level_names_whom_to_summon_where_the_power_names_nobody()
    {
        using var stage = Stage();
        var summoner = stage.Add(CharacterTypeId.ArcherPig, 3, 8,
            entity => entity.summoningSetups = [new SummonLevelSetupDef { CharacterId = CharacterTypeId.SmallPigNoarmor }]);
        Assert.Equal(CharacterTypeId.SmallPigNoarmor, Summon(stage, summoner, new SummonDef()).Single().TypeId);
    }

    [Fact]
    public void Summons_of_heroes_fight_for_them_and_do_not_hold_up_their_victory()
    {
        using var stage = Stage();
        var (hero, foe) = (stage.Heroes[0], stage.Foes.Single());
        var ally = Summon(stage, hero, new SummonDef { CharacterId = CharacterTypeId.SmallSpearPig }).Single();
        // The ally gets a team of its own kind rather than the hero's, so what matters is whom its
        // opponent mask contains: the foe but not the hero.
        Assert.Equal(CombatMaths.TeamId.EnemiesA, ally.Team);
        Assert.Equal((true, false), (CombatMaths.IsTeamInMask(foe.Team, ally.GetOpponentTeamMask()),
            CombatMaths.IsTeamInMask(hero.Team, ally.GetOpponentTeamMask())));
        foe.Kill();
        // The ally is still alive here and must not count as an enemy left in the room.
        Assert.True(stage.RunUntil(() => stage.State == IPlacementStateHandler.State.RoomCompleted, 5));
    }

    [Fact]
    public void Two_rise_where_one_fell_and_know_where_they_come_from()
    {
        using var stage = Stage();
        var entry = BattleStage.Foe(CharacterTypeId.BullChargerPig, 3, 8);
        // Spawned from a room entry, unlike what Add does, because the spawn chain must lead back
        // to that entry.
        var fallen = stage.Level.SpawnPlacementEnemy(entry, new Entity { type = "BullChargerPig", x = 350, y = 1190, crew = AiCrew.DefaultEnemyCrew },
            CharacterLevel.Create(1))!;
        // Taken before the death, so that the newcomers can be told from those already there.
        var before = stage.Foes.ToHashSet();
        fallen.Kill();
        var risen = stage.Foes.Where(character => !before.Contains(character)).ToList();
        // The two exist as soon as the pig is killed but become active only later, within three
        // seconds.
        Assert.Equal([false, false], risen.ConvertAll(character => character.IsActive()));

        Assert.True(stage.RunUntil(() => risen.TrueForAll(character => character.IsActive()), 3));
        Assert.Equal(fallen.SyncedObjectId, risen[0].SpawnChain.GetCharacterIEvolvedFrom());
        Assert.Same(entry, risen[0].SpawnChain.GetRoomEntryICameFrom());
        // One became two, so this is no chain of single evolutions, although the plain lookup
        // above still finds the entry.
        Assert.Null(risen[0].SpawnChain.GetRoomEntryICameFromBySingleEvolutionChain());
    }

    [Fact]
    public void A_death_ends_also_when_nobody_rises()
    {
        using var stage = Stage();
        var foe = stage.Add(CharacterTypeId.BullChargerPig, 3, 8);
        var evolution = foe.EvolveOnDeathComponent!;
        // The component is ticked by hand, without a kill, so nobody rises; it still has to report
        // that it is done.
        for (int i = 0; i < 35; i++) evolution.Tick();
        Assert.True(evolution.IsDone());
    }

    [Fact]
    public void Halves_join_again_when_the_room_changes()
    {
        using var stage = Stage();
        var parent = stage.Add(CharacterTypeId.ArcherPig, 3, 8);
        var halves = Summon(stage, parent, new SummonDef
        {
            CharacterId = CharacterTypeId.SmallSpearPig, Count = 2,
            GeminiSquad = new GeminiSquadDef { OnRoomEnd = OnRoomEndType.UndoParentSplit, TargetSharing = TargetSharingType.AllMembersShareSingleTarget },
        });
        var squad = Assert.IsType<GeminiSquad>(parent.GetSquad());
        // The parent is a member too and comes first, followed by the halves in the order of
        // summoning.
        Assert.Equal([parent, .. halves], squad.Members);
        Assert.True(halves[0].IsGeminiSquadChild());

        halves[0]._specialCharger.SetCharge(0.6f);
        halves[1]._specialCharger.SetCharge(0.4f);
        halves[0].SetHitpointsFraction(0.5f, "test");
        // The parent has to be dead, so that OnRoomChanged must bring it back rather than merely
        // remove the halves.
        parent.Kill();
        // The living halves have 0.5 and 1 of their health, which makes 0.75 on average. This asks
        // what a joined squad would look like without joining it.
        Assert.Equal(0.75f, squad.HypothesizeLivingMembers(true).Single().GetNormalizedHealth(), 0.01f);
        squad.OnRoomChanged();
        stage.Step(2);
        Assert.False(parent.IsDead());
        // Health is the average, but the charge is not: from 0.6 and 0.4 comes 0.8, more than
        // either half had.
        Assert.Equal((0.75f, 0.8f), (MathF.Round(parent.HealthNormalised, 2), MathF.Round(parent.GetSpecialCharger().ChargeNormalized, 2)));
        Assert.All(halves, half => Assert.False(half.Exists()));
        // A squad that stayed with the director would go on being kept after its members have
        // joined.
        Assert.DoesNotContain(squad, stage.Scene.Director.GetAllSquads());
    }

    [Fact]
    public void Psions_take_turns_at_one_target()
    {
        using var stage = Stage();
        var (squad, target, other) = (new PsionSquad(), stage.Heroes[0], stage.Foes.First());
        // The cooldown is kept per target, so another target, or none, is ready at once.
        squad.TriggerSpecialAbilityCooldown(target);
        Assert.Equal((false, true, true), (squad.IsSpecialAbilityCooldownReady(target), squad.IsSpecialAbilityCooldownReady(other),
            squad.IsSpecialAbilityCooldownReady(null)));
        // The squad belongs to no scene here and has to be ticked by hand until the cooldown is
        // over.
        for (int i = 0; i < 37; i++) squad.Tick();
        Assert.True(squad.IsSpecialAbilityCooldownReady(target));
        // Without members there is nothing to average, and the centre must be zero rather than the
        // result of a division by zero.
        Assert.Equal(Vector2.Zero, squad.SquadCenterPosition);
    }
}
