/*
 * Finds pool entries by address, and registers one on demand when the asset exists.
 */
namespace Game.Floor;

public sealed partial class PoolEntryCollection
{
    [Authored] private EExceptionHandleType _debugExceptionHandle;

    public EExceptionHandleType DebugExceptionHandle => _debugExceptionHandle;

    /// <summary>
    /// Searches only the serialized entries and registers nothing; the guid is compared with the
    /// asset's address.
    /// </summary>
    public PoolEntry? FindEntryByGuid(string guid) => _serializeEntries.Find(entry => entry.AssetReference.Address == guid);

    /// None when nothing has that address.
    public PoolEntry? GetEntryByAddress(string address) => GetEntryById(address) ?? (Engine.Assets.Has(address) ? Register(address) : null);
}
