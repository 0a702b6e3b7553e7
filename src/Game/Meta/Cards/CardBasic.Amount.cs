/*
 * Writes the amount on a card. SetAmount picks a format type and a localized key: what the options
 * ask for beats the card's own, and a key beats a format type. Setup calls it after the options
 * are applied, and the text it leaves in the label later steers how the picture is placed.
 */
using Game.Floor;
using Game.Ui;
using static Game.Client.CardSetup;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

public partial class CardBasic
{
    private void SetAmount()
    {
        if (_cardAmountText is not { } label) return;
        if (_cardArrangementCounterRoot is not null) _cardArrangementCounterRoot.Object.ActiveSelf = _showAmount;
        int amount = _cardSetup.Amount;
        // An empty text is what UpdateCardSpriteSize and CenterImage take as having no number.
        if (!_showAmount || amount is -1 or NotSet)
        {
            label.SetLocalizationReference(EMPTY);
            return;
        }

        var format = _amountFormatType == FormatType.Unspecified ? _cardSetup.AmountFormatType : _amountFormatType;
        var key = _amountFormatKey ?? _cardSetup.AmountFormat;
        // Either duration type counts, but just without a key: a given key formats the bare number
        // instead.
        if (key is null && format is FormatType.TimeDuration2 or FormatType.TimeDuration3)
        {
            var time = format == FormatType.TimeDuration2
                ? LocalizationGlobals.ToLocalizedTimeFormat(amount, out var parts) : LocalizationGlobals.ToLocalizedTimeFormat3(amount, out parts);
            label.SetLocalizationReference(time, parts);
            return;
        }
        // An amount of 5 with a range maximum of 10 gives "5-10"; an equal or unset maximum gives
        // "5".
        string number = _cardSetup.AmountRangeMax == NotSet || _cardSetup.AmountRangeMax == amount
            ? $"{amount}" : $"{amount}-{_cardSetup.AmountRangeMax}";
        // The last argument says whether the owned cards cover the amount, which for a range is
        // its lower end.
        label.SetLocalizationReference(key ?? KeyOf(format), number, ShortScaleFormatting.IntToShortScaleFormattedString(_cardSetup.CardsOwned, "0.#", 1),
            _cardSetup.CardsOwned >= amount);
    }

    /// <summary>
    /// Types without a line of their own, Unspecified included, come out plain.
    /// </summary>
    private static LocalizedKey KeyOf(FormatType format) => format switch
    {
        FormatType.Plus => UI_STATS_FORMAT_PLUS,
        FormatType.Cross => UI_FORMAT_CROSS,
        FormatType.SmallCross => UI_FORMAT_SMALL_CROSS,
        FormatType.Seconds => UI_STATS_FORMAT_SEC,
        FormatType.Pct => UI_STATS_FORMAT_PCT,
        FormatType.Pp => UI_STATS_FORMAT_PP,
        FormatType.PlusPp => UI_STATS_FORMAT_PLUS_PP,
        FormatType.PlusPct => UI_STATS_FORMAT_PLUS_PCT,
        FormatType.PlusSec => UI_STATS_FORMAT_PLUS_SEC,
        FormatType.PlainWithAfford => LocalizationGlobals.CURRENCY_COST_WITH_AFFORD,
        _ => UI_FORMAT_PLAIN,
    };
}
