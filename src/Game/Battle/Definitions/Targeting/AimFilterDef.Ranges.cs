using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class AimFilterDef
{
    /// 0 where the aim is a direction: the area starts at the source then.
    public float GetAutoAimRange(bool useManualAimValue) => AimUsage switch
    {
        AimUsageModifier.AsAimPosition when useManualAimValue => ManualAimRange >= 0 ? ManualAimRange : float.MaxValue,
        AimUsageModifier.AsAimPosition => AutoAimRange,
        AimUsageModifier.AsAimDirection or AimUsageModifier.ScaleCatchArea => 0,
        _ => throw new ArgumentOutOfRangeException(nameof(AimUsage), AimUsage, null),
    };

    public float GetAttackReach() => ReachOf(AttackReachPreset, AttackReach);

    /// The preset wins; -1 for none.
    internal static float ReachOf(AttackReachPreset preset, float reach) =>
        preset != AttackReachPreset.None ? REACH_PRESETS[preset] : reach >= 0 ? reach : -1;
}
