namespace Game.Battle;

public static partial class CombatMaths
{
    /// A reach in world units: soft between the cells of both sides, hard between their middles.
    public readonly partial record struct AttackReach(AttackReachType Type, float ReachDistance)
    {
        public bool IsValid => Type != AttackReachType.Invalid && ReachDistance >= 0;
    }
}
