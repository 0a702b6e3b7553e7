using Proto.Vantor;

namespace Game.Floor;

/// The texts that belong to values: of enumerations, error codes, time spans and requirements.
public static partial class LocalizationGlobals
{
    public const string LOC_GENERAL_TEXTS = LocalizationEntries.LOC_GENERAL_TEXTS;
    public const string LOC_METAGAME_TEXTS = LocalizationEntries.LOC_METAGAME_TEXTS;

    /// Given the amount, what the player owns, and whether that is enough.
    public static readonly LocalizedKey CURRENCY_COST_WITH_AFFORD = new("SystemNonLocalized", "currency_cost_with_afford");

    // For names that are put together or come from data; all others are fields of `LocalizationEntries`
    internal static LocalizedKey General(string entry) => new(LOC_GENERAL_TEXTS, entry);
    internal static LocalizedKey MetaGame(string entry) => new(LOC_METAGAME_TEXTS, entry);

    /// Of records without a title of their own, by their file: `season_passes/stars.json` is called season_pass:stars.
    internal static LocalizedKey NameOf(string kind, AssetHeader header) => MetaGame($"{kind}:{VantorTools.GetAuthoredName(header)}");
}
