/*
 * Answers questions about data-defined enumerations by first finding the definition for a type
 * number and then asking its wrapper about the single value. The dictionary behind this is built
 * from the set's wrappers in OnCacheAssetSet, which must run before any look-up can succeed.
 * Failed look-ups return false with a placeholder name or an invalid id.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Proto.Vantor;

namespace Game.Floor;

/// The enumerations that are defined in data, found by their type number.
public partial class EnumAssetSet<TEnumTypeId> : AssetSet<EnumDefinitionAssetWrapper, EnumDefinition> where TEnumTypeId : struct, Enum
{
    public const string UnknownEnumDefinition = "(Unknown enum definition)";
    public const string UnknownEnumValue = "(Unknown enum value)";

    private Dictionary<int, EnumDefinitionAssetWrapper> _enumTypeIdToEnumDefinition = [];

    public override void OnCacheAssetSet()
    {
        _enumTypeIdToEnumDefinition = new Dictionary<int, EnumDefinitionAssetWrapper>(_wrappers.Count);
        // Add throws when two definitions carry the same type number, so these must be unique
        // within the set.
        foreach (var wrapper in _wrappers) _enumTypeIdToEnumDefinition.Add(wrapper.Data.EnumType, wrapper);
    }

    protected override void OnDestroy() => _enumTypeIdToEnumDefinition.Clear();

    public bool GetEnumDefinition(TEnumTypeId enumTypeId, [NotNullWhen(true)] out EnumDefinition? enumDefinition)
    {
        enumDefinition = GetEnumDefinitionWrapper(enumTypeId, out var wrapper) ? wrapper.Data : null;
        return enumDefinition is not null;
    }

    public bool GetEnumDefinitionWrapper(TEnumTypeId enumTypeId, [NotNullWhen(true)] out EnumDefinitionAssetWrapper? enumDefinition) =>
        _enumTypeIdToEnumDefinition.TryGetValue(Number(enumTypeId), out enumDefinition);

    public bool GetEnumValueName(TEnumTypeId enumTypeId, EnumId enumValueId, out string name)
    {
        // Preset for an unknown type; a known type with an unknown value ends with
        // UnknownEnumValue instead, so callers can tell both failures apart by the name.
        name = UnknownEnumDefinition;
        if (!GetEnumDefinitionWrapper(enumTypeId, out var definition)) return false;
        bool found = definition.GetValueById(enumValueId, out var value);
        name = found ? value!.Name : UnknownEnumValue;
        return found;
    }

    public bool GetEnumValueId(TEnumTypeId enumTypeId, string enumValueName, out EnumId id)
    {
        id = EnumId.Invalid;
        // An entry that is found by name but has an invalid id counts as not found, too.
        return GetEnumDefinitionWrapper(enumTypeId, out var definition) && definition.GetEnumValueId(enumValueName, out id) && id.IsValid;
    }

    public bool GetEnumAssetMapping(TEnumTypeId enumTypeId, EnumId enumValueId, out RawAssetId rawAssetId)
    {
        rawAssetId = VantorTools.InvalidRawAssetId;
        // Decided by the value's existence alone; the asset id that comes with true is not
        // checked.
        return GetEnumDefinitionWrapper(enumTypeId, out var definition) && definition.GetEnumAssetMapping(enumValueId, out rawAssetId);
    }

    /// Without boxing; enumerations of the schema are 32 bits wide.
    private static int Number(TEnumTypeId type) => Unsafe.As<TEnumTypeId, int>(ref type);
}
