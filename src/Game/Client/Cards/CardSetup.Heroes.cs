/*
 * Builds the cards of heroes, their skins and their level boosts. CreateHeroCardShared fills in
 * what depends on the hero alone; the inventory variant then adds what the player owns, and
 * CreateHeroCard adds values it is given. The inventory variant tells three cases apart: the hero
 * is unlocked, only cards of it are there, or nothing is. Counts and stars come from the local
 * inventory, while the boosts and new items of unlocked heroes come from the server's.
 */
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Player;
using static Game.Floor.LocalizationEntries;

namespace Game.Client;

public partial class CardSetup
{
    /// What the cards of a hero have in common, whoever owns it.
    public static HeroCardSetup CreateHeroCardShared(CharacterTypeId id, int amount, FormatType formatType, CardSpriteSettings? cardSpriteSettings)
    {
        var asset = NewCharacterAssets.Instance?.GetCharacterAsset(id, true);
        var hero = World.GetHeroDef(id);
        var name = NameOf(id);
        // A hero without a definition stays Invalid, for which the settings give the common look.
        var rarity = hero?.Rarity ?? Rarity.Invalid;
        return new HeroCardSetup(id)
        {
            CardType = CardType.Hero,
            LocalizedName = name,
            Sprite = asset?.Portrait,
            AmountFormatType = formatType,
            Rarity = rarity,
            Amount = amount,
            RoleSprite = NewCharacterAssets.Instance?.GetHeroTypeIconSprite(id),
            RoleType = hero?.RoleType ?? HeroRoleType.RoleInvalid,
            AttackRangeType = asset?.Def.CalculateAttackRangeType(null) ?? AttackRangeType.AttackInvalid,
            ElementalType = hero?.ElementalType ?? ElementalType.Neutral,
            Config = cardSpriteSettings?.GetHeroCardConfig(rarity),
            ToastLocalizedText = UI_RARITY_HERO_WITH_NAME.CopyWithArguments(LocalizationGlobals.GetLocalizedKey(rarity).GetLocalizedString(),
                name.GetLocalizedString()),
        };
    }

    /// Begins to draw them, so that the first list of heroes has them at hand.
    public static void PreloadPortraits(IEnumerable<CharacterTypeId> heroes)
    {
        foreach (var hero in heroes)
            if (NewCharacterAssets.Instance?.GetCharacterAsset(hero, false)?.GetPortraitAddress("") is { } address) Engine.Assets.Load<Sprite>(address);
    }

    private static Sprite? PortraitOf(CharacterTypeId hero) => NewCharacterAssets.Instance?.GetCharacterAsset(hero, true)?.Portrait;
    /// <summary>
    /// The asset made here carries nothing but the id, so a hero gets a name also where no asset of
    /// it is found.
    /// </summary>
    private static LocalizedKey NameOf(CharacterTypeId hero) => new CharacterAsset { typeId = hero }.LocalizedName;

    public static HeroCardSetup CreateHeroCardFromInventory(CharacterTypeId id, int amount, FormatType formatType, CardSpriteSettings? cardSpriteSettings)
    {
        var card = CreateHeroCardShared(id, amount, formatType, cardSpriteSettings);
        // Without a player's data the card keeps its shared part only, with counts and stars at
        // -1.
        if (LocalInventory is not { } inventory || ServerInventory is not { } server || Rules is not { } rules) return card;

        var stack = inventory.FindHeroCards(id);
        int owned = stack?.CardsOwned ?? 0;
        // Holds for a hero still locked; ShowOwned replaces CardsRequired with the count for the
        // next star, but CardsRequiredUnlock stays.
        card.CardsRequired = card.CardsRequiredUnlock = rules.GetCardsRequiredForUnlocking(card.Rarity);
        if (inventory.FindHero(id) is { } hero) ShowOwned(card, hero, owned, rules, server);
        else if (stack is not null)
        {
            // If the cards just given are all there are, they are the first: 5 given and 5 owned
            // is new, 5 given and 12 owned isn't.
            card.IsItNewCard = card.IsCardInNewItems = amount == owned;
            (card.CardsOwned, card.StarRank) = (owned, 0);
        }
        else
        {
            // Neither hero nor cards are there, so the card shows level 1. Setting Level also
            // makes it answer for itself rather than for an owned hero.
            card.IsItNewCard = card.IsCardInNewItems = true;
            card.LevelText = UI_LEVEL_NUMBER.CopyWithArguments("1");
            (card.StarRank, card.Level) = (0, 1);
        }
        return card;
    }

