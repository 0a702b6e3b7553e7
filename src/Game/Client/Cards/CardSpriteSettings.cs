using Game.Ui;
using Proto;

namespace Game.Client;

/// The looks of cards by kind and rarity, for the screens that show them.
[Authored]
public sealed partial class CardSpriteSettings() : CurrencyLooks<CardConfig>("CardSpriteSetting")
{
    public CardConfig? CommonHero, RareHero, EpicHero, UnknownCommonHero, UnknownRareHero, UnknownEpicHero;
    public CardConfig? CommonSpell, RareSpell, EpicSpell, UnknownCommonSpell, UnknownRareSpell, UnknownEpicSpell;

    public CardConfig? GetHeroCardConfig(Rarity rarity) => OfRarity(rarity, CommonHero, RareHero, EpicHero);
    public CardConfig? GetSpellCardConfig(Rarity rarity) => OfRarity(rarity, CommonSpell, RareSpell, EpicSpell);
    public CardConfig? GetRandomHeroCardConfig(Rarity rarity) => OfRarity(rarity, UnknownCommonHero, UnknownRareHero, UnknownEpicHero);
    public CardConfig? GetRandomSpellCardConfig(Rarity rarity) => OfRarity(rarity, UnknownCommonSpell, UnknownRareSpell, UnknownEpicSpell);

    /// Legendary things have no look of their own yet, and take the next best; what this game doesn't know looks common.
    private static CardConfig? OfRarity(Rarity rarity, CardConfig? common, CardConfig? rare, CardConfig? epic) => rarity switch
    {
        Rarity.Rare => rare,
        Rarity.Epic or Rarity.Legendary => epic,
        _ => common,
    };
}
