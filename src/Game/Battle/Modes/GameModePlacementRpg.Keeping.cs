using Proto.Level.Battle;
using Proto.Level.GameResult;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// A run as it was before a fight, or after one. `HeartsLost`: since then; less than 0 when some were bought, with the continue `Bought`.
public sealed record KeptRun(byte[] State, int HeartsLost, ulong Bought = 0);

/// Lets a run go on after the game was closed. A fight that had begun begins anew.
public sealed partial class GameModePlacementRpg
{
    private TypedBinaryReader? _kept;       // what waits for the heroes
    private Loadout? _keptTeam;
    private bool _isEverybodyWell;

    /// The room was lost, and its next attempt isn't prepared.
    private bool IsAfterLoss =>
        CurrentState is State.RoomFailed or State.DungeonFailed || CurrentState == State.RoomTransitionAfterLoss && !_hasReachedTransitionTurningPoint;

    public byte[] Keep()
    {
        _levelGo.AssertIsServer();
        var writer = new TypedBinaryWriter();
        writer.WriteInt(CurrentRoomIndex);
        writer.WriteInt(LivesLeft);
        _tracker.PackSpawn(writer);
        _loot.PackSpawn(writer);
        _gameOverContinues.PackSpawn(writer);
        writer.WriteProtoObject(_gameplayResultRecorder!.GetGameplayResult(TeamId.HeroesA));
        KeepWounds(writer);

        var heroes = OwnHeroes.ToList();
        new Loadout { Heroes = { heroes.Select(hero => new Loadout.Types.Hero { HeroId = hero.TypeId }) } }.Serialize(writer);
        foreach (var hero in heroes)
        {
            writer.WriteFloat(!IsAfterLoss ? hero.IsDead() ? 0 : hero.HealthNormalised : _reviveHealthFraction > 0 ? _reviveHealthFraction : 1);
            writer.WriteFloat(IsAfterLoss ? 0 : hero.GetSpecialCharger().ChargeNormalized);
            writer.WriteInt(_resurrections.GetNumTimesResurrected(hero));
            writer.WriteInt(hero.Blackboard.SpecialAbilityLevel);
        }
        _boosts.Keep(writer);
        return writer.ArraySegment.ToArray();
    }

    /// Foes remember lost attempts.
    private void KeepWounds(TypedBinaryWriter writer)
    {
        var wounds = new EnemyStateCarryOverHelper();
        if (IsAfterLoss || CurrentRoomAttemptIndex > 0)
            foreach (var enemy in _levelGo.LevelScene.Registry.AllCharacters)
                if (enemy.Exists() && CombatMaths.IsTeamInMask(enemy.Team, TeamId.AllEnemies)) wounds.CaptureEnemyState(enemy);
        wounds.Keep(writer);
    }

    /// What the run has brought, should nobody go on with it.
    public GameResult GetResultSoFar()
    {
        var result = new GameResult { Outcome = CurrentRoomIndex >= NumRooms ? GameResult.Types.Outcome.Won : GameResult.Types.Outcome.Abort };
        AddModeSpecifics(result, TeamId.HeroesA);
        return result;
    }

    /// Before the room is set up.
    private void GoOn(KeptRun run)
    {
        _kept = new TypedBinaryReader(run.State);
        _states.GoOn(_kept.ReadInt(), _kept.ReadInt() - run.HeartsLost);
        _tracker.UnpackSpawn(_kept);
        _loot.UnpackSpawn(_kept);
        _gameOverContinues.UnpackSpawn(_kept);
        _gameOverContinues.TrySpendGameoverContinue(GameOverContinues.OfferOf(run.Bought));
        _gameplayResultRecorder!.Earlier = _kept.ReadProtoObject<GameplayResult>();
        _enemyStateCarryOverHelper!.GoOn(_kept);
        _keptTeam = _kept.DeserializeLoadout();
        _isEverybodyWell = run.HeartsLost > 0;
        SetCurrentRoom(_tracker.ConvertNumRoomsCompletedToRoom(CurrentRoomIndex, true));
    }

    /// The team is the one that came so far: nobody is swapped for somebody fresh.
    private State GoOnWithTeam()
    {
        foreach (var player in Players) player.SetLoadout(_keptTeam);
        return State.LoadingHeroAssets;
    }

    /// Once there are heroes.
    private void GoOnWithHeroes()
    {
        if (_kept is null) return;
        foreach (var type in _keptTeam!.Heroes.Select(kept => kept.HeroId))
        {
            var (health, charge, returns, power) = (_kept.ReadFloat(), _kept.ReadFloat(), _kept.ReadInt(), _kept.ReadInt());
            if (OwnHeroes.FirstOrDefault(hero => hero.TypeId == type) is not { } hero) continue;
            hero.GetSpecialCharger().SetCharge(_isEverybodyWell ? 0 : charge);
            _resurrections.SetNumTimesResurrected(hero, returns);
            hero.Blackboard.SpecialAbilityLevel = power;        // the boosts on offer go on from it
            if (_isEverybodyWell) continue;
            if (health > 0) hero.SetHitpointsFraction(health, "The run goes on");
            else LeaveFallen(hero);
        }
        _boosts.GoOn(_kept, Players.First());
        foreach (var hero in OwnHeroes) _boosts.AddStatBonuses(hero, CurrentRoomIndex);
        _kept = null;
    }

    private void LeaveFallen(CharacterGo hero)
    {
        _isClearing = true;
        try { hero.DieOnServer(null, TeamId.None, "Fell before the run went on", false); }
        finally { _isClearing = false; }
    }
}
