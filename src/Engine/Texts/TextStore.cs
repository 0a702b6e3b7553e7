/*
 * Looks up texts by table and key in the selected locale, then in the fallback. The constructor
 * reads the setup and lets its selectors pick a locale; Select changes it later. Tables come in
 * through Preload or at the first lookup, and both keep their handles in _tables, which Table
 * reads from.
 */
using System.Globalization;

namespace Engine;

/// The locales and tables of one host.
internal sealed class TextStore
{
    /// <summary>
    /// One handle for each locale and table, kept when the locale changes, so going back reads
    /// nothing again.
    /// </summary>
    private readonly Dictionary<(string Locale, string Table), AssetHandle<TextTable>> _tables = [];
    private readonly HashSet<(string, string)> _missed = [];
    /// <summary>
    /// Names without a locale, so that Select can load the same tables for the new one.
    /// </summary>
    private readonly HashSet<string> _preloaded = [];

    public TextStore()
    {
        Setup = Assets.Has("texts/languages") ? Assets.LoadNow<TextSetup>("texts/languages").Result ?? new TextSetup() : new TextSetup();
        // Stays null when no selector finds a locale; then only the fallback's texts are used.
        foreach (var selector in Setup.StartLocale)
            if ((Selected = selector.Choose(Setup.Locales)) is not null) break;
    }

    public TextSetup Setup { get; }
    public Locale? Selected { get; private set; }
    public event Action<Locale?>? LocaleChanged;

    public void Select(Locale? locale)
    {
        if (locale == Selected) return;
        // Set before Preload, which loads for the selected locale. Listeners are told last and may
        // ask for texts at once, even while tables still load.
        Selected = locale;
        if (locale is not null && Setup.StartLocale.Exists(selector => selector is RememberedLocale)) Preferences.Set(RememberedLocale.Key, locale.Code);
        if (_preloaded.Count > 0) Preload(_preloaded.ToArray());
        LocaleChanged.Tell(locale);
    }

    public AssetGroup<TextTable> Preload(IEnumerable<string> tables)
    {
        var names = tables.Where(table => Selected is not null && Assets.Has(Address(Selected.Code, table))).ToArray();
        _preloaded.UnionWith(names);
        var group = new AssetGroup<TextTable>(names.Select(table => Address(Selected!.Code, table)));
        // Handles stand in the order of the names. Where a table already has a handle, the new one
        // is released, so that only one is held.
        for (int i = 0; i < names.Length; i++)
            if (!_tables.TryAdd((Selected!.Code, names[i]), group.Handles[i])) group.Handles[i].Release();
        return group;
    }

    public TextFormat? Find(string table, string key) =>
        Table(Selected?.Code, table)?.Find(key) ?? Table(Setup.Fallback, table)?.Find(key);

    public string Get(string table, string key, IReadOnlyList<object?>? arguments)
    {
        // The culture is the selected locale's even when the text itself comes from the fallback.
        if (Find(table, key) is { } format) return format.Fill(Selected?.Culture ?? CultureInfo.InvariantCulture, arguments);
        // Add is true only the first time, so a text asked for again and again warns once.
        if (_missed.Add((table, key))) EngineConsole.Warning($"There is no text \"{key}\" in the table {table}.");
        return key;
    }

    public string? KeyOf(string table, long number) => Table(Selected?.Code, table)?.KeyOf(number) ?? Table(Setup.Fallback, table)?.KeyOf(number);

    /// A table that nobody preloaded is read here and now.
    private TextTable? Table(string? locale, string table)
    {
        if (locale is null) return null;
        // A table still loading from Preload is loaded at once by its address; the extra handle is
        // released, as the stored one stays.
        if (!_tables.TryGetValue((locale, table), out var handle))
        {
            if (!Assets.Has(Address(locale, table))) return null;
            _tables[(locale, table)] = handle = Assets.LoadNow<TextTable>(Address(locale, table));
        }
        else if (!handle.IsDone) Assets.LoadNow<TextTable>(handle.Address).Release();
        return handle.Result;
    }

    private static string Address(string locale, string table) => $"texts/{locale}/{table}.texts";
}
