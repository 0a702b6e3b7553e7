using Engine.Figures;
using Game.Ui;

namespace Game.Battle;

/// Stands at the root of a scene that is loaded as the backdrop of a room. Roots called "preview..." help only those who author it.
public sealed partial class SceneBackdrop : Component, ILevelBackdrop
{
    [Authored] private bool _disableDefaultGround, _disableDefaultLights;

    [Authored] public string Music { get; private set; } = "";              // as a battle's configuration names them
    [Authored] public string Surrounding { get; private set; } = "";
    [Authored] public string Land { get; private set; } = "";               // of the map, which goes on beside the game in wide windows

    private readonly List<SceneObject> _rootObject = [];
    private readonly List<AssetHandle<Engine.Figures.Room>> _rooms = [];

    public bool DisableDefaultGround => _disableDefaultGround;
    public bool DisableDefaultLights => _disableDefaultLights;

    /// All roots are hidden until the room's turn comes; previews for good. What they show is loaded meanwhile.
    protected override void OnCreated()
    {
        foreach (var root in Scene.Roots)
        {
            if (!root.Name.StartsWith("preview", StringComparison.Ordinal)) _rootObject.Add(root);
            foreach (var view in root.GetAllInChildren<RoomView>(inactiveToo: true))
                if (view.Address.Length > 0) _rooms.Add(Engine.Assets.Load<Engine.Figures.Room>(view.Address));
        }
        foreach (var root in Scene.Roots) root.ActiveSelf = false;
    }

    protected override void OnDestroyed()
    {
        foreach (var room in _rooms) room.Release();
    }

    /// What is shown comes after its scene, and also ends when there is no such thing.
    public bool IsLoading => _rooms.Exists(static room => !room.IsDone);

    public void SetActive(bool active)
    {
        foreach (var root in _rootObject) root.ActiveSelf = active;
        if (active && Land.Length > 0) LandWings.Enter(Land);
    }

    /// A scene stays its own.
    public void SetParent(Transform parent) { }

    void ILevelBackdrop.Destroy() => Scenes.Unload(Scene);
}
