/*
 * Gives strings, character arrays and string builders one read-only face. A value is just a source
 * and a mode, and each member switches on the mode to cast the source back. `CreateRef` shares the
 * source, while `Copy` and `Clone` put the characters into an array of their own.
 */
using System.Text;

namespace Core;

/// Reads text wherever it stands, without turning it into a new string. Follows changes of its source; `Clone` keeps what is there now.
public readonly partial struct ReadOnlyString
{
    public enum Mode : byte { Empty, CharArray, String, StringBuilder }

    public static readonly ReadOnlyString Empty = default;

    /// <summary>
    /// Null in a `default` value, so the mode has to be checked before the source is touched.
    /// </summary>
    private readonly object _source;
    private readonly Mode _mode;

    private ReadOnlyString(object source, Mode mode) => (_source, _mode) = (source, mode);

    public static ReadOnlyString CreateRef(string s) => new(s, Mode.String);
    /// <summary>
    /// Later writes to the array show through; use `Copy` if the caller goes on using it.
    /// </summary>
    public static ReadOnlyString CreateRef(char[] source) => new(source, Mode.CharArray);

    /// <summary>
    /// The range allocates a new array, and throws if `sourceLen` exceeds the source.
    /// </summary>
    public static ReadOnlyString Copy(char[] source, int sourceLen) => CreateRef(source[..sourceLen]);
    public static ReadOnlyString Copy(string source) => CreateRef(source.ToCharArray());

    public static ReadOnlyString Copy(StringBuilder labelBuilder)
    {
        var copy = new char[labelBuilder.Length];
        labelBuilder.CopyTo(0, copy, copy.Length);
        return CreateRef(copy);
    }

    public int Count => _mode switch
    {
        Mode.Empty => 0,
        Mode.CharArray => ((char[])_source).Length,
        Mode.String => ((string)_source).Length,
        Mode.StringBuilder => ((StringBuilder)_source).Length,
        _ => throw Unknown(),
    };

    /// <summary>
    /// `Empty` has no characters and no case, so every index throws.
    /// </summary>
    public char this[int index] => _mode switch
    {
        Mode.CharArray => ((char[])_source)[index],
        Mode.String => ((string)_source)[index],
        Mode.StringBuilder => ((StringBuilder)_source)[index],
        _ => throw Unknown(),
    };

    /// <summary>
    /// A string source comes back as the same object; arrays and builders cost a new string per
    /// call.
    /// </summary>
    public string ConvertToString() => _mode switch
    {
        Mode.Empty => "",
        Mode.CharArray => new string((char[])_source),
        Mode.String => (string)_source,
        Mode.StringBuilder => _source.ToString()!,
        _ => throw Unknown(),
    };

    public ReadOnlyString Clone() => _mode switch
    {
        Mode.Empty => Empty,
        Mode.CharArray => Copy((char[])_source, Count),
        Mode.String => Copy((string)_source),
        Mode.StringBuilder => Copy((StringBuilder)_source),
        _ => throw Unknown(),
    };

    public override string ToString() => ConvertToString();

    private ArgumentOutOfRangeException Unknown() => new(nameof(_mode), _mode, null);
}
