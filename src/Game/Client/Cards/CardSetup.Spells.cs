/*
 * Builds the cards of spells and of their level boosts. BeginSpellCard fills in what depends on
 * the spell alone, then one variant adds what the inventory holds and the other the values it is
 * given. For a spell with a level both take the price from CardsForNextLevel, which reads the
 * amount and so needs a card that is already begun.
 */
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using static Game.Floor.LocalizationEntries;

namespace Game.Client;

public partial class CardSetup
{
    /// Lists show every spell: one that has not been made yet has a card without a picture.
    private static SpellCardSetup BeginSpellCard(SpellTypeId id, int amount, FormatType formatType, CardSpriteSettings? cardSpriteSettings)
    {
        var asset = NewCharacterAssets.Instance?.GetSpellAsset(id);
        var rarity = World.GetSpellDef(id)?.Rarity ?? Rarity.Invalid;
        // Without an asset, one made here with nothing but the id still yields the name.
        var name = (asset ?? new NewSpellAsset { Def = { Id = id } }).LocalizedName;
        return new SpellCardSetup(id)
        {
            CardType = CardType.Spell,
            LocalizedName = name,
            Sprite = asset?.cardFront,
            AmountFormatType = formatType,
            Rarity = rarity,
            Amount = amount,
            ManaCost = asset?.Def.ManaCost ?? -1,
            Config = cardSpriteSettings?.GetSpellCardConfig(rarity),
            ToastLocalizedText = UI_RARITY_SPELL_WITH_NAME.CopyWithArguments(LocalizationGlobals.GetLocalizedKey(rarity).GetLocalizedString(),
                name.GetLocalizedString()),
        };
    }

    public static SpellCardSetup CreateSpellCardFromInventory(SpellTypeId id, int amount, FormatType formatType, CardSpriteSettings? cardSpriteSettings)
    {
        var card = BeginSpellCard(id, amount, formatType, cardSpriteSettings);
        if (LocalInventory?.FindSpell(id) is not { } spell)
        {
            // A spell not owned yet looks like a new one of level 1.
            card.IsItNewCard = card.IsCardInNewItems = true;
            (card.Level, card.LevelText) = (1, UI_LEVEL_NUMBER.CopyWithArguments("1"));
            // Asks with level 0, as the spell has no level yet; -1 without rules.
            card.CardsRequired = Rules?.CalcSpellCardRequirementForNextLevel(0) ?? -1;
            return card;
        }
        // New only while the cards just given are all there are: at level 1, 4 given and 4 owned
        // is new, 4 given and 9 owned isn't.
        card.IsItNewCard = spell.Level == 1 && amount == spell.CardsOwned;
        card.IsCardInNewItems = ServerInventory?.NewItems?.Spells.Contains(id) ?? false;
        (card.Level, card.LevelText, card.CardsOwned) = (spell.Level, UI_LEVEL_NUMBER.CopyWithArguments(spell.Level), spell.CardsOwned);
        card.LevelBoostText = ServerInventory?.GetUnlockSpellBoost(id) is { } boost ? UI_LEVEL_BOOST_NUMBER.CopyWithArguments(boost.LevelsBoosted) : null;
        // A negative amount means spent cards, so the price is that of the level before: amount
        // -20 at level 5 asks with 4. NotSet is negative too and is kept out of this. Without
        // rules, or at the highest level, the result is -1.
        card.CardsRequired = CardsForNextLevel(card, spell.Level);
        return card;
    }

    /// Shows what it is told.
    public static SpellCardSetup CreateSpellCard(SpellTypeId id, int level, int cardsOwned, bool showAsNew, int amount, FormatType formatType,
        CardSpriteSettings? cardSpriteSettings)
    {
        var card = BeginSpellCard(id, amount, formatType, cardSpriteSettings);
        (card.Level, card.IsItNewCard, card.LevelText, card.CardsOwned) = (level, showAsNew, UI_LEVEL_NUMBER.CopyWithArguments(level), cardsOwned);
        card.CardsRequired = CardsForNextLevel(card, level);
        return card;
    }

    /// Cards that were just spent show the level that they were spent on.
    private static int CardsForNextLevel(SpellCardSetup card, int level) =>
        Rules is not { } rules ? -1
        : card.Amount < 0 && card.Amount != NotSet ? rules.CalcSpellCardRequirementForNextLevel(level - 1)
        : card.IsMaxLevel() ? -1
        : rules.CalcSpellCardRequirementForNextLevel(level);

    public static CardSetup CreateSpellLevelBoostCard(SpellLevelBoost spellLevelBoost) =>
        CreateLevelBoostCard(NewCharacterAssets.Instance?.GetSpellAsset(spellLevelBoost.SpellId)?.cardFront, spellLevelBoost.LevelsToBoost);
}
