/*
 * Gives battle texts their colour: a side effect's comes from its entry in SideEffectKind.All, a
 * stat's from a fixed switch, and white stands for whatever has none.
 */
using Game.Battle;
using static Game.Battle.CombatMaths;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

namespace Game.Client;

/// In which colour the battle speaks of a stat or a side effect.
public static partial class EnumExtensions
{
    private static readonly Color HealthColor = Color.Parse("#35C213"), CriticalColor = Color.Parse("#C8FF1D"), ArmorColor = Color.Parse("#4AA5FD");

    public static Color ToColor(this SideEffectId sideEffect) => SideEffectKind.All.GetValueOrDefault(sideEffect)?.Color ?? Color.White;

    /// <summary>
    /// Relative and absolute forms of a stat share one colour, so a new variant must be listed here
    /// or it turns white.
    /// </summary>
    public static Color ToColor(this StatType stat) => stat switch
    {
        StatType.Health or StatType.HealthAbs => HealthColor,
        StatType.CriticalChance or StatType.CriticalChanceAbs or StatType.CriticalDamage or StatType.CriticalDamageAbs or StatType.CriticalDamagePct =>
            CriticalColor,
        StatType.Armor or StatType.ArmorPercentOfHitpoints => ArmorColor,
        _ => Color.White,
    };
}
