/*
 * Turns a death into new characters in two steps. Spawn summons them and restarts the timer; once
 * the delay has passed, Tick lines them up if no formation is defined, wakes them and raises
 * OnEvolve. IsDone turns true in that same Tick and stays so until OnRevive, so for each death
 * Spawn has to come before the Ticks.
 */
namespace Game.Battle;

/// Others rise where a character died: made at its death, and woken a moment later. Server only.
public sealed class EvolveComponment(CharacterGo character) : CharacterComponentBase(character)
{
    public delegate void EvolveEventDelegate(CharacterGo evolver, List<SyncedObjectId> evolvedToCharacterIds);

    public event EvolveEventDelegate? OnEvolve;

    private float _timer;                                       // seconds since they were made
    private bool _evolved;
    private List<SyncedObjectId>? _evolvedToCharacterIds;

    /// <summary>
    /// Only for a character whose definition has EvolveOnDeath; the others have nothing to read
    /// here.
    /// </summary>
    private EvolveDef Def => _character.Def.EvolveOnDeath!;

    public bool IsDone() => _evolved;

    public void Spawn()
    {
        _character.AssertIsServer();
        _evolvedToCharacterIds = ((ServerLevelScene)_character.LevelScene).Summons.SummonCharacters(_character, Def);
        _timer = 0;
    }

    /// <summary>
    /// Forgets the new characters without removing them. The timer can stay as it is, because the
    /// next Spawn resets it.
    /// </summary>
    public void OnRevive() => (_evolved, _evolvedToCharacterIds) = (false, null);

    public void Tick()
    {
        _timer += Dt.Fixed;
        if (_evolved || _timer <= Def.Delay) return;
        _evolved = true;                                        // also without anybody new: the death must end
        if (_evolvedToCharacterIds is not { Count: > 0 } ids) return;

        // The places are set before anybody wakes, so that nobody becomes active where it was
        // summoned and jumps afterwards.
        if (Def.Formation is null) LineUp(ids);
        // An id whose character is gone is skipped here, but OnEvolve still gets the full list.
        foreach (var id in ids)
            if (_character.FindSyncedObjectWithId<CharacterGo>(id) is { } evolved) Wake(evolved);
        OnEvolve?.Invoke(_character, ids);
    }

    /// Side by side behind the dead one, and never beyond an obstacle.
    private void LineUp(List<SyncedObjectId> ids)
    {
        if (_character.FindSyncedObjectWithId<CharacterGo>(ids[0]) is not { } first) return;
        float spacing = 2 * first.CollisionObject.Radius;
        Vector2 forward = _character.Forward, across = MathTools.PerpCw(forward), center = _character.Position - forward * Def.OffsetBackwards;
        var (pathfinder, from) = (_character.LevelGo!.PathFinder!, LevelGo.ToPathFinderTile(_character.Position));
        for (int i = 0; i < ids.Count; i++)
        {
            // With a SpawnCount of 3 and a radius of 50 the places are at 100, 0 and -100 across.
            // The defined count sets the middle, so if fewer were made, the last places stay
            // empty.
            var aimed = center + across * (spacing * ((Def.SpawnCount - 1) / 2f - i));
            pathfinder.TraceLine(from, LevelGo.ToPathFinderTile(aimed), true, out var end, false);
            if (_character.FindSyncedObjectWithId<CharacterGo>(ids[i]) is not { } evolved) continue;
            evolved.Position = LevelGo.FromPathFinderTile(end);
            evolved.StandApart();
        }
    }

    private void Wake(CharacterGo evolved)
    {
        evolved.ActivateDeactivatedTileActiveBooleanFlag();
        evolved.Activate("Evolved character activated");
        // The power counts as the dead one's attack, with its level, star rank and team.
        if (Def.ApplyPowerToSpawns is { } power)
            ((ServerLevelScene)_character.LevelScene).Combat.ResolvePower(new Combat.ResolvePowerParcel(Combat.PowerEffects.Everything)
            {
                Target = evolved, Aim = AimResult.Create(evolved, _character.Position, _character.Forward, CatchArea.AimTarget), Power = power,
                Attacker = _character, AttackerLevel = _character.Level, AttackerStarRank = _character.StarRank, AttackerTeam = _character.Team,
            });
    }
}
