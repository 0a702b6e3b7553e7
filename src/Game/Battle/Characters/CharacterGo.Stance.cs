namespace Game.Battle;

/// In a fight characters stand ready and run.
public abstract partial class CharacterGo
{
    public void TickStance() => throw new NotImplementedException();
    public bool CalculateInCombatHeuristic() => throw new NotImplementedException();
    public void AddToCombatStanceBucket(float value) => _combatStanceBucket = Math.Max(_combatStanceBucket, value);
    public void ResetCombatStanceBucket() => _combatStanceBucket = 0;
    public void ReevaluateLogicalPose() => throw new NotImplementedException();
}
