namespace Game.Meta;

public sealed partial class SettingsModal
{
    /// Labels keep the language that they were made in, so the game begins anew.
    private void ChooseNextLanguage()
    {
        var locales = Engine.Texts.Locales;
        if (locales.Count < 2) return;
        int next = (locales.ToList().IndexOf(Engine.Texts.Selected!) + 1) % locales.Count;
        Engine.Texts.Selected = locales[next];
        _languageText.SetNonLocalizedText(NameOf(locales[next]));
        _hasNewLanguage = true;
    }

    private static string NameOf(Locale? locale)
    {
        if (locale?.Culture is not { } culture) return locale?.Code ?? "";
        string name = culture.NativeName;
        return char.ToUpper(name[0], culture) + name[1..];
    }

    private void RestartInNewLanguage()
    {
        if (_hasNewLanguage) Init.RestartGame("language changed", true);
    }
}
