using static Game.Battle.Combat;

namespace Game.Battle;

/// A bonus, and the powers that it is for.
public sealed class StatBonusRef(Proto.StatBonusRef proto)
{
    public StatBonusConditions Conditions = new(proto.Conditions ?? new());
    public StatBonusDef StatBonus = new(proto.StatBonus ?? new());
}

/// The tags that a power must carry for a bonus to apply.
public sealed partial class StatBonusConditions
{
    public PowerTags RequiredPowerTags;

    public StatBonusConditions() { }
    public StatBonusConditions(Proto.StatBonusConditions proto) => RequiredPowerTags = FromProtoPowerTags(proto.RequiredPowerTags);
    public override string ToString() => $"PowerTags={RequiredPowerTags}";
}
