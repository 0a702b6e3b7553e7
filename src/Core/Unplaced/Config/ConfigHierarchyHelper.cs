namespace Core;

/// Explains how several layers of configuration arrive at their values: fields apply in the order of their registration.
public sealed partial class ConfigHierarchyHelper
{
    private readonly Dictionary<ConfigField, object?> _values = [];
    private readonly Dictionary<ConfigField, bool> _quietFlags = [];
    private readonly Dictionary<ConfigVariable, List<ConfigField>> _fieldsAffectingVariables = [];
    private readonly List<ConfigVariable> _variables = [];

    /// A field that is registered again applies last. `quiet`: its value is not worth showing.
    public void RegisterField(ConfigField field, object? value, bool quiet = false)
    {
        _values[field] = value;
        _quietFlags[field] = quiet;
        if (!_fieldsAffectingVariables.TryGetValue(field.AffectsVariable, out var fields))
        {
            _fieldsAffectingVariables.Add(field.AffectsVariable, fields = []);
            _variables.Add(field.AffectsVariable);
        }
        fields.Remove(field);
        fields.Add(field);
    }

    public ConfigHierarchyManifest BuildManifest(bool hideQuietValues = false, bool onlyShowChanges = false)
    {
        var manifest = new ConfigHierarchyManifest();
        foreach (var variable in _variables)
        {
            var fields = _fieldsAffectingVariables[variable].FindAll(field => !field.ValueIsIgnored(_values[field]));
            if (hideQuietValues && AllFieldsAreQuiet(fields)) continue;
            if (onlyShowChanges && !FieldsConsideredAsValueChange(fields)) continue;

            object? value = null;
            var setters = new List<(ConfigField, object?)>();
            foreach (var field in fields)
            {
                value = field.ApplyValue(value, _values[field]);
                setters.Add((field, _values[field]));
            }
            if (setters.Count > 0) manifest.Add(variable, setters, value);
        }
        return manifest;
    }

    private bool AllFieldsAreQuiet(List<ConfigField> fields) => fields.TrueForAll(field => _quietFlags[field]);

    /// One field that sets a value is none; everything more is.
    private static bool FieldsConsideredAsValueChange(List<ConfigField> fields) =>
        fields.Count > 1 || fields.Exists(field => field.Modification != ConfigField.ModificationType.Override);
}

/// Data that can describe its own fields.
public interface IConfigHierarchyHelpable
{
    void AutoAnalyze(ConfigHierarchyHelper helper, ConfigSourceSubsection parentSubsection);
}

// Data is not searched for fields: who wants a field listed registers it. The calls may stay beside the data they name.
public sealed partial class ConfigHierarchyHelper
{
    public void AutoAnalyzeSource(ConfigSource source, object? data, bool deep = false, bool quiet = false, bool externality = false) { }
    public void AutoAnalyzeSelf(ConfigSourceSubsection parentSubsection, string name, object? data, bool deep = false, bool quiet = false,
        bool externality = false) { }
    public void AutoAnalyze(ConfigSourceSubsection parentSubsection, string name, object? data, bool deep = false, bool quiet = false,
        bool externality = false) { }

    public void AutoAnalyzeInternal(ConfigSource parentSource, ConfigSourceSubsection parentSubsection, string name, object? data,
        bool autoAnalyzingSelf, bool deep, bool quiet, bool externality) { }
}
