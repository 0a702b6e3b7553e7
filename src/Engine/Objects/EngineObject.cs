using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// Anything that can be destroyed: objects of a scene, their components, and assets.
public abstract class EngineObject
{
    private static int _lastId;

    public int InstanceId { get; } = Interlocked.Increment(ref _lastId);

    /// True from the moment the destruction is asked for. Fields stay readable.
    public bool IsDestroyed { get; protected internal set; }

    public abstract string Name { get; set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Existence
{
    /// The one test for "there and not destroyed"; it also serves references of an interface type.
    public static bool Exists([NotNullWhen(true)] this object? thing) =>
        thing is not null && thing is not EngineObject { IsDestroyed: true };
}
