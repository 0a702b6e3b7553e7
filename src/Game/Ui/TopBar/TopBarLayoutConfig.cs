/*
 * Describes the top bar as lines of entries, which TopBarService turns into objects.
 */
using Game.Floor;

namespace Game.Ui;

/// What the top bar shows, line by line.
[Authored]
public sealed class TopBarLayoutConfig
{
    /// <summary>
    /// GameCurrency comes first and so is the default of a new entry, which OnTheRight relies on.
    /// </summary>
    public enum EEntryType { GameCurrency, FlexibleSpace, Template }

    [Authored]
    public sealed class Line
    {
        /// From left to right.
        public List<LayoutEntry> Rows { get; set; } = [];
    }

    [Authored]
    public sealed class LayoutEntry
    {
        public EEntryType EntryType { get; set; }
        public CurrencyEnumRef CurrencyId { get; set; } = new();
        public Template? Template { get; set; }

        /// Shows the same thing.
        public bool Equals(LayoutEntry? other) => other is not null && other.EntryType == EntryType && EntryType switch
        {
            EEntryType.GameCurrency => CurrencyId.CurrentValue == other.CurrencyId.CurrentValue,
            EEntryType.FlexibleSpace => true,
            EEntryType.Template => Template == other.Template,
            _ => throw new ArgumentOutOfRangeException(nameof(other), EntryType, "No kind of entry."),
        };
    }

    public List<Line> LayoutConfig { get; set; } = [];

    /// For pages that have a way back on the left.
    public static TopBarLayoutConfig OnTheRight(params CurrencyEnum[] currencies) => new()
    {
        LayoutConfig = [new() { Rows = [new() { EntryType = EEntryType.FlexibleSpace },
            .. currencies.Select(currency => new LayoutEntry { CurrencyId = new() { currentValue = currency } })] }],
    };

    /// <summary>
    /// Compares by content, so an entry is also found in a layout that was built separately. Only
    /// the field that belongs to the entry's kind counts: two flexible spaces are equal whatever
    /// their currencies. Two currencies given to OnTheRight make one line of three entries, the
    /// space first.
    /// </summary>
    public bool HasLayoutEntry(LayoutEntry entry) => LayoutConfig.Exists(line => line.Rows.Exists(row => row.Equals(entry)));
}
