/*
 * Puts an object and everything below it on one layer, parents before children, and looks for a
 * component among a scene's root objects, where the first match in the scene's order wins.
 */
using Engine;

namespace Core;

public static partial class SceneObjectExtensions
{
    public static void SetLayerRecursively(this SceneObject go, int layer)
    {
        go.Layer = layer;
        foreach (var child in go.Transform.Children) child.Object.SetLayerRecursively(layer);
    }
}

public static partial class SceneExtensions
{
    /// On the root objects themselves, not below them.
    public static T? FindFirstRootComponent<T>(this Scene scene) where T : class
    {
        foreach (var root in scene.Roots)
            if (root.Get<T>() is { } found) return found;
        return null;
    }
}
