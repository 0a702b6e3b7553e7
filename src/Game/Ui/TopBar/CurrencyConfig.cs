namespace Game.Ui;

/// How the counter of a currency looks. {0} is the amount, {1} the cap.
[Authored]
public sealed class CurrencyConfig
{
    /// Has a `UIGameCurrency`; none for the usual one.
    public Template? Template { get; set; }
    public string AmountTextFromat { get; set; } = "{0}";
    public string ZeroAmountTextFromat { get; set; } = "";
    public string AmountOverCapTextFromat { get; set; } = "";
}
