namespace Game.Battle;

public partial class StatBonusComponent
{
    /// The abilities that a bonus applies to.
    public enum StatBonusCondition { Always, RegularAbility, SpecialAbility }
}
