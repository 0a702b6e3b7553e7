/*
 * Plays an ability on death if there is one and it isn't blocked, then the death act, and has the
 * server's scene destroy the character when that act is ready.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Plays a character's end.
public sealed class BrainDead : BrainBase
{
    public BrainDead(CharacterGo character) : base(character, BrainId.Death) => _enableTargetFinder = false;

    public override void OnEnterState()
    {
        if (_character.GetOnDeathAbility() is { Def: { } ability } && !_character.AbilityIsBlocked(ability, false))
            _character.StartAct(ActSlotId.OnDeathAbility,
                AttackActParameters.CreateFromAbilityAndAimResult(_character, ability, AimResult.Create(_character, CatchArea.None)), "Died");
        else _character.StartAct(ActSlotId.DeathAct, ActParameters.Default, "Died");
    }

    public override void Tick()
    {
        // The death act waits until the ability's act is done; starting it sooner would cut the
        // ability off.
        if (_character.CurrentActSlotId == ActSlotId.OnDeathAbility && _character.CurrentAct is { } lastAct && lastAct.IsDone())
            _character.StartAct(ActSlotId.DeathAct, ActParameters.Default, "OnDeathAbility finished");
        else if (_character.DeathAct is { IsReadyToDie: true }) ((ServerLevelScene)_character.LevelScene).DestroyCharacter(_character, false);
    }
}
