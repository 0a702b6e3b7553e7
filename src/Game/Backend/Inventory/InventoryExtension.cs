using Economy;
using Game.Floor;
using Proto.Extensions;
using Proto;
using Proto.GameData.Features;
using Proto.Player;
using Proto.Tutorial;

namespace Game.Backend;

/// Questions about what the player has, and the ids of the currencies and pictures that code names itself.
public static partial class InventoryExtension
{
    public static readonly CurrencyEnum
        GameCurrencyEnumIdInvalid = VantorTools.InvalidEnumValueId,
        GameCurrencyEnumIdGold = Currencies.Gold,
        GameCurrencyEnumIdGems = Currencies.Gems,
        GameCurrencyEnumIdEnergy = Currencies.Energy,
        GameCurrencyEnumIdHeroXp = Currencies.HeroExperience,
        GameCurrencyEnumIdSpinTicket = Currencies.SpinTicket,
        GameCurrencyEnumIdAutoPlayTicket = 0x786E9BE9A360,
        GameCurrencyEnumIdMana = Currencies.Mana,
        GameCurrencyEnumIdPlayerXp = Currencies.PlayerExperience;

    public static readonly PlayerIconEnum PlayerIconEnumIdCorvan = 0xBF2F9CB550D6;
    public static readonly PlayerIconFrameEnum PlayerIconFrameEnumBraidedPattern = 0x7C29F9725E05;

    public static Inventory.Types.GameCurrency? GetGameCurrency(this Inventory inventory, CurrencyEnum currencyEnumId) =>
        inventory.GameCurrencies.Find(currencyEnumId, static (currency, id) => currency.CurrencyEnumId == id);

    public static Inventory.Types.Hero? FindHero(this Inventory inventory, CharacterTypeId id) => inventory.Heroes.Find(id, static (hero, id) => hero.Id == id);
    public static Inventory.Types.HeroCards? FindHeroCards(this Inventory inventory, CharacterTypeId id) =>
        inventory.HeroCards.Find(id, static (cards, id) => cards.Id == id);
    public static Inventory.Types.Spell? FindSpell(this Inventory inventory, SpellTypeId id) =>
        inventory.Spells.Find(id, static (spell, id) => spell.TypeId == id);

    public static bool OwnsHeroSkin(this Inventory inventory, HeroSkinId heroSkin) => inventory.Customizations?.HeroSkinIds.Contains(heroSkin) ?? false;
    public static bool OwnsPlayerIcon(this Inventory inventory, PlayerIconEnum icon) => inventory.Customizations?.PlayerIconsV2.Contains(icon) ?? false;
    public static bool OwnsPlayerIconFrame(this Inventory inventory, PlayerIconFrameEnum frameId) =>
        inventory.Customizations?.PlayerIconFramesV2.Contains(frameId) ?? false;

    public static int GetTokensCountByType(this Inventory inventory, ElementalType elementalType, TokenType tokenType) =>
        inventory.ElementalTokens.FirstOrDefault(token => token.TokenType == tokenType && token.ElementalType == elementalType)?.NumberOwned ?? 0;

    // Boosts stay in the list when they have run out; a later one for the same hero may still run.
    public static Inventory.Types.UnlockHeroBoost? GetUnlockHeroBoost(this Inventory inventory, CharacterTypeId id) =>
        inventory.UnlockHeroBoosts.FirstOrDefault(boost => boost.HeroId == id && boost.ExpireAt > Now);
    public static Inventory.Types.UnlockSpellBoost? GetUnlockSpellBoost(this Inventory inventory, SpellTypeId id) =>
        inventory.UnlockSpellBoosts.FirstOrDefault(boost => boost.SpellId == id && boost.ExpireAt > Now);

    private static long Now => Rozaru.Time.Get()?.GetUnixTime() ?? 0;

    public static bool HasSeenTutorial(this Inventory inventory, TutorialId tutorial) => IsSet(inventory.TutorialsSeen, (int)tutorial);
    public static bool HasSeenDialogue(this Inventory inventory, DialogueId dialogueId) => IsSet(inventory.DialoguesSeenBitmask, (int)dialogueId);
    public static bool HasSeenStory(this Inventory inventory, StoryId storyId) => IsSet(inventory.StoriesSeenBitmask, (int)storyId);
    public static bool HasUnlockedFeature(this Inventory inventory, FeatureId feature) =>
        feature == FeatureId.EmptyFeature || IsSet(inventory.FeaturesMask, (int)feature);

    private static bool IsSet(ulong bits, int bit) => (bits >> (bit & 63) & 1) != 0;
    private static bool IsSet(IList<ulong> words, int bit) => bit / 64 < words.Count && IsSet(words[bit / 64], bit);
}
