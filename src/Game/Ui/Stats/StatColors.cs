using static Game.Battle.CombatMaths;
using StatType = Game.Ui.StatsOutputTools.StatsOutputData.StatType;

namespace Game.Ui;

/// In which colour the battle speaks of a stat or a side effect: warm for what hits, cool for what protects, wine for what hurts.
public static class StatColors
{
    private static readonly Color Hits = Color.Parse("#FFD23F"), Protects = Color.Parse("#5CC4F8"), Heals = Color.Parse("#9BF06A"), Hurts = Color.Parse("#F0627F");

    public static Color ToColor(this StatType stat) => stat switch
    {
        StatType.Health or StatType.HealthAbs => Heals,
        StatType.Damage or StatType.DamageAbs or StatType.CriticalDamage or StatType.CriticalChance => Hits,
        StatType.Protection or StatType.ProtectionAbs or StatType.Defense or StatType.DefenseAbs or StatType.CriticalResistance => Protects,
        _ => Color.White,
    };

    public static Color ToColor(this SideEffectId sideEffect) => (sideEffect & SideEffectId.Buffs) != 0 ? Heals : sideEffect == 0 ? Color.White : Hurts;
}
