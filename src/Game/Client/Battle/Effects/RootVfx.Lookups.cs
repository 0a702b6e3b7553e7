/*
 * Collects the components of a type in the effect's tree and keeps the list by type, so that
 * repeated requests don't walk the tree. Requests go through TryCacheChildren, which has Collect
 * walk down only when the type is new or the cache is marked dirty.
 */
using System.Collections;

namespace Game.Client;

/// Finds the parts that callers steer, once for each effect.
public partial class RootVfx
{
    private readonly Dictionary<Type, IList> _cachedChildrenComponents = [];
    private bool _cachedChildrenComponentsDirty = true;

    /// What is switched off in the effect does not count; the effect itself may be.
    public void TryCacheChildren<T>() where T : class
    {
        bool isKnown = _cachedChildrenComponents.TryGetValue(typeof(T), out var known);
        if (isKnown && !_cachedChildrenComponentsDirty) return;
        // The same list is refilled, so one handed out earlier changes under whoever kept it.
        var list = (List<T>?)known ?? [];
        list.Clear();
        Collect(Object, list);
        _cachedChildrenComponents[typeof(T)] = list;
        _cachedChildrenComponentsDirty = false;
    }

    private static void Collect<T>(SceneObject from, List<T> list) where T : class
    {
        // Parents come before their children, so the first find on the effect itself wins.
        foreach (var component in from.Components)
            if (component is T found) list.Add(found);
        // A child that is switched off hides everything below it too.
        foreach (var child in from.Transform.Children)
            if (child.Object.ActiveSelf) Collect(child.Object, list);
    }

    public T? GetFirstComponentInChildrenCached<T>() where T : class => CachedComponentsInChildren<T>() is [var first, ..] ? first : null;

    public IReadOnlyList<T> CachedComponentsInChildren<T>() where T : class
    {
        TryCacheChildren<T>();
        return (List<T>)_cachedChildrenComponents[typeof(T)];
    }

    /// <summary>
    /// Nothing here notices children that are added or switched; until this is called, known lists
    /// are handed out as they were.
    /// </summary>
    public void MarkCachedChildComponentsDirty() => _cachedChildrenComponentsDirty = true;
}
