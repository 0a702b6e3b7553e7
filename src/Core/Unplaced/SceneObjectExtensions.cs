/*
 * Forwards to the scene object's own GetOrAdd and returns its component.
 */
using Engine;

namespace Core;

public static partial class SceneObjectExtensions
{
    public static T GetOrAddComponent<T>(this SceneObject o) where T : Component, new() => o.GetOrAdd<T>();
}
