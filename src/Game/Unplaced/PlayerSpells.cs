/*
 * Answers whether a spell of the player has a price in a given currency.
 */
namespace Game.Battle;

public sealed partial class PlayerSpells
{
    public bool AnyPlayerSpellCostsCurrencyType(CurrencyEnum currency)
    {
        // Spells without a price are passed over, and a price item with amount 0 does not count as
        // a cost.
        foreach (var spell in _spells)
            foreach (var item in spell.PlayerSpell.Price?.Items ?? [])
                if (item.CurrencyEnumId == currency && item.Amount > 0) return true;
        return false;
    }
}
