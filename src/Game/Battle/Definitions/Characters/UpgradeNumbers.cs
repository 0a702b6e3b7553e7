/*
 * Compares an ability before and after an upgrade and returns the numbers for its text. Changes
 * too small to see are dropped, so a number's place in the result depends on which others changed,
 * not on a fixed slot.
 */
namespace Game.Battle;

/// By how much an upgrade changes an ability, as players read it: shares in percent, then counts, then seconds.
public static class UpgradeNumbers
{
    private const float Noise = 0.001f;

    public static float[] Of(AbilityDef before, AbilityDef after)
    {
        var (old, now) = (PowersOf(before), PowersOf(after));
        float[] shares = [Share(before.GetPowerDef()?.BaseDamage, after.GetPowerDef()?.BaseDamage),
            Share(before.GetPowerDef()?.Healing, after.GetPowerDef()?.Healing),
            Share(before.GetCatchArea().GetMaxSize(), after.GetCatchArea().GetMaxSize())];
        // The chain gives its new total, the summon level only the difference: a chain going from
        // 3 targets to 5 yields 5, a LevelAdd going from 1 to 3 yields 2.
        float[] counts =
        [
            after.ChargeChain is { } chain && chain.TargetCount != before.ChargeChain?.TargetCount ? chain.TargetCount : 0,
            (after.GetPowerDef()?.Summon?.LevelAdd ?? 0) - (before.GetPowerDef()?.Summon?.LevelAdd ?? 0),
        ];
        // Powers are paired by position, a new one counts from 0, and the largest change is taken.
        float[] seconds =
        [
            now.Select((power, i) => (power?.SideEffectTimer ?? 0) - (old.ElementAtOrDefault(i)?.SideEffectTimer ?? 0)).DefaultIfEmpty().Max(),
            (after.Beam?.EndDelay ?? 0) - (before.Beam?.EndDelay ?? 0),
        ];
        return [.. shares.Where(IsSeen).Select(share => MathF.Round(share)), .. counts.Concat(seconds).Where(IsSeen).Select(number => MathF.Round(number, 2))];
    }

    private static bool IsSeen(float change) => MathF.Abs(change) > Noise;

    /// <summary>
    /// From 200 to 250 gives 25; a missing or zero start gives 0, which is then dropped.
    /// </summary>
    private static float Share(float? before, float? after) => before > 0 && after is { } now ? (now / before.Value - 1) * 100 : 0;

    /// Also what it does to those whom it summons.
    private static List<PowerDef?> PowersOf(AbilityDef ability) =>
        [.. ability.GetAllPowerDefs().SelectMany(power => new PowerDef?[] { power, power?.Summon?.ApplyPowerToSummons })];
}
