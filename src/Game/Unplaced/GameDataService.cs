/*
 * Finds a wrapper by kind and id; the result is null and the answer false if Find gives null or
 * another type.
 */
using System.Diagnostics.CodeAnalysis;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

namespace Game.Floor;

public sealed partial class GameDataService
{
    public bool GetAssetWrapper<M>(EnumType kind, ulong valueId, [NotNullWhen(true)] out M? result) where M : class, IAssetWrapper
    {
        result = Find(kind, valueId) as M;
        return result is not null;
    }
}
