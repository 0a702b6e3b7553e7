namespace Core;

public static partial class EnumTools
{
    public static T FromInt<T>(int value, T def) where T : struct, Enum
    {
        foreach (var member in GetValues<T>())
            if (Convert.ToDecimal(member) == value) return member;      // holds the numbers of every enumeration
        return def;
    }

    /// FirstSecond becomes First Second.
    public static string PascalCaseToFormattedText<T>(T value) where T : struct, Enum => SplitWords(value.ToString(), ' ');

    /// Every member whose bits are all set, also 0 and those of several bits.
    public static IEnumerable<TEnum> DeconstructMask<TEnum>(TEnum mask) where TEnum : struct, Enum
    {
        foreach (var member in GetValues<TEnum>())
            if (mask.HasFlag(member)) yield return member;
    }

    /// A boxed member or its number; the default for a number that no member has.
    public static T Cast<T>(object value) where T : struct, Enum =>
        Enum.IsDefined(typeof(T), value) ? (T)Enum.ToObject(typeof(T), value) : default;
}

public static partial class EnumExtensions
{
    public static string ToNumberString(this Enum enVal) => enVal.ToString("D");

    /// Null where no member has the value.
    public static string? ValueName(this Enum enVal) => Enum.GetName(enVal.GetType(), enVal);
}
