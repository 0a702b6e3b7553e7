/*
 * Starts an act in the special ability slot with an aim made from the character itself, and
 * requests the default brain once that act reports that it is done.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Changes the character into its other form.
public sealed class BrainTransform : BrainBase
{
    private bool _isDone;

    public BrainTransform(CharacterGo character) : base(character, BrainId.Transform) => _enableTargetFinder = false;

    public override bool IsDone() => _isDone;

    public override void OnEnterState()
    {
        _isDone = false;
        _character.StartAct(ActSlotId.SpecialAbility, AttackActParameters.CreateFromAimResult(_character, AimResult.Create(_character, CatchArea.None)),
            "Transform");
    }

    public override void Tick()
    {
        // Another slot or no act at all doesn't count as done; the brain goes on waiting.
        if (_character.CurrentActSlotId != ActSlotId.SpecialAbility || _character.CurrentAct is not { } act || !act.IsDone()) return;
        _isDone = true;
        RequestDefault("Transform is done");
    }
}
