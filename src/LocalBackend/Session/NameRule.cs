using System.Globalization;
using System.Text;

namespace LocalBackend;

/// Names reach lines with markup, and others have to see them: letters, digits, blanks and a few signs, in any script.
internal static class NameRule
{
    private const string Signs = " -'._", Unseen = "\u115F\u1160\u2800\u3164\uFFA0";      // no font draws them

    public static bool Fits(string name, int least, int most) =>
        name.Length >= least && name.Length <= most && name.Trim() == name && name.EnumerateRunes().All(IsAllowed) && name.EnumerateRunes().Any(IsSeen);

    /// What people write freely may hold anything, but not only what nobody can see.
    public static bool HasVisibleSign(string text) => text.EnumerateRunes().Any(static sign =>
        !Rune.IsWhiteSpace(sign) && !(sign.IsBmp && Unseen.Contains((char)sign.Value)) && Rune.GetUnicodeCategory(sign) is not
            (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.OtherNotAssigned));

    private static bool IsAllowed(Rune sign) =>
        IsSeen(sign) || sign.IsAscii && Signs.Contains((char)sign.Value)
            || Rune.GetUnicodeCategory(sign) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark
            || !sign.IsBmp && Rune.GetUnicodeCategory(sign) == UnicodeCategory.ModifierSymbol;

    /// Pictures count, too.
    private static bool IsSeen(Rune sign) =>
        Rune.IsLetterOrDigit(sign) && !(sign.IsBmp && Unseen.Contains((char)sign.Value))
            || !sign.IsBmp && Rune.GetUnicodeCategory(sign) == UnicodeCategory.OtherSymbol;
}
