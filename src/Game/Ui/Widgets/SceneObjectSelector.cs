namespace Game.Ui;

/// Shows one of several objects.
public sealed class SceneObjectSelector : Component
{
    private const int None = -1;

    [Authored] private SceneObject? _defaultObject;
    [Authored] private List<SceneObject> _objects = [];

    private int _currentlySelectedIdx = None;

    public static SceneObjectSelector Create(SceneObject on, int selected, params SceneObject[] objects) =>
        on.Add<SceneObjectSelector>(made => (made._objects, made._defaultObject) = ([.. objects], selected < 0 ? null : objects[selected]));

    protected override void OnCreated()
    {
        _currentlySelectedIdx = _defaultObject is null ? None : _objects.LastIndexOf(_defaultObject);
        for (int i = 0; i < _objects.Count; i++) _objects[i].ActiveSelf = _objects[i] == _defaultObject;
    }

    public void SelectObjectByIndex(int index)
    {
        if (index == _currentlySelectedIdx || index < 0 || index >= _objects.Count) return;
        if (_currentlySelectedIdx != None) _objects[_currentlySelectedIdx].ActiveSelf = false;
        _objects[_currentlySelectedIdx = index].ActiveSelf = true;
    }
}
