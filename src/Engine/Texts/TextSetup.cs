namespace Engine;

/// content/texts/languages.setup: which languages and tables there are.
[Authored]
public sealed class TextSetup
{
    public string DefaultTable = "";

    /// The locale whose texts stand in for missing translations.
    public string Fallback = "en";
    public List<LocaleSelector> StartLocale = [new FixedLocale()];
    public List<Locale> Locales = [new Locale { Code = "en" }];
    public List<TextTableSetup> Tables = [];
}

[Authored]
public sealed class TextTableSetup
{
    public string Name = "";
    public List<TextMetadata> Metadata = [];

    public T? Get<T>() where T : class => Metadata.OfType<T>().FirstOrDefault();
}
