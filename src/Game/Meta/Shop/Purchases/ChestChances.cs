using Game.Floor;
using Proto;
using static Proto.Chest.Types;

namespace Game.Meta;

/// What a chest leaves to luck, with its chances in per cent. What lies in it for sure has a card.
internal static class ChestChances
{
    public static IEnumerable<(LocalizedKey What, int Percent)> Of(ChestContents contents)
    {
        (ContentGroup? Group, LocalizedKey Name)[] heroes =
            [(contents.CommonHeroes, LocalizationGlobals.GetHeroCardToast(Rarity.Common)),
                (contents.RareHeroes, LocalizationGlobals.GetHeroCardToast(Rarity.Rare)),
                (contents.EpicHeroes, LocalizationGlobals.GetHeroCardToast(Rarity.Epic))];
        (ContentGroup? Group, LocalizedKey Name)[] spells =
            [(contents.CommonSpells, LocalizationGlobals.GetSpellCardToast(Rarity.Common)),
                (contents.RareSpells, LocalizationGlobals.GetSpellCardToast(Rarity.Rare)),
                (contents.EpicSpells, LocalizationGlobals.GetSpellCardToast(Rarity.Epic))];
        foreach (var (group, name) in heroes.Concat(spells))
            if (group is { MinCards: 0, MaxCards: > 0 }) yield return (name, ChanceOfAny(0, group.MaxCards));
        foreach (var currency in contents.GameCurrency)
            if (currency is { CountMin: 0, CountMax: > 0 } && Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)currency.CurrencyEnumId) is { } known)
                yield return (LocalizedKey.FromTextRef(known.DisplayedNameV2), ChanceOfAny(0, currency.CountMax));
        foreach (var stack in contents.ElementalReward?.Stacks ?? [])
            if (stack is { MinTokens: 0, MaxTokens: > 0 }) yield return (LocalizationGlobals.GetLocalizedKey(stack.TokenType), ChanceOfAny(0, stack.MaxTokens));
    }

    /// Every number from the least to the most is as likely as the others.
    private static int ChanceOfAny(int min, int max) => (int)MathF.Round(100f * max / (max - min + 1));
}
