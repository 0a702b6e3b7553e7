namespace Game.Ui;

/// Tells when its object is gone.
public sealed class OnDestroyCallback : Component
{
    public Action? callback;

    protected override void OnDestroyed() => callback?.Invoke();
}
