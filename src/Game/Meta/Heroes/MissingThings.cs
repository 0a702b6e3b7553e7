using Game.Floor;
using Game.Ui;
using Proto.GameCurrency;

namespace Game.Meta;

/// Says what a step of a hero or a spell still takes, instead of doing nothing.
internal static class MissingThings
{
    public const string HeroCards = "token-hero", SpellCards = "token-spell";

    /// False when nothing is missing.
    public static bool Tell(GameCurrencyPrice? price, int cards = 0, string cardIcon = HeroCards)
    {
        var missing = new List<string>();
        foreach (var item in price?.Items ?? [])
            if (Rozaru.Currency.Get() is { } currencies && currencies.GetMissingAmount(item.CurrencyEnumId, item.Amount) is > 0 and var lack)
                missing.Add($"{currencies.GetGameCurrencyDef(item.CurrencyEnumId)?.TextIconAddress} {lack}");
        if (cards > 0) missing.Add($"<sprite name=\"{cardIcon}\"> {cards}");
        return Tell(missing);
    }

    public static bool Tell(IReadOnlyCollection<string> missing)
    {
        if (missing.Count == 0) return false;
        TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MENU_HERO_MISSING, string.Join("  ", missing));
        return true;
    }

    public static GameCurrencyPrice Gold(int amount) =>
        new() { Items = { new GameCurrencyPriceItem { CurrencyEnumId = Economy.Currencies.Gold, Amount = amount } } };
}
