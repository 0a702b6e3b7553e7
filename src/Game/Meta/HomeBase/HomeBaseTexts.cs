using Game.Floor;

namespace Game.Meta;

/// What the city says that no general text does.
internal static class HomeBaseTexts
{
    private const long Hour = 3600;

    public static LocalizedKey WishOf(string wisher) => new(LocalizationEntries.LOC_MENU_TEXTS, "menu:home_wish_" + wisher);

    /// How long something takes. What comes out even is said without its empty rest: "2h", not "2h 0m".
    public static string TimeOf(long seconds)
    {
        string text = LocalizationGlobals.ToLocalizedTimeFormat(seconds, out var parts).CopyWithArguments(parts).GetLocalizedString();
        bool isEven = parts.Length == 2 && Convert.ToInt64(parts[1], System.Globalization.CultureInfo.InvariantCulture) == 0;
        return isEven && text.LastIndexOf(" 0", StringComparison.Ordinal) is > 0 and var end ? text[..end] : text;
    }

    /// "every hour", "every 30m".
    public static string Each(long seconds) =>
        (seconds == Hour
            ? LocalizationEntries.MENU_HOME_EACH_HOUR : LocalizationEntries.MENU_HOME_EACH.CopyWithArguments(TimeOf(seconds))).GetLocalizedString();
}
