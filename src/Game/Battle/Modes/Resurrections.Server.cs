/*
 * Leads dead characters back to life on the server, by at most one state change per entry and
 * step. TickServer passes each entry whose character still exists to Step, which goes from Alive
 * through the conditions and an optional delay to ReadyToResurrect, where TriggerResurrection does
 * the work. Used-up limits lead to ResurrectionsDepleted, a state that Step does not leave.
 */
using static Proto.GameData.GameMode.ResurrectionRules.Types.ResurrectionPosition.Types;
using State = Game.Battle.Resurrections.ResurrectionState;

namespace Game.Battle;

/// From death to the next life, one state a step.
public sealed partial class Resurrections
{
    /// <summary>
    /// Guards _originsOfLiving, which is built at most once a step and shared by the entries.
    /// Somebody revived later in the same step is therefore missing from it until the next one.
    /// </summary>
    private bool _hasGatheredLiving;

    private void TickServer()
    {
        _hasGatheredLiving = false;
        foreach (var entry in _serverEntries.Values)
            if (_levelGo.FindSyncedObjectWithId<CharacterGo>(entry.Character) is { } character && character.Exists()) Step(entry, character);
    }

    private void Step(ServerEntry entry, CharacterGo character)
    {
        if (entry.State == State.ResurrectionsDepleted || entry.State == State.Alive && !character.IsDead()) return;
        // WaitingForFirstLife is left out because not being dead is normal there, and the switch
        // has a stricter test for it. This stands before the check of the limits, so a character
        // revived by other means becomes Alive even with no returns left.
        if (entry.State is not (State.Alive or State.WaitingForFirstLife) && !character.IsDead())
        {
            entry.Go(State.Alive);      // somebody else was faster: this one keeps its return
            return;
        }
        if (ResurrectionsAreDepleted(entry))
        {
            entry.Go(State.ResurrectionsDepleted);
            return;
        }
        switch (entry.State)
        {
            case State.WaitingForFirstLife:
                if (character.IsActiveAndNotDead()) entry.Go(State.Alive);
                break;
            case State.Alive:
                entry.Go(State.DeadWaitingForResurrectionConditions);
                break;
            case State.DeadWaitingForResurrectionConditions:
                if (ResurrectionConditionsAreSatisfied(entry)) entry.Go(entry.TriggerDelayTimer() ? State.TimerRunning : State.ReadyToResurrect);
                break;
            case State.TimerRunning:
                entry.Timer += Dt.Fixed;
                // The timer counts up: with a delay of 2 seconds the state changes once it reaches
                // 2, and the revival itself follows in the next step.
                if (entry.CurrentDelayTime <= entry.Timer) entry.Go(State.ReadyToResurrect);
                break;
            case State.ReadyToResurrect:
                // If the revival fails, the state stays and the next step tries again.
                if (TriggerResurrection(entry)) entry.Go(State.Alive);
                break;
        }
    }

    /// <summary>
    /// A limit of 0 or less means no limit. The total is shared by the characters under one rule:
    /// with a total of 3, two returns of one and one of another use it up for both.
    /// </summary>
    public bool ResurrectionsAreDepleted(ServerEntry entry)
    {
        var rule = entry.ResurrectionRule;
        return rule.MaxResurrectionsPerCharacter > 0 && entry.NumTimesResurrected >= rule.MaxResurrectionsPerCharacter
            || rule.MaxTotalResurrections > 0 && _resurrectionCountsPerRule.GetValueOrDefault(rule) >= rule.MaxTotalResurrections;
    }

    /// Who lives on in another shape has to lose that one first.
    public bool ResurrectionConditionsAreSatisfied(ServerEntry entry)
    {
        if (!entry.ResurrectionRule.WaitUntilEvolutionsDead) return true;
        if (!_hasGatheredLiving)
        {
            _hasGatheredLiving = true;
            _originsOfLiving.Clear();
            foreach (var character in _levelGo.LevelScene.Registry.AllCharacters)
                if (character.Exists() && !character.IsDead()) _originsOfLiving.Add(character.SpawnChain.GetCharacterIEvolvedFrom());
        }
        return !_originsOfLiving.Contains(entry.Character);
    }

    public bool TriggerResurrection(ServerEntry entry)
    {
        if (_levelGo.FindSyncedObjectWithId<CharacterGo>(entry.Character) is not { } character || !character.Exists())
        {
            Log.GameMode?.WarningFormat("Failed to resurrect character with SID {0}", (uint)entry.Character);
            return false;
        }
        var direction = GetResurrectionDirection(character);
        // Atan2 turns the team's direction into an angle in degrees: (1, 0) gives 0 and (0, 1)
        // gives 90.
        character.Revive(GetResurrectionPosition(entry, character), MathF.Atan2(direction.Y, direction.X) * Maths.Rad2Deg, true);
        if (entry.ResurrectionRule.LevelAddPerResurrection is > 0 and var add)
        {
            // Works on a clone, so the character's present level stays untouched until
            // ChangeCharacterLevel receives the new one. The additions pile up: with 2 per return,
            // the third return brings the total to 6.
            var level = character.LevelStruct.Clone();
            level.AddFromGameMode += add;
            entry.CurrentLevelAdd += add;
            character.ChangeCharacterLevel(level);
        }
        // Both counts rise only after a revival, as ResurrectionsAreDepleted compares them with
        // the limits.
        entry.NumTimesResurrected++;
        _resurrectionCountsPerRule[entry.ResurrectionRule] = _resurrectionCountsPerRule.GetValueOrDefault(entry.ResurrectionRule) + 1;
        _resurrectionTriggers.Add(entry.Character);
        _gameMode.OnCharacterResurrected(character);
        return true;
    }

    private Vector2 GetResurrectionPosition(ServerEntry entry, CharacterGo character)
    {
        // A default value means that no initial place is known; the character then returns where
        // it is now, as it does under any other position type.
        var initial = character.Blackboard.InitialGridOccupancy;
        return entry.ResurrectionRule.Position?.PositionType == PositionType.InitialRoomPosition && initial != default
            ? initial.ResolveToWorldSpace(_levelGo) : character.Position;
    }

    private Vector2 GetResurrectionDirection(CharacterGo character) => _gameMode.GetTeamDirectionVector(character.Team);
}
