/*
 * Small helpers for scenes and vectors that forward to the engine or return something fixed.
 */
using Engine;

namespace Core;

public static partial class SceneObjectExtensions
{
    public static T GetOrAddComponent<T>(this SceneObject o) where T : Component, new() => o.GetOrAdd<T>();
}

public static partial class SceneExtensions
{
    /// Every scene goes by the same name.
    public static string GetName(this Scene scene) => "Scene";
}

public static partial class Vector2Extensions
{
    /// <summary>
    /// The implicit conversion to Vector2 does the work.
    /// </summary>
    public static Vector2 AsVector2(this Vector2Int v) => v;
    /// <summary>
    /// Returns its argument as it is, since that is an integer vector already.
    /// </summary>
    public static Vector2Int AsVector2Int(this Vector2Int v) => v;
}
