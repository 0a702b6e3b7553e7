/*
 * Converts an enum member to its number as an int.
 */
namespace Core;

public static partial class EnumExtensions
{
    /// <summary>
    /// A number outside the range of int throws an OverflowException.
    /// </summary>
    public static int ToInt(this Enum enVal) => Convert.ToInt32(enVal);
}
