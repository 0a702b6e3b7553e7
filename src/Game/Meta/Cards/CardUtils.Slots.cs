/*
 * Finds the card for a slot that names a kind of reward. CreateCard works from real contents: it
 * settles which hero, spell or rarity is meant, has RewardTools count it, and returns null when
 * the count is zero. CreatePlaceholderCard needs no chest and shows a fixed amount. Both pass
 * other resource types to Unsupported, so callers of either must be ready for null.
 */
using Game.Client;
using Game.Floor;
using Proto;
using static Game.Client.CardSetup;
using static Proto.RewardResourceRef.Types;
using ChestContents = Proto.Chest.Types.ChestContents;

namespace Game.Meta;

/// The cards of places that an author has set out: each names something that a chest can hold.
public static partial class CardUtils
{
    private const int PlaceholderAmount = 300;

    /// None when the chest has nothing of it.
    public static CardSetup? CreateCard(RewardResourceRef? ctx, CardSpriteSettings? settings, ChestContents? chestContents)
    {
        switch (ctx?.Type)
        {
            // An unset reference ends here quietly and does not reach the warning in Unsupported.
            case null: return null;
            case RewardResourceType.Hero:
                // A hero named by the slot wins; otherwise ResourceIndex picks from the fixed hero
                // cards, so index 1 takes the second. An index past the end, or a chest without a
                // fixed reward, comes out as 0 and makes no card.
                var hero = ctx.Character != 0 ? ctx.Character : chestContents?.FixedReward?.HeroCards.ElementAtOrDefault(ctx.ResourceIndex)?.Id ?? 0;
                int heroCards = hero == 0 ? 0 : RewardTools.CountHeroCards(chestContents, hero);
                return heroCards == 0 ? null : CreateHeroCard(hero, -1, -1, -1, false, heroCards, FormatType.Cross, settings);
            case RewardResourceType.Spell:
                // Works as for heroes, with the index going into the fixed spell cards.
                var spell = ctx.Spell != 0 ? ctx.Spell : chestContents?.FixedReward?.SpellCards.ElementAtOrDefault(ctx.ResourceIndex)?.TypeId ?? 0;
                int spellCards = spell == 0 ? 0 : RewardTools.CountSpellCards(chestContents, spell);
                return spellCards == 0 ? null : CreateSpellCard(spell, -1, -1, false, spellCards, FormatType.Cross, settings);
            case RewardResourceType.RandomHero:
                var heroes = RewardTools.CountRandomHeroCards(chestContents, ctx.Rarity);
                // The maximum decides, so a chest that gives 0 to 2 such cards still fills the
                // slot, whereas CreateUnknownCards would leave that group out.
                return heroes.Max == 0 ? null
                    : CreateUnknownCard(ctx.Rarity, settings?.GetRandomHeroCardConfig(ctx.Rarity), LocalizationGlobals.GetHeroCardToast(ctx.Rarity), heroes.Min,
                        heroes.Max, FormatType.Cross);
            case RewardResourceType.RandomSpell:
                var spells = RewardTools.CountRandomSpellCards(chestContents, ctx.Rarity);
                return spells.Max == 0 ? null
                    : CreateUnknownCard(ctx.Rarity, settings?.GetRandomSpellCardConfig(ctx.Rarity), LocalizationGlobals.GetSpellCardToast(ctx.Rarity),
                        spells.Min, spells.Max, FormatType.Cross);
            default: return Unsupported(ctx);
        }
    }

    /// For looking at a layout without contents.
    public static CardSetup? CreatePlaceholderCard(RewardResourceRef ctx, CardSpriteSettings settings) => ctx.Type switch
    {
        RewardResourceType.Hero => Placeholder(ctx, settings.UnknownRareHero, LocalizationGlobals.GetHeroCardToast(Rarity.Rare)),
        RewardResourceType.RandomHero => Placeholder(ctx, settings.GetRandomHeroCardConfig(ctx.Rarity), LocalizationGlobals.GetHeroCardToast(ctx.Rarity)),
        RewardResourceType.Spell =>
            Placeholder(ctx, settings.GetRandomSpellCardConfig(ctx.Rarity == Rarity.Invalid ? Rarity.Common : ctx.Rarity),
                LocalizationGlobals.GetSpellCardToast(ctx.Rarity)),
        RewardResourceType.RandomSpell => Placeholder(ctx, settings.GetRandomSpellCardConfig(ctx.Rarity), LocalizationGlobals.GetSpellCardToast(ctx.Rarity)),
        _ => Unsupported(ctx),
    };

    /// <summary>
    /// NotSet as the maximum makes the placeholder a single number and not a range.
    /// </summary>
    private static CardSetup Placeholder(RewardResourceRef ctx, CardConfig? look, LocalizedKey toast) =>
        CreateUnknownCard(ctx.Rarity, look, toast, PlaceholderAmount, NotSet, FormatType.Cross);

    private static CardSetup? Unsupported(RewardResourceRef ctx)
    {
        // The warning names the type, which tells an unsupported slot from one that the chest
        // merely has nothing for.
        EngineConsole.Warning($"CardSetupProxy: Resource type {ctx.Type} not supported yet");
        return null;
    }
}
