namespace Game.Battle;

/// What a battle room is played on: a tile map, an authored scene, or nothing.
public interface ILevelBackdrop
{
    bool DisableDefaultGround { get; }
    bool DisableDefaultLights { get; }
    void Destroy();
    void SetActive(bool active);
    void SetParent(Transform parent);
}

/// For rooms without a backdrop.
public sealed class DummyBackdrop : ILevelBackdrop
{
    private SceneObject? _sceneObject = new("dummy backdrop");

    public bool DisableDefaultGround => false;
    public bool DisableDefaultLights => false;

    public void SetActive(bool active)
    {
        if (_sceneObject is { } node) node.ActiveSelf = active;
    }

    public void SetParent(Transform parent) => _sceneObject?.Transform.SetParent(parent, keepWorld: true);

    public void Destroy()
    {
        _sceneObject?.Destroy();
        _sceneObject = null;
    }
}
