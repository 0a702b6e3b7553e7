/*
 * Opens the language choice and names a locale, with its first letter capitalized by that
 * language's own rules.
 */
using Game.Floor;

namespace Game.Meta;

public sealed partial class SettingsModal
{
    private static void ChooseLanguage() => SelectLanguageModal.Open().Setup(null);

    internal static string NameOf(Locale? locale)
    {
        if (locale?.DisplayName() is not { Length: > 0 } name) return "";
        return char.ToUpper(name[0], locale.Culture ?? System.Globalization.CultureInfo.InvariantCulture) + name[1..];
    }
}
