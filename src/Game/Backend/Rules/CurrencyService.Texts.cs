using System.Globalization;
using System.Text;
using Proto;
using Proto.GameCurrency;

namespace Game.Backend;

/// Costs and prizes as lines for labels.
public sealed partial class CurrencyService
{
    public const string CANT_AFFORD_COLOR = "#FF9797";

    public string GameCurrencyCostString(Prize? price, bool showAvailability, bool showBalance) =>
        Line(price?.GameCurrencies.Select(stack => ((CurrencyEnum)stack.CurrencyEnumId, stack.Count)), showAvailability, showBalance);

    public string GameCurrencyCostString(GameCurrencyPrice? price, bool showAvailability, bool showBalance) =>
        Line(price?.Items.Select(item => ((CurrencyEnum)item.CurrencyEnumId, item.Amount)), showAvailability, showBalance);

    private string Line(IEnumerable<(CurrencyEnum Currency, int Amount)>? costs, bool showAvailability, bool showBalance)
    {
        var line = new StringBuilder();
        foreach (var (currency, amount) in costs ?? [])
        {
            string text = $"{amount}";
            if (showAvailability && !CanAfford(currency, amount)) text = TextTools.Color(text, CANT_AFFORD_COLOR);
            if (showBalance) text += "/" + GetGameCurrencyBalance(currency);
            Group(line, Icon(currency) + " " + text);
        }
        return line.ToString();
    }

    public string GameCurrencyPrizeString(Prize? prize)
    {
        if (prize is null) return "";
        var line = new StringBuilder("+ ");
        foreach (var stack in prize.GameCurrencies) Group(line, Icon(stack.CurrencyEnumId) + " " + stack.Count);
        return line.ToString();
    }

    public string GameCurrencyCostStringFormat(Prize? price, bool showAvailability, string format)
    {
        var line = new StringBuilder();
        foreach (var stack in price?.GameCurrencies ?? [])
            Group(line, GetGameCurrencyStringFormat(stack.CurrencyEnumId, stack.Count, showAvailability, format));
        return line.ToString();
    }

    /// {0} the icon, {1} the amount that is asked for, {2} what the player has.
    public string GetGameCurrencyStringFormat(CurrencyEnum currency, int requiredAmount, bool showAvailability, string format)
    {
        string required = $"{requiredAmount}", owned = $"{Find(currency)?.Count ?? 0}";
        if (showAvailability && !CanAfford(currency, requiredAmount))
            if (format.Contains("{2}")) owned = TextTools.Color(owned, CANT_AFFORD_COLOR);
            else required = TextTools.Color(required, CANT_AFFORD_COLOR);
        return string.Format(CultureInfo.InvariantCulture, format, Icon(currency), required, owned);
    }

    private static void Group(StringBuilder line, string text) => line.Append("<nobr>").Append(text).Append("</nobr>  ");
    private string Icon(CurrencyEnum currency) => GetGameCurrencyDef(currency)?.TextIconAddress ?? "";
}
