/*
 * Finds the look of a currency through a map that is rebuilt whenever the list of entries is
 * assigned.
 */
using Game.Floor;

namespace Game.Ui;

/// How each currency looks somewhere. The first entry of a currency counts.
[Authored]
public abstract partial class CurrencyLooks<TConfig>(string owner) where TConfig : class
{
    [Authored]
    public sealed class Currency
    {
        public CurrencyEnumRef CurrencyId = new();
        public TConfig? Config;
    }

    private readonly Dictionary<CurrencyEnum, Currency> _entryMapByCurrencyType = [];

    public List<Currency> _serializeEntries
    {
        get;
        set
        {
            // Only assigning the list fills the map; entries added to the list afterwards are not
            // found.
            field = value;
            _entryMapByCurrencyType.Clear();
            foreach (var entry in value)
                if (!_entryMapByCurrencyType.TryAdd((CurrencyEnum)entry.CurrencyId, entry))
                    EngineConsole.Warning($"{owner} already have currency config for '{entry.CurrencyId}', will use first one");
        }
    } = [];

    /// <summary>
    /// Null both for a currency without an entry and for an entry without a config.
    /// </summary>
    public TConfig? GetCurrencyConfig(CurrencyEnum currency) => _entryMapByCurrencyType.GetValueOrDefault(currency)?.Config;
}
