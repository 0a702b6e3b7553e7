/*
 * Finds pools by id through _entryMapById, a lookup built from the authored list. ResetEntryMap
 * must run before authored entries can be found; after that RegisterEntry keeps list and lookup in
 * step. GetEntryByGuid makes a pool for an id it doesn't know.
 */
namespace Game.Floor;

public enum EExceptionHandleType { ThrowingException, CustomHandling }

/// The pools that the game knows: authored ones, and those that came up while it ran.
[Authored]
public sealed partial class PoolEntryCollection
{
    [Authored] private EExceptionHandleType _exceptionHandle;
    [Authored] private List<PoolEntry> _serializeEntries = [];

    private readonly Dictionary<string, PoolEntry> _entryMapById = [];

    public IReadOnlyList<PoolEntry> Entries => _serializeEntries;
    public EExceptionHandleType ExceptionHandle => _exceptionHandle;

    public void ResetEntryMap()
    {
        _entryMapById.Clear();
        foreach (var entry in _serializeEntries) _entryMapById[entry.Id] = entry;
    }

    public bool HasEntry(string id) => _entryMapById.ContainsKey(id);
    public PoolEntry? GetEntryById(string id) => _entryMapById.GetValueOrDefault(id);

    /// <summary>
    /// True with a count of 0 means a known pool without copies; false means an unknown id.
    /// </summary>
    public bool GetEntryCount(string id, out int count)
    {
        count = GetEntryById(id)?.CountAll ?? 0;
        return HasEntry(id);
    }

    public PoolEntry GetEntryByGuid(string guid) => GetEntryById(guid) ?? Register(guid);

    private PoolEntry Register(string id)
    {
        var entry = new PoolEntry(id, new AssetReference(id));
        // The manager's way in also sets the preload callback, without which its wait for this
        // entry would not end.
        if (PoolManager.Instance is { } manager && manager.PoolEntryCollection == this) manager.RegisterEntry(entry);
        else RegisterEntry(entry);
        return entry;
    }

    public void RegisterEntry(PoolEntry entry)
    {
        _serializeEntries.Add(entry);
        _entryMapById[entry.Id] = entry;
    }
}
