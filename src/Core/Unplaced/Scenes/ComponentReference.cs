using Engine;

namespace Core;

public partial class ComponentReference<TComponent>
{
    /// The component of the template itself, to read authored values from.
    public ComponentHandle<TComponent> LoadAssetAsync() => new(this, static template => template.Prototype);

    /// At a place in the world.
    public ComponentHandle<TComponent> InstantiateAsync(Vector3 position, Quaternion rotation, Transform? parent = null) =>
        new(this, template => template.Instantiate(parent, made => (made.Transform.Position, made.Transform.Rotation) = (position, rotation)));

    /// Placed in the parent as authored, or in the world if asked.
    public ComponentHandle<TComponent> InstantiateAsync(Transform? parent = null, bool instantiateInWorldSpace = false) =>
        new(this, template => template.Instantiate(instantiateInWorldSpace ? null : parent, made =>
        {
            if (instantiateInWorldSpace) made.Transform.SetParent(parent);
        }));

    /// Who has let go of the template meanwhile gets no object that nobody would destroy.
    internal TComponent? SceneObjectReady(AssetHandle<Template> handle, Func<Template, SceneObject> make) =>
        handle.IsValid && ValidateAsset(handle.Result) ? make(handle.Result!).Get<TComponent>() : null;

    public bool ValidateAsset(object? obj) => obj is Template template && template.Prototype.Get<TComponent>() is not null;

    /// Destroys the instance and drops the claim on its template.
    public void ReleaseInstance(ComponentHandle<TComponent> op)
    {
        if (op.Result is Component component && component.Exists()) component.Object.Destroy();
        op.Release();
    }
}
