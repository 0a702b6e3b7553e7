using System.Text.RegularExpressions;

namespace Core;

// How an editor offers an authored field. The running game doesn't look at them.

/// As a box to tick for each bit.
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumBitMaskAttribute : Attribute;

/// As a list to choose from.
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumSelectorAttribute : Attribute;

/// As a choice of the files below a folder.
[AttributeUsage(AttributeTargets.Field)]
public sealed class FileSelectorAttribute(string rootPath, string searchPattern, string matchRegex) : Attribute
{
    public string RootPath { get; } = rootPath;
    public string SearchPattern { get; } = searchPattern;
    public Regex MatchRegex { get; } = new(matchRegex, RegexOptions.Compiled);
}

/// To read only.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;

/// Only while another field, of an enumeration, has this value.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowIfEnumIsAttribute(string fieldName, object fieldValue) : Attribute
{
    public string FieldName { get; } = fieldName;
    public object FieldValue { get; } = fieldValue;
}

/// A number as a switch between two values.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ToggleIntAttribute(string offLabel, int turnOffValue, int turnOnValue) : Attribute
{
    public string OffLabel { get; } = offLabel;
    public int TurnOffValue { get; } = turnOffValue;
    public int TurnOnValue { get; } = turnOnValue;
}

/// The bounds that an editor offers for a field.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FloatRangeAttribute(float min, float max) : Attribute
{
    public float Min { get; } = min;
    public float Max { get; } = max;
}
