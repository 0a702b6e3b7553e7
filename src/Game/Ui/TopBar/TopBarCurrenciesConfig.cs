namespace Game.Ui;

/// How the counter of each currency looks.
[Authored]
public sealed class TopBarCurrenciesConfig() : CurrencyLooks<CurrencyConfig>("TopBar");
