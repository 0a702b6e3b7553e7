namespace Game.Battle;

public static partial class CombatMaths
{
    /// A reach in world units: soft between the cells of both sides, hard between their middles.
    public readonly record struct AttackReach(AttackReachType Type, float ReachDistance)
    {
        public static AttackReach Invalid => new(AttackReachType.Invalid, -1);
        public bool IsValid => Type != AttackReachType.Invalid && ReachDistance >= 0;
    }
}
