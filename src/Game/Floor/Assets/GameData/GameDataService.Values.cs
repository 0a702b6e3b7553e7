/*
 * Finds the record behind a value of a data-defined enumeration. LinkValues fills _wrappersByValue
 * once the sets are loaded, GetAssetRaw reads it through Find, and Miss deals with values that
 * aren't in it.
 */
using System.Diagnostics.CodeAnalysis;
using Google.Protobuf;
using Proto.Vantor;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

namespace Game.Floor;

public sealed partial class GameDataService
{
    private readonly record struct Value(EnumType Kind, ulong Id)
    {
        /// <summary>
        /// The id alone isn't enough, as two kinds may use the same number.
        /// </summary>
        public bool Equals(Value other) => Id == other.Id && Kind == other.Kind;
        public override int GetHashCode() => Id.GetHashCode() ^ (int)Kind;
    }

    /// The record that a value of a data-defined enumeration stands for.
    public bool GetAssetRaw<M>(EnumType kind, ulong valueId, [NotNullWhen(true)] out M? result) where M : class, IMessage
    {
        // A record of another type than M becomes null here, so the answer is false and nothing is
        // logged.
        result = Find(kind, valueId)?.RawData as M;
        return result is not null;
    }

    private IAssetWrapper? Find(EnumType kind, ulong valueId) =>
        _wrappersByValue.TryGetValue(new Value(kind, valueId), out var wrapper) ? wrapper : Miss(kind, valueId);

    private IAssetWrapper? Miss(EnumType kind, ulong valueId)
    {
        // Logged only when the value has no mapping; one that is mapped but has no wrapper gives
        // null quietly.
        if (!Enums.GetEnumAssetMapping(kind, valueId, out _))
            _assetLogger?.Error($"Unable to get asset mapping for enum type ID {kind} and value ID {valueId}");
        return null;
    }

    /// When all sets are there: a value may stand for a record of any of them.
    private void LinkValues(IEnumerable<EnumDefinition> definitions)
    {
        // Values whose asset has no wrapper are left out, which later leads Find to Miss.
        foreach (var definition in definitions)
            foreach (var value in definition.Entries)
                if (GetAssetWrapper(value.AssetId, out var wrapper)) _wrappersByValue[new Value((EnumType)definition.EnumType, value.Id)] = wrapper;
    }

    public override void OnDestroyService()
    {
        base.OnDestroyService();
        _wrappersByValue.Clear();
    }
}
