/*
 * Turns the parsed objects of a file into sleeping SceneObjects, and answers the value makers that
 * look up objects and event handlers. Build works in two passes: Place creates objects and
 * components and notes their fields in _settings, then the makers run and the members are set. A
 * reference can thus point to an object further down the file. Faults gather in _faults until End
 * throws them together. DataLoader skips Build, but runs its makers against a builder and calls
 * End itself.
 */
using System.Reflection;

namespace Engine;

/// Makes the sleeping objects that a file describes; instances are copied from them.
internal sealed class TreeBuilder(AssetFile file)
{
    private readonly List<SceneObject> _roots = [];
    /// <summary>
    /// Objects that came with a copied base. Below them a plain name means a child that exists, and
    /// their components can be claimed by the text.
    /// </summary>
    private readonly HashSet<SceneObject> _inherited = [];
    /// <summary>
    /// Target is the object itself or one of its parts; Owner is where relative references and the
    /// search for handlers start.
    /// </summary>
    private readonly List<(SceneObject Owner, object Target, List<FieldText> Fields)> _settings = [];
    private readonly List<string> _faults = [];

    public List<SceneObject> Build(List<ObjectText> texts)
    {
        var nursery = Host.Current.Part<Nursery>().Root;
        foreach (var text in texts)
            if (Place(text, nursery) is { } root) _roots.Add(root);

        // Runs even when Place has noted faults, so one load reports as many as it can. An
        // object's own fields are set before those of its components, and these before its
        // children's.
        foreach (var (owner, target, fields) in _settings)
            foreach (var (spot, member, maker) in fields)
                try { member.Set(target, maker(this, owner)); }
                catch (Exception error) { _faults.Add($"{spot}: {member.Name} does not take this: {error.Message}"); }

        End();
        return _roots;
    }

    /// For an asset that could not be loaded: the object does without.
    public void Miss(string why) => file.Missing.Add(why);

    /// <summary>
    /// Missing assets only cause warnings. With any fault the roots are destroyed before the throw,
    /// since nobody receives them.
    /// </summary>
    public void End()
    {
        foreach (var missing in file.Missing) EngineConsole.Warning(missing);
        if (_faults.Count == 0) return;
        foreach (var root in _roots) root.Destroy();
        throw new AssetException(string.Join(Environment.NewLine, _faults));
    }

    private SceneObject? Place(ObjectText text, Transform parent)
    {
        // The last step is left out: the earlier ones must lead through children that exist by
        // now.
        foreach (var step in text.Path.AsSpan()[..^1])
        {
            if (Child(parent, step) is not { } next) return Fault<SceneObject>(text.Spot, NoChild(parent, step));
            parent = next;
        }

        SceneObject made;
        // Three cases follow: a known child of a copied base is changed in place, a text with a
        // base gets a copy of that template, and any other becomes a new object.
        if (_inherited.Contains(parent.Object) && !text.IsAdded)
        {
            if (Child(parent, text.Name) is not { } known)
                return Fault<SceneObject>(text.Spot, NoChild(parent, text.Name) + $" A new object is written \"+ /{text.Name}\".");
            if (text.Base is not null) return Fault<SceneObject>(text.Spot, $"{text.Name} is there already; write \"+ /{text.Name} from\" for another one.");
            made = known.Object;
        }
        else if (text.Base is { } from)
        {
            if (from.Result is not { } template)
                return Fault<SceneObject>(text.Spot, $"{text.Name} builds on \"{from.Address}\", which failed: {from.Error?.Message}");
            made = TreeCopy.Make(template.Prototype, parent);
            made.Name = text.Name;
            made.ActiveSelf = template.Prototype.ActiveSelf;
            // Marks the whole copy, so that the children placed below can address what the base
            // brought.
            Inherit(made);
        }
        else
            made = new SceneObject(text.Name, parent,
                text.Components.Exists(NeedsRect) || parent is UiRect && !text.Components.Exists(c => c.Type == typeof(Transform)));

        _settings.Add((made, made, text.Fields));
        PlaceComponents(text, made);
        foreach (var child in text.Children) Place(child, made.Transform);
        return made;
    }

    /// The second `Label` of an object means the second one that its base has, or another one.
    private void PlaceComponents(ObjectText text, SceneObject made)
    {
        // A list of its own, holding the components not claimed yet. If the base has two Labels
        // and the text three, the first two texts claim those in order and the third creates one.
        var known = _inherited.Contains(made) ? made.Components.ToList() : [];
        foreach (var (spot, type, fields) in text.Components)
        {
            object? target = typeof(Transform).IsAssignableFrom(type) ? made.Transform : known.Find(component => component.GetType() == type);
            if (target is Transform && !type.IsInstanceOfType(target)) Fault<object>(spot, $"{made.Name} has a Transform, not a UiRect.");
            else if (target is Component component) known.Remove(component);
            else if (target is null)
            {
                var added = (Component)AuthoredType.Of(type).Create();
                made.Add(added);
                target = added;
            }
            // Fails only for the mismatched Transform reported above, whose fields cannot be set.
            if (type.IsInstanceOfType(target)) _settings.Add((made, target!, fields));
        }
    }

