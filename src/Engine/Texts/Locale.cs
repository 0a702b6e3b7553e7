using System.Globalization;

namespace Engine;

/// A language, perhaps of one region, that the game's texts exist in.
[Authored]
public sealed class Locale
{
    private readonly Lazy<CultureInfo?> _culture;

    public Locale() => _culture = new(() =>
    {
        try { return CultureInfo.GetCultureInfo(Code, predefinedOnly: true); }
        catch (CultureNotFoundException) { return null; }
    });

    /// Such as "en" or "pt-BR"; also its folder below content/texts.
    public string Code { get; set; } = "";
    public List<TextMetadata> Metadata { get; set; } = [];

    /// None for a code that no culture has.
    public CultureInfo? Culture => _culture.Value;

    public T? Get<T>() where T : class => Metadata.OfType<T>().FirstOrDefault();

    public override string ToString() => Culture is { } culture ? $"{culture.EnglishName} ({Code})" : Code;
}

/// What the game notes on a locale or on a table. Derive a class and write it into content/texts/languages.setup.
[Authored]
public abstract class TextMetadata
{
    /// A number that names the table it stands on.
    public virtual int? TableNumber => null;
}

/// Picks the locale to start with. The first of the list in languages.setup that finds one decides.
[Authored]
public abstract class LocaleSelector
{
    public abstract Locale? Choose(IReadOnlyList<Locale> locales);
}

/// Always the same one: the last resort of the list.
public sealed class FixedLocale : LocaleSelector
{
    public string Code = "en";
    public override Locale? Choose(IReadOnlyList<Locale> locales) => locales.FirstOrDefault(locale => locale.Code == Code);
}

/// The one that the player chose last.
public sealed class RememberedLocale : LocaleSelector
{
    internal const string Key = "selected-locale";
    public override Locale? Choose(IReadOnlyList<Locale> locales) => locales.FirstOrDefault(locale => locale.Code == Preferences.Get(Key));
}
