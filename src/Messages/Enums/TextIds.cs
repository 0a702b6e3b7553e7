using System.Globalization;
using System.Reflection;
using Google.Protobuf.Reflection;

namespace Proto.Extensions;

/// How authored files name values of the schema's enumerations: by the schema's names in lower case.
public static class TextIds
{
    public static string TextId<T>(this T value) where T : struct, Enum =>
        Names<T>.ByValue.TryGetValue(value, out string? id) ? id : Convert.ToInt64(value).ToString(CultureInfo.InvariantCulture);

    /// The case of the text doesn't matter.
    public static bool TryParse<T>(string? text, out T value) where T : struct, Enum
    {
        value = default;
        return text is not null && Names<T>.ByText.TryGetValue(text, out value);
    }

    public static T Parse<T>(string? text, T missing) where T : struct, Enum => TryParse(text, out T value) ? value : missing;

    private static class Names<T> where T : struct, Enum
    {
        public static readonly Dictionary<string, T> ByText = new(StringComparer.OrdinalIgnoreCase);
        public static readonly Dictionary<T, string> ByValue = [];

        static Names()
        {
            foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static))
            {
                string id = (field.GetCustomAttribute<OriginalNameAttribute>()?.Name ?? field.Name).ToLowerInvariant();
                var value = (T)field.GetValue(null)!;
                ByText.TryAdd(id, value);
                ByValue.TryAdd(value, id);      // of several names the first counts
            }
        }
    }
}
