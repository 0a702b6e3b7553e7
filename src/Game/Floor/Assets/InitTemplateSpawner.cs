namespace Game.Floor;

/// Makes, once in a run, the objects that outlive every scene.
public sealed partial class InitTemplateSpawner : Component
{
    private static Host? _spawnedWrappers;      // the run in which they were made

    [Authored] private Template[] _templatesToSpawn = [];
    [Authored] private Transform? _wrappersRoot;

    public void SpawnTemplates()
    {
        if (_spawnedWrappers == Host) return;
        foreach (var template in _templatesToSpawn) template?.Instantiate<InitTemplateWrapper>(_wrappersRoot?.Parent).Instantiate();
        _spawnedWrappers = Host;
    }
}
