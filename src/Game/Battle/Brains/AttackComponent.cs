using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Picks a character's next attack: a bag of all its regular ones, emptied in random order before any comes again.
public sealed class AttackComponent : CharacterComponentBase
{
    private const int MostShuffles = 5;

    private readonly List<string> _regularAttacks = [REGULAR_ATTACK_ID];
    private readonly List<int> _attackBag = [];
    private int _attackBagIdx;
    private ActSlotId _lastStartedSlot;

    public AttackComponent(CharacterGo character) : base(character)
    {
        foreach (var attack in character.Def.AdditionalRegularAttacks ?? []) _regularAttacks.Add(attack.ToLowerInvariant());
        for (int i = 0; i < _regularAttacks.Count; i++) _attackBag.Add(i);
        ShuffleBag();
    }

    public bool IsAttacking() =>
        _character.IsRegularAttacking() || _lastStartedSlot == ActSlotId.GenericAction && _character.IsPerformingGenericAction();

    /// The next one that isn't blocked and finds an aim. An attack that is skipped is used up.
    public bool StartNextAttack(string debugReason)
    {
        for (int i = 0; i < _regularAttacks.Count; i++)
        {
            var actionId = _regularAttacks[_attackBag[_attackBagIdx]];
            AdvanceToNextAttack();

            bool isRegular = actionId == REGULAR_ATTACK_ID;
            var ability = isRegular ? _character.RegularAttack : _character.GetGenericActionDef(actionId);
            if (ability is null || _character.AbilityIsBlocked(ability, false)) continue;

            var aim = AimResult.NoneResults;
            Targeting.DoAimAssist(_character, ability, 0, ref aim, false);
            if (!aim.IsValid()) continue;

            if (aim.Character is { } target && target == _character.CurrentTarget) _character.TargetFinder.CommitToTarget(target, "Initiating attack");
            var parameters = AttackActParameters.CreateFromAbilityAndAimResult(_character, ability, aim);
            if (isRegular) _character.StartAct(ActSlotId.RegularAttack, parameters, debugReason);
            else _character.StartGenericAct(actionId, parameters, debugReason);
            _lastStartedSlot = isRegular ? ActSlotId.RegularAttack : ActSlotId.GenericAction;
            return true;
        }
        _lastStartedSlot = ActSlotId.None;
        return false;
    }

    /// The attack that ended the last round doesn't begin the next one, if that can be helped.
    public void ShuffleBag()
    {
        if (_attackBag.Count == 0) return;

        int last = _attackBag[^1], shuffles = 0;
        do Dice.Shuffle(_attackBag);
        while (_attackBag.Count >= 3 && _attackBag[0] == last && ++shuffles < MostShuffles);
        _attackBagIdx = 0;
    }

    public void AdvanceToNextAttack()
    {
        if (_attackBagIdx >= _attackBag.Count - 1) ShuffleBag();
        else _attackBagIdx++;
    }
}
