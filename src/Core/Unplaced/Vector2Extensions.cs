/*
 * Converts integer vectors by the implicit conversion; `AsVector2Int` just returns its argument.
 */
using Engine;
using Vector2 = Engine.Vector2;

namespace Core;

public static partial class Vector2Extensions
{
    public static Vector2 AsVector2(this Vector2Int v) => v;
    public static Vector2Int AsVector2Int(this Vector2Int v) => v;
}
