/*
 * Holds the entries that `ConfigHierarchyHelper.BuildManifest` adds and turns them into label text
 * on demand. The text is built once and kept until the next `Add`.
 */
using System.Globalization;
using System.Text;

namespace Core;

/// Every variable with the fields that set it and its final value, as a text for a label.
public sealed class ConfigHierarchyManifest
{
    private readonly record struct Entry(ConfigVariable Variable, List<(ConfigField Field, object? Value)> Setters, object? FinalValue);

    private readonly List<Entry> _entries = [];
    private string? _cachedString;

    public bool IsEmpty => _entries.Count == 0;

    public void Add(ConfigVariable variable, List<(ConfigField Field, object? Value)> setters, object? finalValue)
    {
        // The list of setters is kept, not copied; a change to it after formatting would not show
        // in the cached text.
        _entries.Add(new Entry(variable, setters, finalValue));
        _cachedString = null;
    }

    public string GetFormattedString()
    {
        if (_cachedString is not null) return _cachedString;
        var text = new StringBuilder();
        foreach (var (variable, setters, finalValue) in _entries)
        {
            // The previous entry already ended its line, so this leaves a blank one between
            // variables.
            if (text.Length > 0) text.AppendLine();
            text.AppendLine(variable.VariableName);
            foreach (var (field, value) in setters)
                text.AppendLine($"<size=50%>{field.GetFieldString()}: {field.GetValueString(value)}</size>");
            // Setters of 5 and then +2 are listed as "5" and "+2", and this line shows 7.
            text.AppendLine($"<size=75%>Final Value: {GetValueString(finalValue)}</size>");
        }
        return _cachedString = text.ToString();
    }

    public static string GetValueString(object? obj) => obj switch
    {
        null => "<null>",
        int or float => ((IFormattable)obj).ToString(null, CultureInfo.InvariantCulture),
        _ => "<object>",
    };
}
