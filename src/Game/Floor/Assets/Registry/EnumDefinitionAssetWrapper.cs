/*
 * Looks up the values of one enumeration by id or by name. OnInit fills a dictionary by id once,
 * while names are searched in the record's entries on each call. The id and asset look-ups build
 * on these two and turn a miss into an invalid id.
 */
using System.Diagnostics.CodeAnalysis;
using Proto.Vantor;

namespace Game.Floor;

/// One enumeration that is defined in data, with its values by id.
public sealed class EnumDefinitionAssetWrapper : AssetWrapper<EnumDefinition>
{
    private Dictionary<EnumId, EnumValue> _enumValuesByEnumValueId = [];

    public string Name => Data.Name;

    protected override void OnInit()
    {
        base.OnInit();
        _enumValuesByEnumValueId = new Dictionary<EnumId, EnumValue>(Data.Entries.Count);
        // Two entries with the same id make Add throw, which lets Init fail for the whole
        // definition.
        foreach (var entry in Data.Entries) _enumValuesByEnumValueId.Add(entry.Id, entry);
    }

    public bool GetValueById(EnumId enumValueId, [NotNullWhen(true)] out EnumValue? value) =>
        _enumValuesByEnumValueId.TryGetValue(enumValueId, out value);

    public bool GetValueByName(string enumValueName, [NotNullWhen(true)] out EnumValue? value)
    {
        // A linear search with an exact, case-sensitive comparison; of entries with equal names
        // the first wins.
        foreach (var entry in Data.Entries)
            if (entry.Name == enumValueName)
            {
                value = entry;
                return true;
            }
        value = null;
        return false;
    }

    public bool GetEnumValueId(string enumValueName, out EnumId enumValueId)
    {
        bool found = GetValueByName(enumValueName, out var value);
        enumValueId = found ? value!.Id : EnumId.Invalid;
        return found;
    }

    public bool GetEnumAssetMapping(EnumId enumValueId, out RawAssetId rawAssetId)
    {
        bool found = GetValueById(enumValueId, out var value);
        rawAssetId = found ? value!.AssetId : VantorTools.InvalidRawAssetId;
        return found;
    }
}
