/*
 * Sets the depth of map objects that ask to lie above or below another object by name. Add is
 * called for each object and sorts it into those with a known depth and those that wait; Resolve
 * then runs once all have been added, because a name may refer to an object that comes later. An
 * object that has been placed can itself be named, so chains work.
 */
using Proto.Tiled;
using MapObject = Proto.Tiled.Object;

namespace Game.Battle;

/// Puts objects of a layer right above or below others that they name.
internal sealed class AboveBelowResolver(TiledMapLoader loader, Map map)
{
    private const float Step = 0.000001f;

    private readonly Dictionary<string, Transform> zResolved = [];
    private readonly List<UnresolvedZOrdering> zUnresolved = [];

    private readonly record struct UnresolvedZOrdering(MapObject TiledObject, Transform Transform, float zOffset, string RelativeTo);

    public void Add(MapObject obj, Transform transform, LayerOrObjectGroup layer)
    {
        string? above = TiledMapLoader.GetString(map, obj.Properties, "above", null, true),
            below = TiledMapLoader.GetString(map, obj.Properties, "below", null, true);
        if (above is not null && below is not null) loader.AddWarning("Object {0} have both above and below set", loader.GetObjDesc(obj, layer));
        // A smaller Z lies above. If both properties are set, only above is followed.
        if (above is not null) zUnresolved.Add(new(obj, transform, -Step, above));
        else if (below is not null) zUnresolved.Add(new(obj, transform, Step, below));
        else if (obj.Name.Length > 0) zResolved[obj.Name] = transform;
    }

    /// <summary>
    /// Repeats passes until nothing waits or a pass places nothing. If B is above A and C is above
    /// B, with A at Z 0, B gets -0.000001 and C -0.000002, in one pass or two depending on the
    /// order they were added.
    /// </summary>
    public void Resolve()
    {
        while (zUnresolved.Count > 0)
        {
            int before = zUnresolved.Count;
            // Backwards, so that RemoveAt doesn't shift entries still to be visited.
            for (int i = zUnresolved.Count - 1; i >= 0; i--)
            {
                var (obj, transform, offset, relativeTo) = zUnresolved[i];
                if (!zResolved.TryGetValue(relativeTo, out var other)) continue;
                transform.SetLocalZ(other.LocalPosition.Z + offset);
                if (obj.Name.Length > 0) zResolved[obj.Name] = transform;
                zUnresolved.RemoveAt(i);
            }
            // No progress means that the rest name each other or something unknown; they keep the
            // Z they had.
            if (zUnresolved.Count < before) continue;
            loader.AddWarning("Could not resolve all above/below orderings. Check for circular dependencies or references to non existing objects.");
            foreach (var (obj, _, _, relativeTo) in zUnresolved) loader.AddWarning("Obj {0} references {1}", loader.GetObjDesc(obj, null), relativeTo);
            return;
        }
    }
}
