namespace Proto.Extensions;

public static class PrizeExtension
{
    /// Shared: not to be changed.
    public static readonly Prize EmptyPrize = new();

    /// Tests what prizes of storages, stars and costs can hold; spell cards, keys, tokens and boosts don't count.
    public static bool IsEmpty(this Prize? prize) =>
        prize is null
        || prize.HeroCards.Count == 0
        && prize.HeroSkins.Count == 0
        && prize.PlayerIconsV2.Count == 0
        && prize.PlayerIconFramesV2.Count == 0
        && prize.ChestPrizes.Count == 0
        && prize.HeroUnlocks.Count == 0
        && prize.GameCurrencyCaps.Count == 0
        && prize.GameCurrencyModifiers.Count == 0
        && prize.SeasonPassIds.Count == 0
        && prize.GameCurrencies.Find(static stack => stack.Count >= 1) is null;

    public static bool HasCurrencyType(this Prize? prize, ulong currencyEnumId) =>
        prize is not null && prize.GameCurrencies.Any(stack => stack.CurrencyEnumId == currencyEnumId && stack.Count >= 1);
}
