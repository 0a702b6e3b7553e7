/*
 * Identifies configuration values by source, section and name, and defines how each field changes
 * its variable. `ConfigHierarchyHelper` uses fields as dictionary keys, so two are the same field
 * only if all their members are equal. It leaves out those for which `ValueIsIgnored` holds and
 * folds the others with `ApplyValue`, starting from null.
 */
namespace Core;

/// One source of configuration.
public readonly record struct ConfigSource(string? SourceName)
{
    public static ConfigSource None => default;
}

/// A section within a source.
public readonly record struct ConfigSourceSubsection
{
    /// The root section of a source.
    public ConfigSourceSubsection(ConfigSource parentSource) =>
        (ParentSource, SubsectionNamespace, IsRoot) = (parentSource, "", true);

    /// <summary>
    /// A child of the root takes its bare name, which avoids a leading dot: "ui" and then "scale"
    /// give "ui.scale".
    /// </summary>
    public ConfigSourceSubsection(ConfigSourceSubsection parent, string name) =>
        (ParentSource, SubsectionNamespace) = (parent.ParentSource, parent.IsRoot ? name : $"{parent.SubsectionNamespace}.{name}");

    /// <summary>
    /// Not the same as `default`, whose `IsRoot` is false.
    /// </summary>
    public static ConfigSourceSubsection None => new(ConfigSource.None);

    public ConfigSource ParentSource { get; }
    public string SubsectionNamespace { get; }
    public bool IsRoot { get; }

    public string GetString() => IsRoot ? ParentSource.SourceName ?? "" : $"{ParentSource.SourceName}.{SubsectionNamespace}";
}

/// What fields contribute to.
public readonly record struct ConfigVariable(string? VariableName);

/// A field of a section that sets a variable, or changes what earlier fields made of it.
public readonly record struct ConfigField(
    string FieldName, ConfigSourceSubsection ParentSubsection, ConfigVariable AffectsVariable,
    ConfigField.ModificationType Modification, bool IgnoreNullValue)
{
    public enum ModificationType { None = 0, Override = 1, Addition = 2, Multiplication = 3 }

    /// <summary>
    /// The short form: the field sets a variable of its own name, and null leaves that variable
    /// alone.
    /// </summary>
    public ConfigField(string name, ConfigSourceSubsection parentSubsection)
        : this(name, parentSubsection, new ConfigVariable(name), ModificationType.Override, true) { }

    public bool ValueIsIgnored(object? val) => Modification == ModificationType.None || (IgnoreNullValue && val is null);

    public string GetFieldString() => $"{ParentSubsection.GetString()}.{FieldName}";

    public string GetValueString(object? value) => Modification switch
    {
        ModificationType.Override => ConfigHierarchyManifest.GetValueString(value),
        ModificationType.Addition => "+" + ConfigHierarchyManifest.GetValueString(value),
        ModificationType.Multiplication => "x" + ConfigHierarchyManifest.GetValueString(value),
        _ => "",
    };

    /// What this field makes of the value so far. A value of another type than the field's counts as 0.
    internal object? ApplyValue(object? currVal, object? fieldVal)
    {
        // Null gets through here when the field doesn't ignore it, and so wipes out what earlier
        // fields set.
        if (Modification == ModificationType.Override) return fieldVal;
        if (Modification is not (ModificationType.Addition or ModificationType.Multiplication) || fieldVal is null) return currVal;

        bool isAddition = Modification == ModificationType.Addition;
        if (fieldVal is int whole)
        {
            // With nothing set before, adding 3 gives 3 but multiplying by 3 gives 0, so a factor
            // needs an earlier field to work on.
            int before = currVal as int? ?? 0;
            return isAddition ? whole + before : whole * before;
        }
        if (fieldVal is float number)
        {
            float before = currVal as float? ?? 0;
            return isAddition ? number + before : number * before;
        }
        // Only `int` and `float` can be added or multiplied; values of other types can only
        // override.
        throw new NotImplementedException($"Tried to apply modification '{Modification}' to type '{fieldVal.GetType()} but it hasn't been implemented'");
    }
}
