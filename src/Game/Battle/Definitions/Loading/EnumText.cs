namespace Game.Battle;

/// Members of an enumeration in authored files: by name, whatever its case; flags with commas between them.
internal static class EnumText
{
    public static bool TryParse(Type type, string text, out object? value)
    {
        value = null;
        // Numbers would parse too, and hide what is meant.
        return text.Length > 0 && !char.IsDigit(text[0]) && text[0] is not ('-' or '+') && Enum.TryParse(type, text, ignoreCase: true, out value);
    }

    public static string Expected(Type type, string text) =>
        $"is no {type.Name}" + Spelling.DidYouMean(Spelling.Nearest(text, Enum.GetNames(type)));
}
