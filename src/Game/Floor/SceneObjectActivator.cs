namespace Game.Floor;

/// Objects of a scene that sleep until the scene is to be seen.
public sealed class SceneObjectActivator : Component
{
    [Authored] private List<SceneObject> _objectsToActivate = [];

    public void Activate() => SetActivateToAllObjects(true);

    public void SetActivateToAllObjects(bool activate)
    {
        foreach (var sleeper in _objectsToActivate) sleeper.ActiveSelf = activate;
    }
}
