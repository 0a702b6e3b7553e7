namespace Core;

public static partial class EnumExtensions
{
    public static string ToNumberString(this Enum enVal) => enVal.ToString("D");

    /// Null where no member has the value.
    public static string? ValueName(this Enum enVal) => Enum.GetName(enVal.GetType(), enVal);
}
