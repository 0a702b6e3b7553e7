using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// While a tutorial runs, only what it allows can be touched.
public sealed class InputModule
{
    private HashSet<Transform>? _allowedTargets;
    private List<Func<SceneObject, bool>>? _allowedCallbacks;
    private int _lastLogged;      // frame

    public static InputModule Instance { get; } = new();

    public void AllowAllTargets()
    {
        (_allowedTargets, _allowedCallbacks) = (null, null);
        (Interface.Current.Pointers.Filter, Interface.Current.Pointers.CanDrag) = (null, true);
    }

    public void BlockAllTargets()
    {
        (_allowedTargets, _allowedCallbacks) = ([], []);
        Interface.Current.Pointers.Filter = Filter;
        Interface.Current.Pointers.CanDrag = false;      // a list would take away what is pointed at
    }

    private bool Filter(Graphic touched)
    {
        if (IsAllowed(touched.Object)) return true;
        if (_lastLogged == Clock.Frame || !Host.Current.Input.Pointers.Any(static pointer => pointer.Phase == PointerPhase.Pressed)) return false;
        _lastLogged = Clock.Frame;
        Log.Tutorials?.Log($"[input] event to {touched.Object} blocked due to tutorial");
        foreach (var target in _allowedTargets ?? []) Log.Tutorials?.Log($"[input] allowed target: {target}");
        return false;
    }

    public void AllowTarget(SceneObject target) => (_allowedTargets ??= []).Add(target.Transform);
    public void AllowCallback(Func<SceneObject, bool> test) => (_allowedCallbacks ??= []).Add(test);

    public bool IsAllowed(SceneObject touched)
    {
        if (_allowedTargets is null && _allowedCallbacks is null) return true;
        if (_allowedTargets is not null)
            for (var at = touched.Transform; at is not null; at = at.Parent)
                if (_allowedTargets.Contains(at) || at.Object.Get<TutorialUiElement>() is { AlwaysAllow: true }
                    || at.Object.Get<Modal>() is { IsSystemModal: true })
                    return true;
        return _allowedCallbacks?.Exists(test => test(touched)) == true;
    }
}
