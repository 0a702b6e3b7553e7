using Game.Client;
using Game.Floor;
using Proto;
using static Game.Client.CardSetup;
using static Proto.RewardResourceRef.Types;

namespace Game.Meta;

public static partial class CardUtils
{
    private const int PlaceholderAmount = 300;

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

    private static CardSetup Placeholder(RewardResourceRef ctx, CardConfig? look, LocalizedKey toast) =>
        CreateUnknownCard(ctx.Rarity, look, toast, PlaceholderAmount, NotSet, FormatType.Cross);

    /// As many as there are of both.
    public static void ConfigureCardViews<M>(IEnumerable<CardSetup> cardSources, CardViewSettings cardSettings,
        IReadOnlyList<M> cardObjects) where M : CardBasic
    {
        foreach (var (card, view) in cardSources.Zip(cardObjects)) view.Setup(card, FindOptions(cardSettings, card.CardType));
    }
}
