using System.Reflection;

namespace Engine;

/// Which hooks of a frame a component class overrides. Looked up once a class, so that idle components are never visited.
internal sealed class HookSet
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, HookSet> Known = new();

    public readonly bool FirstFrame, FixedUpdate, Update, LateUpdate;
    public readonly int Order;
    public bool IsIdle => !(FirstFrame || FixedUpdate || Update || LateUpdate);

    private HookSet(Type type)
    {
        FirstFrame = Overrides(nameof(Component.OnFirstFrame));
        FixedUpdate = Overrides(nameof(Component.FixedUpdate));
        Update = Overrides(nameof(Component.Update));
        LateUpdate = Overrides(nameof(Component.LateUpdate));
        Order = type.GetCustomAttribute<UpdateOrderAttribute>()?.Order ?? 0;

        bool Overrides(string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
    }

    public static HookSet Of(Component component) => Known.GetOrAdd(component.GetType(), static type => new HookSet(type));
}

/// Where in a frame a class is updated: lower first, 0 unless given. Within one order, parents come before children.
[AttributeUsage(AttributeTargets.Class)]
public sealed class UpdateOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// The lists that a running component stands in.
internal sealed class ComponentSlots
{
    public UpdateList.Slot Fixed, Update, Late;
}
