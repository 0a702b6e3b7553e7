using Engine.Figures;

namespace Game.Battle.Levels;

/// Stands at the root of a scene that is loaded as the backdrop of a room. Roots called "preview..." help only those who author it.
public sealed class SceneBackdrop : Component, ILevelBackdrop
{
    [Authored] private bool _disableDefaultGround, _disableDefaultLights;
    [Authored] private Vector2 _previewGridSize = new(7, 13);       // cells

    private List<SceneObject> _rootObject = [];

    public bool DisableDefaultGround => _disableDefaultGround;
    public bool DisableDefaultLights => _disableDefaultLights;
    public Vector2 PreviewGridSize => _previewGridSize;

    protected override void OnCreated()
    {
        _rootObject = [.. Scene.Roots];
        foreach (var preview in _rootObject.FindAll(root => root.Name.StartsWith("preview", StringComparison.Ordinal)))
        {
            preview.ActiveSelf = false;
            _rootObject.Remove(preview);
        }
    }

    /// The room comes after its scene.
    public bool IsLoading => _rootObject.Exists(static root => root.GetInChildren<RoomView>(inactiveToo: true)?.IsLoading == true);

    public void SetActive(bool active)
    {
        foreach (var root in _rootObject) root.ActiveSelf = active;
    }

    /// A scene stays its own.
    public void SetParent(Transform parent) { }

    void ILevelBackdrop.Destroy() => Scenes.Unload(Scene);
}
