/*
 * Adds up the bonuses of those passives that grant stats on creation, each at its owned level.
 */
using Game.Battle;
using Passive = Proto.Player.Inventory.Types.Passive;

namespace Game.Client;

public static class StatBonusTools
{
    /// All that a hero's passives add to his stats for good.
    public static StatBonusDef GetStatBonuses(IEnumerable<Passive> passives)
    {
        var sum = StatBonusDef.Empty;
        // Level 3 reads index 2; a level below 1 or beyond the array adds nothing.
        foreach (var owned in passives)
            if (owned.Level >= 1
                && World.GetPassiveDef(owned.Id)
                    is { Effect: PassiveDef.EffectType.GainStats, Trigger: PassiveDef.TriggerType.Creation, StatBonuses: { } bonuses }
                && bonuses.Length >= owned.Level)
                sum.AddBonuses(bonuses[owned.Level - 1], 1);
        return sum;
    }
}
