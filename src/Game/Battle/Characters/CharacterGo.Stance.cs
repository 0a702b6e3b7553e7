/*
 * Switches the character between its combat stance and its calm one. _combatStanceBucket is a
 * countdown in seconds: the server drains it each tick and tops it up during combat, and the
 * stance holds while it is above zero. A change picks the pose again, and the server sends the new
 * stance with a running counter.
 */
namespace Game.Battle;

/// In a fight characters stand ready and run.
public abstract partial class CharacterGo
{
    private const float StanceAfterFight = 0.01f;       // seconds

    public void TickStance()
    {
        if (IsServer)
        {
            _combatStanceBucket -= Dt.Fixed;
            if (CalculateInCombatHeuristic()) AddToCombatStanceBucket(StanceAfterFight);
        }

        bool stance = _combatStanceBucket > 0;
        // The first tick passes even without a change, so the initial pose is evaluated and sent.
        if (stance != _combatStance || !_calledFirstPoseReevaluation)
        {
            _combatStance = stance;
            ReevaluateLogicalPose();
            _calledFirstPoseReevaluation = true;
            if (IsServer)
            {
                if (stance) _combatStanceCounter++;
                BuildCommand(CmdCombatStanceChanged).WriteBool(stance).WriteInt(_combatStanceCounter).Send();
            }
        }
        if (_logicalPose == LogicalPose.Move) _walkSpeedAnim.Update(Dt.Fixed);
    }

    public bool CalculateInCombatHeuristic()
    {
        AssertIsServer();
        if (IsInactiveOrDead()) return false;
        // In this mode the battle state alone decides; having a target does not count.
        if (LevelScene.GameMode is GameModePlacementRpg run) return run.CurrentState == IPlacementStateHandler.State.Battle;
        return HasTarget || StagedFight?.IsCommandeered == true;
    }

    /// <summary>
    /// Keeps the longer time instead of adding: 2 put into a bucket of 3 leaves 3.
    /// </summary>
    public void AddToCombatStanceBucket(float value) => _combatStanceBucket = Math.Max(_combatStanceBucket, value);
    public void ResetCombatStanceBucket() => _combatStanceBucket = 0;

    public void ReevaluateLogicalPose()
    {
        if (_combatStance || _alwaysRun) _walkSpeedAnim.SetMax(0);
        else _walkSpeedAnim.SetMin(0);
        if (_logicalPose != LogicalPose.Custom) SelectPose(_logicalPose, _currentPoseTimeScale, false);
    }
}
