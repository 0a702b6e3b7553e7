namespace Game.Battle;

/// How eagerly others attack a character. Of all that ask for a priority, the one who asks for the least attention wins.
public abstract partial class CharacterGo
{
    public sealed class PriorityTypeHighValueGate(CharacterDef.PriorityType defaultValue)
        : HighValueGate<PriorityChanger, CharacterDef.PriorityType>(defaultValue);

    public void SetTargetingPriority(PriorityChanger changer, CharacterDef.PriorityType priority)
    {
        if (!IsServer) return;
        if (!_targetingPriorityGate.GetValueOfOperator(changer, out var asked) || asked != priority) _targetingPriorityGate.Open(changer, priority);
    }

    public void ClearTargetingPriority(PriorityChanger changer)
    {
        if (IsServer) _targetingPriorityGate.Close(changer);
    }

    public CombatMaths.TeamId GetOpponentTeamMask() => LevelGo!.GameMode.GetOpponentTeamMask(_teamId);
}
