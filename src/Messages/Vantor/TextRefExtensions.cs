using System.Globalization;

namespace Proto.Vantor;

public static class TextRefExtensions
{
    /// Shared: not to be changed.
    public static readonly TextRef Empty = new();

    public static bool IsEmpty(this TextRef? text) => text is null or { RawText: "", KeyId: 0, TableId: 0 };

    public static string ToString(TextRef text) =>
        text.RawText.Length > 0 ? text.RawText : string.Create(CultureInfo.InvariantCulture, $"{text.KeyId}({text.TableId})");
}
