namespace Game.Ui;

/// Shows one of several objects.
public sealed partial class SceneObjectSelector : Component
{
    private const int None = -1;

    [Authored] private SceneObject? _defaultObject;
    [Authored] private List<SceneObject> _objects = [];

    private int _currentlySelectedIdx = None;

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
