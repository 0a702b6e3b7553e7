using System.Globalization;

namespace Game.Battle;

/// The readout for the debug panel.
public abstract partial class CharacterGo
{
    public virtual string GetDebugString(bool includeLog)
    {
        _debugStringBuilder.Clear().Append(IsServer ? "<color=red>Server</color>" : "<color=green>Client</color>").Append('\n');
        Line("SID:", (uint)SyncedObjectId);
        Line("Type:", _typeId);
        Line(IsServer ? "Server Pos:" : "Client Pos:", Position);
        if (Altitude.ShowDebugString) Line("Altitude:", Altitude.GetDebugString());
        Line("Level:", _characterLevel);
        if (IsServer) Line("Origin:", SpawnChain);
        if (_isPlayerControlled) Line("Special Ability Level:", Blackboard.SpecialAbilityLevel);
        if (_ownedBySquad is not null) Line("Squad:", _ownedBySquad);
        Line("Hitpoints:", Pool(_health));
        if (Armor > 0) Line("Armor:", Pool(_armor));
        Line("Team:", _teamId);
        if (IsServer) Line("Brain:", _currentBrain?.GetDebugString() ?? "None");
        Line("Act slot:", $"{_currentActSlotId} {_currentAct?.GetDebugString()}");
        Line("Pose:", $"{_logicalPose} {_requestedPose}");
        Line("Combat:", $"{_combatStance} {_combatStanceBucket:0.0}");
        Line("Charge:", GetSpecialCharger().ChargeNormalized);
        Line("Attack recovery:", _attackRecoveryTime);
        Line("Side effects:", SideEffectComponent.GetDebugString());
        Line("Targeting priority:", PriorityType);
        Line("Target:", CurrentTarget is { } target ? $"{target._typeId} {(uint)target.SyncedObjectId}" : "None");
        Line("Tags:", string.Join(", ", _gameplayTags.TagList));
        if (IsServer) Line("Stat bonuses:", StatBonusComponent);
        if (Timers is { } timers)
            Line("Timers:", string.Format(CultureInfo.InvariantCulture, "alive {0:0.0}s, in combat {1:0.0}s, since first combat {2:0.0}s",
                timers.GetTime(TimersComponent.TimerType.TimeAlive), timers.GetTime(TimersComponent.TimerType.TimeInCombat),
                timers.GetTime(TimersComponent.TimerType.TimeSinceFirstInCombat)));
        Line("Alerted:", _alerted);
        if (includeLog && _aiDebug is not null) _debugStringBuilder.Append(_aiDebug.Text);
        return _debugStringBuilder.ToString();

        void Line(string label, object? value) =>
            _debugStringBuilder.Append("<color=#cfcfcf>").Append(label).Append("</color> ").Append(CultureInfo.InvariantCulture, $"{value}").Append('\n');
    }

    private static string Pool(HealthBase pool) => string.Format(CultureInfo.InvariantCulture, "{0:0.#}/{1:0.#}", pool.Hitpoints, pool.Capacity);
}
