using System.Globalization;

namespace Engine;

/// The game's texts in the selected language.
public static class Texts
{
    public static IReadOnlyList<Locale> Locales => Store.Setup.Locales;

    /// None only when no start rule finds one.
    public static Locale? Selected { get => Store.Selected; set => Store.Select(value); }

    /// Of the selected locale; for number formats, sorting and upper case.
    public static CultureInfo Culture => Store.Selected?.Culture ?? CultureInfo.InvariantCulture;

    /// Told after the selected locale has changed.
    public static event Action<Locale?> LocaleChanged { add => Store.LocaleChanged += value; remove => Store.LocaleChanged -= value; }

    /// The table that texts come from when none is named.
    public static string DefaultTable => Store.Setup.DefaultTable;
    public static IReadOnlyList<TextTableSetup> Tables => Store.Setup.Tables;

    /// The table whose metadata gives it this number.
    public static string? TableName(int number) =>
        Store.Setup.Tables.Find(table => table.Metadata.Exists(metadata => metadata.TableNumber == number))?.Name;

    /// Loads tables in the background, here and after every change of the locale, so that their texts come without a wait.
    public static AssetGroup<TextTable> Preload(IEnumerable<string> tables) => Store.Preload(tables);

    public static bool Has(string table, string key) => Store.Find(table, key) is not null;

    /// A text that is missing in this language comes from the fallback language; one that is missing there too shows its key.
    public static string Get(string table, string key, params IReadOnlyList<object?>? arguments) => Store.Get(table, key, arguments);

    /// By the number of an entry.
    public static string Get(string table, long number, params IReadOnlyList<object?>? arguments) =>
        Store.Get(table, Store.KeyOf(table, number) ?? number.ToString(CultureInfo.InvariantCulture), arguments);

    private static TextStore Store => Host.Current.Part<TextStore>();
}
