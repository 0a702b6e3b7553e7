namespace Game.Ui;

/// How the counter of each currency looks.
[Authored]
public sealed class TopBarCurrenciesConfig
{
    [Authored]
    public sealed class Currency
    {
        public CurrencyEnumRef CurrencyId { get; set; } = new();
        public CurrencyConfig Config { get; set; } = new();
    }

    private readonly Dictionary<CurrencyEnum, Currency> _entryMapByCurrencyType = [];

    /// The first entry of a currency counts.
    public List<Currency> _serializeEntries
    {
        get;
        set
        {
            field = value;
            _entryMapByCurrencyType.Clear();
            foreach (var entry in value)
                if (!_entryMapByCurrencyType.TryAdd((CurrencyEnum)entry.CurrencyId, entry))
                    EngineConsole.Warning($"TopBar already have currency config for '{entry.CurrencyId}', will use first one");
        }
    } = [];

    public CurrencyConfig? GetCurrencyConfig(CurrencyEnum currency) => _entryMapByCurrencyType.GetValueOrDefault(currency)?.Config;
    public CurrencyConfig? GetCurrencyConfig(CurrencyEnumRef currency) => GetCurrencyConfig((CurrencyEnum)currency);
}
