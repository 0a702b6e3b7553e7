/*
 * Finds the names and assets of enumeration values, first through the definition that belongs to
 * the type id.
 */
namespace Game.Floor;

public partial class EnumAssetSet<TEnumTypeId>
{
    public bool GetEnumValueName(TEnumTypeId enumTypeId, EnumRef reference, out string name) => GetEnumValueName(enumTypeId, reference.CurrentValue, out name);

    public bool GetEnumAssetMapping(TEnumTypeId enumTypeId, string enumValueName, out RawAssetId rawAssetId)
    {
        // Set first, because the chain below stops at an unknown definition or value name, before
        // anything else assigns the result.
        rawAssetId = VantorTools.InvalidRawAssetId;
        return GetEnumDefinitionWrapper(enumTypeId, out var definition) && definition.GetEnumValueId(enumValueName, out var id)
            && definition.GetEnumAssetMapping(id, out rawAssetId);
    }
}
