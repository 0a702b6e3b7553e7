/*
 * Holds the authored looks of cards and finds the one for a rarity or a currency. Looks by rarity
 * are fields that OfRarity picks from; looks by currency arrive as a list, from which the setter
 * builds the dictionary that GetCurrencyConfig reads. A getter returns null where no look was set,
 * so callers must cope without one.
 */
using Proto;

namespace Game.Meta;

/// The looks of cards by kind and rarity, for the screens that show them.
[Authored]
public sealed class CardSpriteSettings
{
    [Authored]
    public sealed class Currency
    {
        public CurrencyEnumRef CurrencyId = new();
        public CardConfig? Config;
    }

    public CardConfig? TimeDuration;
    public CardConfig? CommonHero, RareHero, EpicHero, UnknownCommonHero, UnknownRareHero, UnknownEpicHero;
    public CardConfig? CommonSpell, RareSpell, EpicSpell, UnknownCommonSpell, UnknownRareSpell, UnknownEpicSpell;

    private readonly Dictionary<CurrencyEnum, Currency> _entryMapByCurrencyType = [];

    /// The first entry of a currency counts.
    public List<Currency> _serializeEntries
    {
        get;
        set
        {
            field = value;
            // Clearing first lets a new list replace the old one entirely. Only an assignment
            // fills the map: an entry added to the list afterwards is not found by
            // GetCurrencyConfig.
            _entryMapByCurrencyType.Clear();
            foreach (var entry in value)
                if (!_entryMapByCurrencyType.TryAdd((CurrencyEnum)entry.CurrencyId, entry))
                    EngineConsole.Warning($"CardSpriteSetting already have currency config for '{entry.CurrencyId}', will use first one");
        }
    } = [];

    /// <summary>
    /// A rarity that OfRarity does not list, such as Invalid, throws instead of giving null.
    /// </summary>
    public CardConfig? GetHeroCardConfig(Rarity rarity) => OfRarity(rarity, CommonHero, RareHero, EpicHero);
    public CardConfig? GetSpellCardConfig(Rarity rarity) => OfRarity(rarity, CommonSpell, RareSpell, EpicSpell);
    public CardConfig? GetRandomHeroCardConfig(Rarity rarity) => OfRarity(rarity, UnknownCommonHero, UnknownRareHero, UnknownEpicHero);
    public CardConfig? GetRandomSpellCardConfig(Rarity rarity) => OfRarity(rarity, UnknownCommonSpell, UnknownRareSpell, UnknownEpicSpell);

    /// Legendary things have no look of their own yet, and take the next best.
    private static CardConfig? OfRarity(Rarity rarity, CardConfig? common, CardConfig? rare, CardConfig? epic) => rarity switch
    {
        Rarity.Common => common,
        Rarity.Rare => rare,
        Rarity.Epic or Rarity.Legendary => epic,
        _ => throw new ArgumentOutOfRangeException(nameof(rarity), rarity, null),
    };

    public CardConfig? GetCurrencyConfig(CurrencyEnum currency) => _entryMapByCurrencyType.GetValueOrDefault(currency)?.Config;
}
