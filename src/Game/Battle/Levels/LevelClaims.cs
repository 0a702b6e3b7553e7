namespace Game.Battle;

/// What a level has loaded. What the level before it had stays until it is known what both need.
internal sealed class LevelClaims
{
    private List<AssetHandle> _now = [];
    private List<AssetHandle> _before = [];

    public bool AreLoading => _now.Exists(handle => handle is { IsValid: true, IsDone: false });

    public void Add(AssetHandle handle) => _now.Add(handle);

    /// A level that failed to load may have come between: then what came before it goes now.
    public void StartLevel()
    {
        ReleaseBefore();
        (_before, _now) = (_now, []);
    }

    public void ReleaseBefore()
    {
        foreach (var handle in _before) handle.Release();
        _before.Clear();
    }
}
