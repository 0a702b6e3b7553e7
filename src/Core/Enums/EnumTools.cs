using System.Text;

namespace Core;

/// Members of an enumeration, in ascending order of their values. For set-up and authored data, not for every frame.
public static partial class EnumTools
{
    public static T[] GetValues<T>() where T : struct, Enum => Enum.GetValues<T>();

    /// By name, whatever its case; `def` for anything else, numbers included.
    public static T Parse<T>(string? input, T def) where T : struct, Enum
    {
        if (string.IsNullOrEmpty(input)) return def;
        int at = Array.FindIndex(Enum.GetNames<T>(), name => name.Equals(input, StringComparison.OrdinalIgnoreCase));
        return at < 0 ? def : GetValues<T>()[at];
    }

    /// FirstSecond becomes First_Second, as in text keys.
    public static string GetOriginalEnumName<T>(T value) where T : struct, Enum => SplitWords(value.ToString(), '_');

    public static int CycleOne(int currentIndex, Type enumType) => currentIndex + 1 < Enum.GetNames(enumType).Length ? currentIndex + 1 : 0;

    /// The next member, for members numbered 0, 1, 2 and so on.
    public static TEnum CycleOne<TEnum>(TEnum enumValue) where TEnum : struct, Enum =>
        GetValues<TEnum>()[CycleOne(enumValue.ToInt(), typeof(TEnum))];

    private static string SplitWords(string name, char separator)
    {
        var sb = new StringBuilder(name.Length + 8);
        for (int i = 0; i < name.Length; i++)
        {
            if (i > 0 && char.IsUpper(name[i])) sb.Append(separator);
            sb.Append(name[i]);
        }
        return sb.ToString();
    }
}
