namespace Core;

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
