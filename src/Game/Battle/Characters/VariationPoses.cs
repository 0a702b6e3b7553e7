namespace Game.Battle;

/// The animations that a variation of a character has in place of the usual ones.
internal sealed class VariationPoses
{
    private static readonly AnimationId[] Usual =
        [AnimationId.Stand, AnimationId.Walk, AnimationId.Attack, AnimationId.Special, AnimationId.Death, AnimationId.CombatStand, AnimationId.CombatRun];

    private CharacterVariationsDef? _variation;      // the one that these belong to
    private AnimationId[] _poses = [];

    /// Where it has none of its own, the usual one stays.
    public AnimationId For(CharacterVariationsDef variation, AnimationId pose)
    {
        if (_variation != variation)
        {
            _variation = variation;
            _poses = [variation.StandAnim, variation.WalkAnim, variation.AttackAnim, variation.SpecialAnim, variation.DeathAnim, variation.CombatStandAnim,
                variation.CombatRunAnim];
        }
        int at = Array.IndexOf(Usual, pose);
        return at >= 0 && _poses[at].IsValid() ? _poses[at] : pose;
    }
}
