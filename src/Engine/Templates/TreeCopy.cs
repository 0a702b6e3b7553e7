/*
 * Copies object trees in two passes. `Object` first walks down the source, makes bare twins of its
 * objects and components and enters each pair in `_copies`. `Finish` then fills in fields, wires
 * and active states. Only then does each reference have a twin to lead to, so `Finish` must come
 * after the last `Object`. `AuthoredType.Copy` is handed this instance, and `Of` decides value by
 * value what is swapped, shared or copied deeper.
 */
namespace Engine;

/// Copies trees of objects: what is authored on them, not what they are doing. References into the tree lead to the copies.
internal sealed class TreeCopy
{
    /// <summary>
    /// A stack, not a single spare, since a `Make` that starts while another is under way on this
    /// thread must not get the same maps. A field initializer would run on one thread only, so
    /// `Take` creates the stack.
    /// </summary>
    [ThreadStatic] private static Stack<TreeCopy>? _spare;

    private readonly Dictionary<EngineObject, EngineObject> _copies = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Parents stand before their children, as `Object` adds an entry before it goes down.
    /// </summary>
    private readonly List<(SceneObject From, SceneObject To, bool IsRoot)> _objects = [];

    /// The copies come back inactive, with all fields set, and wake when the root is switched on.
    public static SceneObject Make(SceneObject source, Transform? parent, Scene? scene = null)
    {
        var copy = Take();
        var made = copy.Object(source, parent, scene, isRoot: true);
        copy.Finish();
        return made;
    }

    /// Several roots at once, which may refer to one another.
    public static List<SceneObject> Make(IEnumerable<SceneObject> sources, Scene scene)
    {
        var copy = Take();
        // `ToList` runs the lazy `Select` now. Without it `Finish` would see no objects, and roots
        // could not find one another.
        var made = sources.Select(source => copy.Object(source, null, scene, isRoot: true)).ToList();
        copy.Finish();
        return made;
    }

    private static TreeCopy Take() => (_spare ??= []).TryPop(out var spare) ? spare : new TreeCopy();

    private SceneObject Object(SceneObject source, Transform? parent, Scene? scene, bool isRoot = false)
    {
        var made = new SceneObject(source.Name, parent, source.Transform is UiRect, scene, active: false) { Layer = source.Layer };
        if (source.MadeFrom is { } template)
        {
            // Counted for each object that bears a template, children included, not once for a
            // tree.
            template.Instances++;
            made.MadeFrom = template;
        }
        _objects.Add((source, made, isRoot));
        _copies[source] = made;
        // A field may hold the transform instead of its object, so both need an entry.
        _copies[source.Transform] = made.Transform;
        made.Transform.TakeOver(source.Transform);
        foreach (var component in source.Components)
        {
            // `Finish` skips destroyed components by the same test; the two must agree, or fields
            // would go to the wrong twin.
            if (component.IsDestroyed) continue;
            var twin = (Component)AuthoredType.Of(component.GetType()).Create();
            made.Add(twin);
            _copies[component] = twin;
        }
        foreach (var child in source.Transform.Children) Object(child.Object, made.Transform, null);
        return made;
    }

    private void Finish()
    {
        foreach (var (from, to, isRoot) in _objects)
        {
            // `i` counts the source's components, `j` only the living ones. With A, a destroyed B
            // and C, the copy has two, and C at `i` = 2 pairs with `j` = 1.
            for (int i = 0, j = 0; i < from.Components.Count; i++)
            {
                if (from.Components[i] is not { IsDestroyed: false } component) continue;
                // A component that fails is reported and keeps what it got so far; the others are
                // still copied.
                try { AuthoredType.Of(component.GetType()).Copy(component, to.Components[j++], this); }
                catch (Exception error) { EngineConsole.Exception(error, $"Copying {component}"); }
            }
            // `Of` keeps an end that lies outside the tree, so a copied wire may still lead to the
            // same outer component.
            foreach (var wire in from.Wires) to.AddWire(new Wire(Of(wire.From), wire.Event, Of(wire.To), wire.Method));
            // Comes after this object's fields and wires. A root stays off, for the caller to
            // switch on.
            if (!isRoot) to.ActiveSelf = from.ActiveSelf;
        }
        // A spare must not hold on to objects or answer with twins of an earlier copy.
        _objects.Clear();
        _copies.Clear();
        _spare!.Push(this);
    }

    /// The copy of a value. Called by compiled code.
    public T Of<T>(T value)
    {
        if (value is null) return value;
        // An object outside the tree has no entry and is shared: the copy refers to the same one.
        if (value is EngineObject thing) return _copies.TryGetValue(thing, out var twin) ? (T)(object)twin : value;
        return ValueCopier<T>.Copy(value, this);
    }

    private static class ValueCopier<T>
    {
        /// <summary>
        /// One delegate for each `T`, so the reflection in `Make` is done once for a type and not
        /// for each value.
        /// </summary>
        public static readonly Func<T, TreeCopy, T> Copy = Make();

        private static Func<T, TreeCopy, T> Make()
        {
            if (AuthoredType.IsShared(typeof(T))) return static (value, _) => value;
            if (AuthoredType.ItemType(typeof(T)) is { } item)
                return (Func<T, TreeCopy, T>)typeof(TreeCopy).GetMethod(typeof(T).IsArray
                    ? nameof(Array) : typeof(T).IsInterface ? nameof(ReadOnly) : nameof(List),
                    System.Reflection.BindingFlags.Static | System.Reflection.BindingFlags.NonPublic)!
                    .MakeGenericMethod(item).CreateDelegate(typeof(Func<T, TreeCopy, T>));
            if (typeof(T).IsInterface) return static (_, _) => default!;      // something of the running game
            return static (value, copy) =>
            {
                // Goes by the class of the value, not by `T`, so a field of a base class keeps its
                // derived object. `Of` has already turned null away.
                var type = AuthoredType.Of(value!.GetType());
                object made = type.Create();
                type.Copy(value, made, copy);
                return (T)made;
            };
        }
    }

    private static List<T> List<T>(List<T> list, TreeCopy copy)
    {
        var made = new List<T>(list.Count);
        foreach (var item in list) made.Add(copy.Of(item));
        return made;
    }

    /// <summary>
    /// The spread runs the lazy `Select` at once, while `_copies` is still filled.
    /// </summary>
    private static IReadOnlyList<T> ReadOnly<T>(IReadOnlyList<T> list, TreeCopy copy) => [.. list.Select(copy.Of)];

    private static T[] Array<T>(T[] array, TreeCopy copy)
    {
        var made = new T[array.Length];
        for (int i = 0; i < made.Length; i++) made[i] = copy.Of(array[i]);
        return made;
    }
}
