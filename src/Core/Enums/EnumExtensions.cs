namespace Core;

public static class EnumExtensions
{
    public static int ToInt(this Enum enVal) => Convert.ToInt32(enVal);
    public static string ToNumberString(this Enum enVal) => enVal.ToString("D");

    /// Null where no member has the value.
    public static string? ValueName(this Enum enVal) => Enum.GetName(enVal.GetType(), enVal);
}
