/*
 * Sets local values of transforms and places them in the hierarchy. The methods that set a parent
 * attach with keepWorld off and write the local values afterwards, so these count in the space of
 * the new parent.
 */
using Engine;

namespace Core;

public static partial class TransformExtensions
{
    public static void SetLocalX(this Transform transform, float x) => transform.LocalPosition = transform.LocalPosition with { X = x };
    public static void SetLocalGoXY(this Transform transform, float x, float y) => transform.SetLocalXY(x, y);
    public static void SetLocalGoXY(this Transform transform, Vector2 v) => transform.SetLocalXY(v.X, v.Y);

    /// Puts another object right before or after this one.
    public static void AddSibling(this Transform transform, Transform newSibling, bool after)
    {
        if (transform.Parent is { } parent) newSibling.SetParent(parent, keepWorld: false);
        else
        {
            // This one is a root, so the newcomer becomes a root too and must be in the same scene
            // for their order to mean anything.
            newSibling.SetParent(null, keepWorld: false);
            transform.Object.Host.Scenes.Move(newSibling.Object, transform.Object.Scene);
        }
        newSibling.SiblingIndex = int.MaxValue;      // else it might count among those before this one
        // Read only now, with the newcomer out of the way at the end: if this one stands at 2, the
        // newcomer gets 2 for before and 3 for after.
        newSibling.SiblingIndex = transform.SiblingIndex + (after ? 1 : 0);
    }

    public static void SetParentWithScaleAndPosition(this Transform tr, Transform? parent, Vector3 scale, Vector3 position)
    {
        tr.SetParent(parent, keepWorld: false);
        tr.LocalPosition = position;
        tr.LocalScale = scale;
    }

    public static void SetParentWithScalePositionAndRotation(this Transform tr, Transform? parent, Vector3 scale, Vector3 position, Quaternion rotation)
    {
        tr.SetParentWithScaleAndPosition(parent, scale, position);
        tr.LocalRotation = rotation;
    }
}