    /// <summary>
    /// Leaves card.Level at -1, so that HeroCardSetup goes on asking the rules about the player's
    /// hero. The level shows only in the text.
    /// </summary>
    private static void ShowOwned(HeroCardSetup card, Inventory.Types.Hero hero, int owned, MetaGameTools rules, Inventory server)
    {
        // The cards that just came unlocked it.
        card.IsItNewCard = hero is { Level: 1, StarRank: 1 } && (long)owned + card.CardsRequiredUnlock == card.Amount;
        card.IsCardInNewItems = server.NewItems?.Heroes.Contains(hero.Id) ?? false;
        card.IsItNewUnlock = server.NewItems?.HeroesAutoUnlocked.Contains(hero.Id) ?? false;
        card.LevelText = rules.HeroMeetsSpecialAbilityUpgradeRequirements(hero)
            ? UI_LEVEL_NUMBER_PLUS.CopyWithArguments(hero.Level, hero.SpecialAbilityLevel)
            : UI_LEVEL_NUMBER.CopyWithArguments(hero.Level);
        card.LevelBoostText = server.GetUnlockHeroBoost(hero.Id) is { } boost ? UI_LEVEL_BOOST_NUMBER.CopyWithArguments(boost.LevelsBoosted) : null;
        (card.CardsOwned, card.StarRank) = (owned, hero.StarRank);
        card.CardsRequired = rules.GetCardsRequiredForEvolving(hero.StarRank, card.Rarity);
        // Replaces the shared portrait by that of the skin or, without one, of the stars, such as
        // "3stars".
        card.Sprite = NewCharacterAssets.Instance?.GetCharacterPortrait(hero.Id,
            CardsTools.CombineVisualVariantName(hero.VisualVariantSkin, hero.StarRank), false);
    }

    /// Shows what it is told, and offers no upgrade.
    public static HeroCardSetup CreateHeroCard(CharacterTypeId id, int level, int cardsOwned, int specialAbilityLevel, bool showAsNew, int amount,
        FormatType formatType, CardSpriteSettings? cardSpriteSettings)
    {
        var card = CreateHeroCardShared(id, amount, formatType, cardSpriteSettings);
        (card.Level, card.SpecialAbilityLevel, card.IsItNewCard) = (level, specialAbilityLevel, showAsNew);
        card.LevelText = specialAbilityLevel <= 0
            ? UI_LEVEL_NUMBER.CopyWithArguments(level) : UI_LEVEL_NUMBER_PLUS.CopyWithArguments(level, specialAbilityLevel);
        return card;
    }

    public static CardSetup CreateHeroLevelBoostCard(HeroLevelBoost heroLevelBoost) =>
        CreateLevelBoostCard(PortraitOf(heroLevelBoost.HeroId), heroLevelBoost.LevelsToBoost);

    public static CardSetup CreateHeroSkinCard(HeroSkinId skinId)
    {
        var hero = Rules?.GetHeroSkinDef(skinId)?.HeroId ?? default;
        var name = UI_HERO_SKIN_FULL_NAME.CopyWithArguments(LocalizationGlobals.GetHeroSkinTitle(skinId).GetLocalizedString(),
            NameOf(hero).GetLocalizedString());
        var picture = skinId == HeroSkinId.Default ? PortraitOf(hero) : NewCharacterAssets.Instance?.GetHeroSkinCardSprite(skinId);
        // Rarity itself isn't set here; only the frame takes the hero's.
        return new CardSetup { CardType = CardType.HeroSkin, Sprite = picture, LocalizedName = name, ToastLocalizedText = name, Amount = -1,
            FrameRarity = World.GetHeroDef(hero)?.Rarity ?? Rarity.Invalid };
    }

    public static CardSetup CreateDefaultHeroSkinCard(CharacterTypeId typeId)
    {
        var title = LocalizationGlobals.GetHeroSkinTitle(HeroSkinId.Default);
        return new CardSetup { CardType = CardType.HeroSkin, Sprite = PortraitOf(typeId), LocalizedName = title, ToastLocalizedText = title, Amount = -1 };
    }
}
