using Proto;
using Proto.Level.GameResult;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// A run as it was when its room was entered. `HeartsLost`: since then.
public sealed record KeptRun(byte[] State, int HeartsLost);

/// Lets a run go on after the game was closed. The room begins anew, and so do its foes.
public sealed partial class GameModePlacementRpg
{
    private TypedBinaryReader? _kept;       // what waits for the heroes
    private bool _isEverybodyWell;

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

        var heroes = OwnHeroes.ToList();
        writer.WriteInt(heroes.Count);
        foreach (var hero in heroes)
        {
            writer.WriteInt((int)hero.TypeId);
            writer.WriteFloat(hero.HealthNormalised);
            writer.WriteFloat(hero.GetSpecialCharger().ChargeNormalized);
        }
        _boosts.Keep(writer);
        return writer.ArraySegment.ToArray();
    }

    /// What the run has brought, should nobody go on with it.
    public GameResult GetResultSoFar()
    {
        var result = new GameResult { Outcome = GameResult.Types.Outcome.Abort };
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
        _gameplayResultRecorder!.Earlier = _kept.ReadProtoObject<GameplayResult>();
        _isEverybodyWell = run.HeartsLost > 0;
        SetCurrentRoom(_tracker.ConvertNumRoomsCompletedToRoom(CurrentRoomIndex, true));
    }

    /// Once there are heroes.
    private void GoOnWithHeroes()
    {
        if (_kept is null) return;
        for (int count = _kept.ReadCount(); count > 0; count--)
        {
            var (type, health, charge) = ((CharacterTypeId)_kept.ReadInt(), _kept.ReadFloat(), _kept.ReadFloat());
            if (OwnHeroes.FirstOrDefault(hero => hero.TypeId == type) is not { } hero) continue;
            hero.SetHitpointsFraction(_isEverybodyWell ? 1 : health, "The run goes on");
            hero.GetSpecialCharger().SetCharge(charge);
        }
        _boosts.GoOn(_kept, Players.First());
        _kept = null;
    }
}
