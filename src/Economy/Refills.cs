using Proto.Player;
using ModifierType = Proto.GameCurrency.GameCurrencyModifier.TypeOneofCase;

namespace Economy;

/// Currencies that fill up by the second.
public static class Refills
{
    /// How many refills have come since the timer started, and what they add: the balance never rises above its cap by them.
    public static (long Refills, int Added) Since(Inventory.Types.GameCurrency held, int secondsBetween, long now)
    {
        if (held.TimerStarted != 1 || held.Count >= held.Cap || secondsBetween <= 0) return default;
        float refills = MathF.Floor(LastOf(held, ModifierType.RefillRateMultiplier, now) * ((float)(now - held.RefillTimer) / secondsBetween));
        long added = Math.Min((long)MathF.Floor(LastOf(held, ModifierType.RefillMultiplier, now) * refills), (long)held.Cap - held.Count);
        return ((long)refills, (int)Math.Max(added, int.MinValue));
    }

    /// The multiplier in force; of several, the last one counts. Counters ask every frame: no enumerator.
    public static float LastOf(Inventory.Types.GameCurrency held, ModifierType kind, long now)
    {
        for (int i = held.Modifiers.Count - 1; i >= 0; i--)
            if (held.Modifiers[i].Modifier_ is { } modifier && modifier.TypeCase == kind
                && !(held.Modifiers[i].TimeValidity?.To is { } end && end.Seconds <= now))
                return kind == ModifierType.RefillMultiplier ? modifier.RefillMultiplier.Multiplier : modifier.RefillRateMultiplier.Multiplier;
        return 1;
    }
}