    /// <summary>
    /// Matters for new objects only; known and copied ones keep the transform they have. A new
    /// object without such a component still gets a rect under a UiRect, unless its text names a
    /// plain Transform.
    /// </summary>
    private static bool NeedsRect(ComponentText component) =>
        component.Type == typeof(UiRect) || component.Type.IsDefined(typeof(OnUiRectAttribute), inherit: true);

    private void Inherit(SceneObject made)
    {
        _inherited.Add(made);
        foreach (var child in made.Transform.Children) Inherit(child.Object);
    }

    /// What a written reference means: `Header/Title` below the owner, `..` its parent, `/Root/Name` from the top of the file.
    public object? Find(SceneObject? owner, string path, Type type, Spot spot)
    {
        if (owner is null) return Fault<object>(spot, "only templates and scenes have objects to refer to.");
        // Null stands for the top of the file, where a step names a root. From `/Menu/Header`,
        // `../Title` goes to Menu and then to its child Title; `/Menu/Title` gets there through
        // _roots.
        Transform? at = path.StartsWith('/') ? null : owner.Transform;
        foreach (var step in path.TrimStart('/').Split('/', StringSplitOptions.TrimEntries))
        {
            var next = step switch
            {
                "." => at,
                ".." => at?.Parent,
                _ => at is null ? _roots.Find(root => root.Name == step)?.Transform : Child(at, step),
            };
            if (next is null)
                return Fault<object>(spot, at is null
                    ? $"the file has no object \"/{step}\"" + Spelling.DidYouMean(Spelling.Nearest(step, _roots.Select(root => root.Name)))
                    : NoChild(at, step));
            at = next;
        }

        // The first component that is of the type, derives from it or implements it wins; the
        // transform is tried last.
        if (type == typeof(SceneObject)) return at!.Object;
        foreach (var component in at!.Object.Components)
            if (type.IsInstanceOfType(component)) return component;
        if (type.IsInstanceOfType(at)) return at;
        return Fault<object>(spot, $"{at.Name} has no {type.Name}, only {string.Join(", ", at.Object.Components.Select(component => component.GetType().Name).Prepend(at.GetType().Name))}.");
    }

    /// `QuitModal.OnQuit`: the nearest component of that class, on the object or above.
    public object? FindHandler(SceneObject? owner, string className, string method, EventInfo happening, Spot spot)
    {
        for (var at = owner?.Transform; at is not null; at = at.Parent)
            foreach (var component in at.Object.Components)
                for (var type = component.GetType(); type != typeof(Component) && type is not null; type = type.BaseType)
                {
                    if (type.Name != className) continue;
                    var methods = component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
                    if (Array.Find(methods, known => known.Name == method && Wire.Fits(happening, known)) is { } found)
                    {
                        WrittenMembers.Listener?.Add(found, $"{spot}");
                        return new AuthoredEvent.Handler(component, found);
                    }
                    // The nearest component of that class decides: if its method is missing or
                    // does not fit, the search does not go on to objects above.
                    return Fault<object>(spot, methods.Any(known => known.Name == method)
                        ? $"{className}.{method} does not take what {happening.Name} tells."
                        : $"{className} has no method \"{method}\"" + Spelling.DidYouMean(Spelling.Nearest(method, methods.Select(known => known.Name))));
                }
        return Fault<object>(spot, $"there is no {className} on {owner?.Name} or above.");
    }

    /// <summary>
    /// Looks at direct children only; among namesakes the first is found.
    /// </summary>
    private static Transform? Child(Transform parent, string name)
    {
        foreach (var child in parent.Children)
            if (child.Name == name) return child;
        return null;
    }

    private static string NoChild(Transform parent, string name) =>
        $"{parent.Name} has no object \"{name}\"" + Spelling.DidYouMean(Spelling.Nearest(name, parent.Children.Select(child => child.Name)));

    /// <summary>
    /// Returns null so that a caller can note the fault and leave in one statement; T only gives
    /// that null its type.
    /// </summary>
    private T? Fault<T>(Spot spot, string what) where T : class
    {
        _faults.Add($"{spot}: {what}");
        return null;
    }
}

/// Home of the objects that templates are copied from. Nothing in it ever wakes.
internal sealed class Nursery
{
    /// <summary>
    /// The inactive root keeps everything below it asleep, even a copy whose own ActiveSelf is
    /// true.
    /// </summary>
    public readonly Transform Root = new SceneObject("Templates", scene: new Scene(Host.Current, "Templates"), active: false).Transform;
}

/// On component classes that only work on interface objects: templates give theirs a `UiRect`.
[AttributeUsage(AttributeTargets.Class)]
public sealed class OnUiRectAttribute : Attribute;
