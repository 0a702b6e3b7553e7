using System.Globalization;

namespace Game.Assets;

/// Whether players may get this language without asking for it.
public sealed class CustomLocaleMetadata : TextMetadata
{
    public bool IsReadyToPublish;
}

/// Starts in the device's language, where the game has it ready.
public class CustomSystemLocaleSelector : LocaleSelector
{
    public override Locale? Choose(IReadOnlyList<Locale> locales) => GetStartupLocale(locales);

    public virtual Locale? GetStartupLocale(IReadOnlyList<Locale> availableLocales)
    {
        var language = GetApplicationSystemLanguage();
        string name = language is null ? "Unknown" : language.EnglishName.Split(" (")[0];
        EngineConsole.Info($"[Localization] Detected system language : {name}");
        if (language is null) return null;

        string code = language.TwoLetterISOLanguageName switch { "zh" => "zh-TW", "pt" => "pt-BR", var other => other };
        var locale = availableLocales.FirstOrDefault(candidate => candidate.Code == code);
        EngineConsole.Info($"[Localization] Selected game language : {locale}");
        return locale?.Get<CustomLocaleMetadata>() is { IsReadyToPublish: true } ? locale : null;
    }

    public virtual CultureInfo GetSystemCulture() => CultureInfo.CurrentUICulture;

    /// None when the device does not tell.
    public virtual CultureInfo? GetApplicationSystemLanguage() => CultureInfo.InstalledUICulture is { Name.Length: > 0 } culture ? culture : null;
}

public static class LocaleExtension
{
    /// The language's name in itself.
    public static string DisplayName(this Locale locale) => locale.Culture?.NativeName ?? locale.ToString();
}
