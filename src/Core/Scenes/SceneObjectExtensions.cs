using Engine;

namespace Core;

public static class SceneObjectExtensions
{
    public static void SetLayerRecursively(this SceneObject go, int layer)
    {
        go.Layer = layer;
        foreach (var child in go.Transform.Children) child.Object.SetLayerRecursively(layer);
    }

    public static T GetOrAddComponent<T>(this SceneObject o) where T : Component, new() => o.GetOrAdd<T>();
}

public static class SceneExtensions
{
    /// On the root objects themselves, not below them.
    public static T? FindFirstRootComponent<T>(this Scene scene) where T : class
    {
        foreach (var root in scene.Roots)
            if (root.Get<T>() is { } found) return found;
        return null;
    }

    /// Every scene goes by the same name.
    public static string GetName(this Scene scene) => "Scene";
}
