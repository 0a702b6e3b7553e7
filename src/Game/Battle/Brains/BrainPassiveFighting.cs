/*
 * Entering sweeps for a target and tries an attack at once; Tick then calls Evaluate again, but
 * not while an attack or a recovery runs.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Attacks what comes within reach, without ever moving.
public sealed class BrainPassiveFighting(CharacterGo character) : BrainBase(character, BrainId.PassiveFighting)
{
    private const float RetryAfter = 1;             // seconds

    private float _timeout;

    public override void OnEnterState()
    {
        _timeout = 0;
        _enableTargetFinder = true;
        TargetFinder.InstantTargetSweep();
        TargetFinder.SelectBestTarget("Starting passive fighting brain");
        Evaluate();
    }

    public override void Tick()
    {
        if (_character.IsRecovering() || _character.AttackComponent.IsAttacking()) return;
        if ((_timeout -= Dt.Fixed) <= 0) Evaluate();
    }

    private void Evaluate()
    {
        if (TargetFinder.HasNewTarget()) TargetFinder.SelectBestTarget("Found better target");
        // Just a failed start sets the wait. After a successful one the timeout stays at or below
        // zero, so the next try follows directly on attack and recovery.
        if (!_character.AttackComponent.StartNextAttack("Passive attack restart")) _timeout = RetryAfter;
    }
}
