using Engine;

namespace Core;

/// A component that is on its way.
public sealed class ComponentHandle<TComponent> : WaitStep where TComponent : class
{
    private readonly AssetHandle<Template> _template;

    internal ComponentHandle(ComponentReference<TComponent> reference, Func<Template, SceneObject> make)
    {
        _template = reference.Load<Template>();
        _template.Completed += _ =>
        {
            try
            {
                Result = reference.SceneObjectReady(_template, make);
            }
            finally
            {
                IsDone = true;
                Completed?.Invoke(this);
            }
        };
    }

    /// None until done, and when the template is missing or has no such component.
    public TComponent? Result { get; private set; }
    public bool IsDone { get; private set; }
    public Exception? Error => _template.Error;
    public override bool KeepWaiting => !IsDone;

    private event Action<ComponentHandle<TComponent>>? Completed;

    /// At once when it is done already.
    public void WhenDone(Action<ComponentHandle<TComponent>> then)
    {
        if (IsDone) then(this);
        else Completed += then;
    }

    public void Release() => _template.Release();
}
