using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// While a tutorial runs, only what it allows can be touched.
public sealed class InputModule
{
    private HashSet<Transform>? _allowedTargets;
    private List<Func<SceneObject, bool>>? _allowedCallbacks;

    public static InputModule Instance { get; } = new();

    public void AllowAllTargets()
    {
        (_allowedTargets, _allowedCallbacks) = (null, null);
        (Interface.Current.Pointers.Filter, Interface.Current.Pointers.CanDrag) = (null, true);
    }

    public void BlockAllTargets()
    {
        (_allowedTargets, _allowedCallbacks) = ([], []);
        Interface.Current.Pointers.Filter = graphic => IsAllowed(graphic.Object);
        Interface.Current.Pointers.CanDrag = false;      // a list would take away what is pointed at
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
