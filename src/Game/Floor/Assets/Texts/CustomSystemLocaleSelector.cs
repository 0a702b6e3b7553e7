/*
 * Picks the startup locale by turning the device's language into a locale code and looking for
 * that code among the available locales. Null means no choice, be it for an unknown language, a
 * code without a locale or a locale that is not ready.
 */
namespace Game.Floor;

/// Whether players may get this language without asking for it.
public sealed class CustomLocaleMetadata : TextMetadata
{
    public bool IsReadyToPublish;
}

/// Starts in the device's language, where the game has it ready.
public partial class CustomSystemLocaleSelector : LocaleSelector
{
    public override Locale? Choose(IReadOnlyList<Locale> locales) => GetStartupLocale(locales);

    public virtual Locale? GetStartupLocale(IReadOnlyList<Locale> availableLocales)
    {
        var language = GetApplicationSystemLanguage();
        EngineConsole.Info($"[Localization] Detected system language : {language}");
        if (language == SystemLanguage.Unknown) return null;

        // These languages need a fixed regional code: simplified Chinese also leads to "zh-TW",
        // and Portuguese to "pt-BR".
        string code = language switch
        {
            SystemLanguage.Chinese or SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional => "zh-TW",
            SystemLanguage.Portuguese => "pt-BR",
            _ => language.Code(),
        };
        var locale = availableLocales.FirstOrDefault(candidate => candidate.Code == code);
        EngineConsole.Info($"[Localization] Selected game language : {locale}");
        // A locale without the metadata counts as not ready, so the one just logged may still be
        // turned down.
        return locale?.Get<CustomLocaleMetadata>() is { IsReadyToPublish: true } ? locale : null;
    }

    public virtual SystemLanguage GetApplicationSystemLanguage() => SystemLanguages.Current;
}

public static class LocaleExtension
{
    /// The language's name in itself.
    public static string DisplayName(this Locale locale) => locale.Culture?.NativeName ?? locale.ToString();
}
