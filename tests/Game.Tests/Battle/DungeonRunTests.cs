using Engine;
using Game.Battle;
using Game.Tests.Battle;
using Proto;
using Proto.Level.GameResult;
using static Game.Battle.IPlacementStateHandler;
using static Game.Tests.Battle.BattleStage;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// A dungeon run from room to room. Who wins is decided by decree here.
public class DungeonRunTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Warrior = CharacterTypeId.BrodmarGenericWarrior, Pig = CharacterTypeId.ShieldlessPig;

    private static void Kill(IEnumerable<CharacterGo> characters)
    {
        foreach (var character in characters.ToArray()) character.DieOnServer(null, TeamId.None, "test", false);
    }

    [Fact]
    public void Heroes_and_foes_take_their_places()
    {
        using var battle = new BattleStage([Wizard, Warrior], [Foe(Pig, 4, 8), Foe(Pig, 4, 8), Foe(Pig, 20, 9)]);
        battle.Place();
        battle.AssertNoErrors();
        Assert.Equal([new Vector2Int(4, 2), new Vector2Int(2, 1)], battle.Heroes.OrderByDescending(hero => hero.Position.Y).Select(hero => hero.GridSpacePosition));
        Assert.Equal([Warrior, Wizard], battle.Heroes.OrderByDescending(hero => hero.Position.Y).Select(hero => hero.TypeId));      // who reaches least far stands in front
        Assert.Equal(["(4, 8)", "(4, 8)", "(8, 9)"], battle.Foes.Select(foe => foe.GridSpacePosition.ToString()));
        Assert.NotEqual(battle.Foes.First().Position, battle.Foes.ElementAt(1).Position);
    }

    [Fact]
    public void Rooms_won_lead_to_the_end_of_the_dungeon()
    {
        using var battle = new BattleStage([Wizard], [[Foe(Pig, 4, 8)], [Foe(Pig, 2, 7), Foe(Pig, 6, 7)]]);
        battle.Fight();
        Kill(battle.Foes);
        Assert.True(battle.RunUntil(() => battle.Run.CurrentState == State.Placement, 10), battle.Run.CurrentState.ToString());
        Assert.Equal((1, 2), (battle.Run.CurrentRoomIndex, battle.Foes.Count(foe => !foe.IsDead())));

        battle.Fight();
        Kill(battle.Foes);
        Assert.True(battle.RunUntil(() => battle.Run.CurrentState == State.DungeonCompleted, 10), battle.Run.CurrentState.ToString());
        Assert.True(battle.RunUntil(() => battle.Level.GameMode.LevelPhase.CurrentPhase == LevelPhase.Phase.Done, 20), battle.Level.GameMode.LevelPhase.CurrentPhase.ToString());
        battle.AssertNoErrors();

        var result = battle.Scene.GetCachedGameResult(TeamId.HeroesA)!;
        Assert.Equal((GameResult.Types.Outcome.Won, 2, 3, 2), (result.Outcome, result.PlacementRpgParams.CompletedRoomIds.Count, result.PlacementRpgParams.LivesLeft, result.PlacementRpgParams.LastRoomReached));
    }

    [Fact]
    public void A_lost_room_costs_a_life_and_leaves_its_foes_as_they_were()
    {
        using var battle = new BattleStage([Wizard], [Foe(Pig, 2, 8), Foe(Pig, 4, 8), Foe(Pig, 6, 8)]);
        battle.Fight();
        Kill([battle.Foes.First()]);
        battle.Foes.Last().SetHitpointsFraction(0.4f, "test");
        Kill(battle.Heroes);
        Assert.True(battle.RunUntil(() => battle.Run.CurrentState == State.Placement, 20), battle.Run.CurrentState.ToString());
        battle.AssertNoErrors();
        Assert.Equal((2, 1), (battle.Run.LivesLeft, battle.Run.CurrentRoomAttemptIndex));
        Assert.Equal([1, 0.4f], battle.Foes.Select(foe => MathF.Round(foe.HealthNormalised, 2)));
        Assert.False(battle.Heroes[0].IsDead());

        for (int life = 2; life > 0; life--)
        {
            battle.Fight();
            Kill(battle.Heroes);
            battle.RunUntil(() => battle.Run.CurrentState is State.Placement or State.DungeonFailed, 20);
        }
        Assert.Equal(State.DungeonFailed, battle.Run.CurrentState);
        Assert.True(battle.RunUntil(() => battle.Level.GameMode.LevelPhase.CurrentPhase == LevelPhase.Phase.Done, 20));
        battle.AssertNoErrors();
        Assert.Equal(GameResult.Types.Outcome.Lost, battle.Scene.GetCachedGameResult(TeamId.HeroesA)!.Outcome);
    }

    [Fact]
    public void Who_gives_up_is_not_offered_to_go_on()
    {
        using var battle = new BattleStage([Wizard], [Foe(Pig, 4, 8)]);
        battle.Fight();
        battle.Player.EndLevel(GameOverProperties.ReasonType.Aborted);
        Assert.True(battle.RunUntil(() => battle.Run.IsGameOver, 20), battle.Run.CurrentState.ToString());
        battle.Step(5);
        battle.AssertNoErrors();
        Assert.Equal((GameOverProperties.ReasonType.Aborted, false), (battle.Run.GameOverProperties!.Reason, battle.Run.CanContinueFromGameOver));
        Assert.Equal(GameResult.Types.Outcome.Abort, battle.Scene.GetCachedGameResult(TeamId.HeroesA)!.Outcome);
    }
}
