/*
 * Converts a written text into a value of a requested type, reading numbers with the invariant
 * culture so that files mean the same on every machine. Parse picks the conversion by type:
 * strings and enums first, then the known structs and primitives, and at last classes with a
 * conversion operator. The helpers return null for text that does not fit, and Parse or ParseEnum
 * then says in `expected` what would have.
 */
using System.Globalization;
using System.Reflection;

namespace Engine;

/// Turns a written word into a value.
internal static class TextValues
{
    /// None, with what was expected, when the text is no `type`.
    public static object? Parse(Type type, string text, out string expected)
    {
        expected = "";
        // A boxed int? is a boxed int, so the value made for the inner type serves both.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type.IsEnum) return ParseEnum(type, text, out expected);

        // The order matters for bool: it is primitive too, and Number would also accept `True`,
        // while only the lower-case words are meant to pass.
        object? value = type switch
        {
            _ when type == typeof(bool) => text switch { "true" => true, "false" => false, _ => null },
            _ when type == typeof(Color) => ParseColor(text),
            _ when type == typeof(Color32) => ParseColor(text) is { } color ? (Color32)color : null,
            _ when type == typeof(Vector2) => Numbers(text, 2) is { } n ? new Vector2(n[0], n[1]) : null,
            _ when type == typeof(Vector3) => Numbers(text, 3) is { } n ? new Vector3(n[0], n[1], n[2]) : null,
            _ when type == typeof(Vector4) => Numbers(text, 4) is { } n ? new Vector4(n[0], n[1], n[2], n[3]) : null,
            _ when type == typeof(Vector2Int) => Whole(text, 2) is { } n ? new Vector2Int(n[0], n[1]) : null,
            _ when type == typeof(Vector3Int) => Whole(text, 3) is { } n ? new Vector3Int(n[0], n[1], n[2]) : null,
            _ when type == typeof(Quaternion) => Numbers(text, 3) is { } n ? Quaternion.Euler(n[0], n[1], n[2]) : null,
            _ when type == typeof(Rect) => Numbers(text, 4) is { } n ? new Rect(n[0], n[1], n[2], n[3]) : null,
            _ when type == typeof(RectInt) => Whole(text, 4) is { } n ? new RectInt(n[0], n[1], n[2], n[3]) : null,
            _ when type.IsPrimitive => Number(type, text),
            _ => FromNumber(type, text) ?? TextConversion(type)?.Invoke(null, [text]),
        };
        if (value is null) expected = Expected(type);
        return value;
    }

    private static string Expected(Type type) => type switch
    {
        _ when type == typeof(bool) => "true or false",
        _ when type == typeof(Color) || type == typeof(Color32) => "a colour such as #FF8800 or White",
        _ when type == typeof(Vector2) => "two numbers, as in 0.5 1",
        _ when type == typeof(Vector3) => "three numbers, as in 0 1.5 0",
        _ when type == typeof(Quaternion) => "three angles in degrees, as in 0 90 0",
        _ when type == typeof(Vector4) || type == typeof(Rect) => "four numbers",
        _ when type == typeof(Vector2Int) => "two whole numbers",
        _ when type == typeof(Vector3Int) => "three whole numbers",
        _ when type == typeof(RectInt) => "four whole numbers",
        _ when type == typeof(float) || type == typeof(double) => "a number",
        _ when type.IsPrimitive => "a whole number" + (IsUnsigned(type) ? " from 0 on" : ""),
        _ => $"a {type.Name}, written as {{ Field = value }}",
    };

    private static bool IsUnsigned(Type type) => type == typeof(byte) || type == typeof(ushort) || type == typeof(uint) || type == typeof(ulong);

    /// <summary>
    /// Joins names split by `|` into one value: names worth 1 and 4 give 5. A single unknown name
    /// fails the whole text.
    /// </summary>
    private static object? ParseEnum(Type type, string text, out string expected)
    {
        expected = "";
        long bits = 0;
        foreach (var name in text.Split('|', StringSplitOptions.TrimEntries))
        {
            // Enum.TryParse also accepts digits, which the letter test refuses. It fails on an
            // empty name, so the letter test never indexes into one.
            if (!Enum.TryParse(type, name, ignoreCase: false, out var value) || !char.IsLetter(name, 0))
            {
                var names = Enum.GetNames(type);
                // Up to eight names are listed in full; a larger enum gets only the nearest
                // spelling.
                expected = names.Length <= 8
                    ? "one of " + string.Join(", ", names) : $"a {type.Name}" + Spelling.DidYouMean(Spelling.Nearest(name, names)).TrimEnd('.');
                return null;
            }
            bits |= Convert.ToInt64(value, CultureInfo.InvariantCulture);
        }
        return Enum.ToObject(type, bits);
    }

    /// <summary>
    /// Text with `#` is left to Color.TryParse. Other text must name a public static property of
    /// Color in its exact case; the IsStatic test matters because GetValue is called without an
    /// object.
    /// </summary>
    private static Color? ParseColor(string text) =>
        text.StartsWith('#') ? Color.TryParse(text, out var color) ? color : null
        : typeof(Color).GetProperty(text, typeof(Color)) is { GetMethod.IsStatic: true } named ? (Color)named.GetValue(null)! : null;

    /// Classes that stand for one number most of the time convert from it.
    private static object? FromNumber(Type type, string text) =>
        type.GetMethod("op_Implicit", [typeof(float)]) is { } convert && convert.ReturnType == type && Number(typeof(float), text) is { } number
            ? convert.Invoke(null, [number]) : null;

    /// Classes that stand for one text that never changes convert from it.
    public static MethodInfo? TextConversion(Type type) => type.IsClass ? type.GetMethod("op_Explicit", [typeof(string)]) : null;

    /// <summary>
    /// Null when the text does not fit: `1.5` for an int is a format error, `300` for a byte
    /// overflows, and a primitive that strings do not convert to, such as nint, raises
    /// InvalidCastException. A char takes exactly one character.
    /// </summary>
    private static object? Number(Type type, string text)
    {
        if (type == typeof(char)) return text.Length == 1 ? text[0] : null;
        try { return ((IConvertible)text).ToType(type, CultureInfo.InvariantCulture); }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException) { return null; }
    }

    /// <summary>
    /// Words are separated by blanks, and extra blanks do not count. There must be exactly `count`
    /// of them: `0 1.5 0` gives three numbers, but is null when two are wanted.
    /// </summary>
    private static float[]? Numbers(string text, int count)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        if (words.Length != count) return null;
        for (int i = 0; i < count; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    /// <summary>
    /// Reads through float and then demands whole values, so `2.0` passes as 2 and `2.5` gives
    /// null.
    /// </summary>
    private static int[]? Whole(string text, int count) =>
        Numbers(text, count) is { } numbers && Array.TrueForAll(numbers, number => number == MathF.Round(number))
            ? Array.ConvertAll(numbers, number => (int)number) : null;
}
