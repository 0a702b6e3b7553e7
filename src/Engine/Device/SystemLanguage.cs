using System.Globalization;

namespace Engine;

/// The language that the player's device speaks.
public enum SystemLanguage
{
    Unknown, Arabic, Bulgarian, Catalan, Chinese, ChineseSimplified, ChineseTraditional, Croatian, Czech, Danish, Dutch, English, Estonian,
    Finnish, French, German, Greek, Hebrew, Hindi, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Malay,
    Norwegian, Persian, Polish, Portuguese, Romanian, Russian, Serbian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
}

public static class SystemLanguages
{
    private const string Codes = "ar bg ca zh zh-Hans zh-Hant hr cs da nl en et fi fr de el he hi hu is id it ja ko lv lt ms no fa pl pt ro ru sr sk sl es sv th tr uk vi";

    private static readonly string[] ByLanguage = ["", .. Codes.Split(' ')];

    public static SystemLanguage Current => Of(CultureInfo.CurrentUICulture);

    /// The region does not matter, but for the two ways to write Chinese.
    public static SystemLanguage Of(CultureInfo culture)
    {
        for (var at = culture; at.Name.Length > 0; at = at.Parent)
            if (Array.IndexOf(ByLanguage, at.Name is "nb" or "nn" ? "no" : at.Name) is > 0 and var language) return (SystemLanguage)language;
        return SystemLanguage.Unknown;
    }

    /// Such as "de"; empty for an unknown one.
    public static string Code(this SystemLanguage language) => ByLanguage[(int)language];
}
