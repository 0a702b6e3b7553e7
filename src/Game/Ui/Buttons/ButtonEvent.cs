namespace Game.Ui;

/// Something that a button tells, and whoever listens. A listener that fails does not keep the others from hearing it.
public sealed class ButtonEvent
{
    private Action[] _listeners = [];

    public bool HasListeners => _listeners.Length > 0;

    public void AddListener(Action listener) => _listeners = [.. _listeners, listener];

    public void RemoveListener(Action listener)
    {
        int index = Array.IndexOf(_listeners, listener);
        if (index >= 0) _listeners = [.. _listeners[..index], .. _listeners[(index + 1)..]];
    }

    public void RemoveAllListeners() => _listeners = [];

    public void Invoke()
    {
        foreach (var listener in _listeners)      // who comes or goes meanwhile changes the next time
            try { listener(); }
            catch (Exception error) { EngineConsole.Exception(error, "Button"); }
    }
}
