namespace Game.Client;

/// Lists of labelled values that describe a definition.
public static partial class StatsOutputTools
{
    /// What the next level brings, by the calculator of a value.
    public static float GetUpgradeBenefit<M>(Func<M, float, float, float> calculate, M def, int level, int starRank) =>
        calculate(def, level + 1, starRank) - calculate(def, level, starRank);

    public static float GetUpgradeBenefit<M>(Func<M, Game.Battle.StatBonusDef?, float, float, float> calculate, M def, Game.Battle.StatBonusDef? statBonus,
        int level, int starRank) =>
        calculate(def, statBonus, level + 1, starRank) - calculate(def, statBonus, level, starRank);

    public static float PercentIncrease(float oldValue, float newValue) => (newValue - oldValue) / oldValue * 100;
}
