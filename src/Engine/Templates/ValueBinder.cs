/*
 * Turns authored values into `Maker` delegates in two stages. `Bind` looks up members, picks a way
 * to read each value by the member's type, and parses constants at once. The delegates run later,
 * when a `TreeBuilder` has the objects standing, and only then look up parts of the tree and
 * handlers. Lists and nested objects bind their contents through `Bind` again, so their makers
 * call inner makers. Mistakes go into the shared `faults` and never stop the binding, so the owner
 * of that list must check it before any maker is used.
 */
namespace Engine;

/// Gives the value of a field once the objects of the file stand. `owner` is the object that the field belongs to, if any.
internal delegate object? Maker(TreeBuilder builder, SceneObject? owner);

internal readonly record struct FieldText(Spot Spot, AuthoredMember Member, Maker Value);

/// Checks authored fields against the classes that they are for. All but references into the tree is settled here, off the main thread.
internal sealed partial class ValueBinder(AssetFile file, List<string> faults)
{
    public List<FieldText> Bind(Type type, AuthoredFields fields)
    {
        var bound = new List<FieldText>();
        var known = AuthoredType.Of(type);
        // A name that is not known adds a fault with the nearest spelling and is left out; the
        // fields after it are still bound.
        foreach (var (name, value) in fields.Fields)
            if (known.Find(name) is not { } member)
                faults.Add($"{value.Spot}: {type.Name} has no field \"{name}\"" + Spelling.DidYouMean(Spelling.Nearest(name, known.Names)));
            else
            {
                // Looks at the item type of a list, so a list of references is left out just as a
                // single one is.
                if (!ConnectsParts(AuthoredType.ItemType(member.Type) ?? member.Type))
                    WrittenMembers.Listener?.Add(member.Info, $"{value.Spot}: {name}", [.. WordsOf(value)]);
                bound.Add(new FieldText(value.Spot, member,
                    member is AuthoredEvent happening ? BindHandler(happening, value) : Bind(member.Type, value, name)));
            }
        return bound;
    }

    /// Such a field says nothing by itself, and may wait for code that needs the other part.
    private static bool ConnectsParts(Type type) => AuthoredType.IsOfTree(type) || type == typeof(Template);

    /// <summary>
    /// Nested fields give no words here, because `BindObject` sends them through `Bind`, which
    /// reports them under their own members.
    /// </summary>
    private static IEnumerable<string> WordsOf(Authored value) => value switch
    {
        AuthoredText text => [text.Text],
        AuthoredList list => list.Items.SelectMany(WordsOf),
        _ => [],
    };

    /// <summary>
    /// Splits at the last dot: "QuitModal.OnQuit" gives the class QuitModal and the method OnQuit.
    /// Above zero means that a text without a dot, or with nothing before it, is a fault. The
    /// component is looked up in the maker, as it may sit on an object above that does not stand
    /// yet.
    /// </summary>
    private Maker BindHandler(AuthoredEvent happening, Authored value) =>
        value is AuthoredText { Text: var text } && text.LastIndexOf('.') is > 0 and var dot
            ? (builder, owner) => builder.FindHandler(owner, text[..dot], text[(dot + 1)..], happening.Event, value.Spot)
            : Wrong(value, happening.Name, "no method", "Class.Method of a component on this object or above");

    /// <summary>
    /// The order of the tests matters: special forms come before the general ones, and plain text
    /// is parsed last. The maker for a constant returns the same value each time, while those for
    /// lists and objects make new ones.
    /// </summary>
    private Maker Bind(Type type, Authored value, string field)
    {
        // Quotes turn the word into ordinary text, and a string field takes it as text in any
        // case. A plain number cannot be null, so there it goes on to the parser and is judged
        // like other text.
        if (value is AuthoredText { Text: "none", IsQuoted: false } && type != typeof(string)
            && (!type.IsValueType || Nullable.GetUnderlyingType(type) is not null))
            return static (_, _) => null;
        if (AuthoredType.ItemType(type) is { } itemType) return BindList(type, itemType, value, field);
        // From here on an `int?` is read as an `int`; only the test for "none" needed to know the
        // difference.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(Curve)) return BindCurve(value, field);
        if (type == typeof(ColorGradient)) return BindGradient(value, field);
        // Written as fields, such a value goes on to `BindObject` like other classes.
        if (type == typeof(ParticleValue) && value is not AuthoredFields) return BindParticleValue(value, field);
        // A bare word that does not parse is taken for the name of a class without fields, and
        // `BindObject` then checks whether it fits.
        if (value is AuthoredText { IsQuoted: false } bare && TextValues.Parse(type, bare.Text, out _) is null && !AuthoredType.IsOfTree(type)
            && type is { IsClass: true } && type.IsDefined(typeof(AuthoredAttribute), true))
            value = new AuthoredFields(value.Spot, bare.Text, []);      // a class as it comes
        if (value is AuthoredFields fields) return BindObject(type, fields, field);
        string expected;
        if (value is not AuthoredText { Text: var text }) return Wrong(value, field, "a list", "a single value");

        // Comes before the test for assets, since parts of the tree are `EngineObject`s too and
        // must be sought among the objects being built.
        if (AuthoredType.IsOfTree(type)) return (builder, owner) => builder.Find(owner, text, type, value.Spot);
        if (typeof(EngineObject).IsAssignableFrom(type)) return BindAsset(type, text, value.Spot);
        if (typeof(AssetReference).IsAssignableFrom(type))
        {
            // Empty text is let through as a reference to nothing. Other addresses must be in the
            // index, though nothing is loaded here.
            if (text.Length > 0 && file.Index.Find(text) is null) faults.Add($"{value.Spot}: {field}: {file.Index.Explain(text)}");
            // Made once, so all objects built from this field share the reference.
            var reference = Activator.CreateInstance(type, text);
            return (_, _) => reference;
        }

        var constant = TextValues.Parse(type, text, out expected);
        return constant is null ? Wrong(value, field, $"\"{text}\"", expected) : (_, _) => constant;
    }

    /// <summary>
    /// Notes the fault and returns a maker of null, so callers can go on and find further mistakes.
    /// An expectation that ends in a question keeps its own mark.
    /// </summary>
    private Maker Wrong(Authored value, string field, string found, string expected)
    {
        faults.Add($"{value.Spot}: {field} is {found}; expected {expected}" + (expected.EndsWith('?') ? "" : "."));
        return static (_, _) => null;
    }

    private Maker BindList(Type type, Type itemType, Authored value, string field)
    {
        if (itemType == typeof(string) && value is AuthoredText { IsQuoted: true }) value = new AuthoredList(value.Spot, [value]);      // a single text
        if (value is not AuthoredList list) return Wrong(value, field, "no list", "[one, two] or a line with \"-\" for each item");
        // Items are bound once, here, so their faults show even if nothing is ever built.
        var items = list.Items.ConvertAll(item => Bind(itemType, item, field));
        return (builder, owner) =>
        {
            // A new array for each build, so built objects do not share it. It is typed as
            // `Array`, which makes it a single argument to `Activator.CreateInstance` below; an
            // `object[]` would be spread over the parameters.
            var array = Array.CreateInstance(itemType, items.Count);
            for (int i = 0; i < items.Count; i++) array.SetValue(items[i](builder, owner), i);
            return type.IsArray || type.IsInterface ? array : Activator.CreateInstance(type, array);
        };
    }

    private Maker BindObject(Type type, AuthoredFields fields, string field)
    {
        // `&&` binds before `||`: a class of the tree is refused, while an interface that parts of
        // the tree may implement can still be written as fields.
        if (!AuthoredType.CanHold(type) || AuthoredType.IsOfTree(type) && !type.IsInterface || !type.IsDefined(typeof(AuthoredAttribute), true))
            return Wrong(fields, field, "written as fields", "a single value");
        if (fields.Type is { } name)
        {
            // The search is limited to what fits `type`, so a class that exists but does not suit
            // the field is a fault as well.
            if (ClassNames.Find(name, type, out var fault) is not { } named)
            {
                faults.Add($"{fields.Spot}: {field}: {fault}");
                return static (_, _) => null;
            }
            type = named;
        }
        else if (type.IsAbstract) return Wrong(fields, field, "without a class", $"the name of a {type.Name} before its fields");

        // Uses the named class, so fields that only the derived class has are found.
        var bound = Bind(type, fields);
        return (builder, owner) =>
        {
            // Each run makes its own object. `owner` is passed on unchanged, so a reference deep
            // inside is still looked up from the scene object that holds the field.
            var made = AuthoredType.Of(type).Create();
            foreach (var (_, member, maker) in bound) member.Set(made, maker(builder, owner));
            return made;
        };
    }

    /// Points of time and value, and perhaps the slopes before and after; or one number for all times.
    private Maker BindCurve(Authored value, string field)
    {
        var curve = ReadCurve(value);
        return curve is null ? Wrong(value, field, "no curve", "[0 0, 0.5 2, 1 0] with time and value, Linear, EaseInOut or a number") : (_, _) => curve;
    }

    /// <summary>
    /// Returns null without a fault, which lets each caller word its own. One bad point refuses the
    /// whole list.
    /// </summary>
    private static Curve? ReadCurve(Authored value)
    {
        return value switch
        {
            AuthoredText { Text: "Linear" } => Curve.Linear(),
            AuthoredText { Text: "EaseInOut" } => Curve.EaseInOut(),
            AuthoredText { Text: var text } => TextValues.Parse(typeof(float), text, out _) is float number ? Curve.Constant(number) : null,
            AuthoredList list when list.Items.ConvertAll(Key) is var keys && keys.TrueForAll(key => key is not null) =>
                new Curve([.. keys.Select(key => key!.Value)]),
            _ => null,
        };

        // Two numbers are tried before four: "0.5 2" is a time and a value, and "0 0 1 1" adds
        // both slopes.
        static Keyframe? Key(Authored item) =>
            item is not AuthoredText { Text: var text } ? null
            : TextValues.Parse(typeof(Vector2), text, out _) is Vector2 point ? new Keyframe(point.X, point.Y)
            : TextValues.Parse(typeof(Vector4), text, out _) is Vector4 sloped ? new Keyframe(sloped.X, sloped.Y, sloped.Z, sloped.W) : null;
    }

    private Maker BindGradient(Authored value, string field)
    {
        ColorGradient? gradient = value switch
        {
            AuthoredText { Text: var text } => TextValues.Parse(typeof(Color), text, out _) is Color color ? ColorGradient.Solid(color) : null,
            AuthoredList list when list.Items.ConvertAll(Stop) is var stops && stops.TrueForAll(stop => stop is not null) =>
                new ColorGradient([.. stops.Select(stop => stop!.Value)]),
            _ => null,
        };
        return gradient is null ? Wrong(value, field, "no gradient", "a colour, or [0 #FFFFFF, 1 #FFFFFF00] with shares and colours") : (_, _) => gradient;

        // Splits at the first space only, so "0 #FFFFFF" gives the share 0 and leaves the rest,
        // whatever it holds, to the colour parser.
        static (float, Color)? Stop(Authored item) =>
            item is AuthoredText { Text: var text } && text.Split(' ', 2) is [var at, var name]
            && TextValues.Parse(typeof(float), at, out _) is float share && TextValues.Parse(typeof(Color), name, out _) is Color color ? (share, color) : null;
    }

    /// A picture or sound that is missing leaves its field empty; the rest of the template still serves.
    private Maker BindAsset(Type type, string address, Spot spot)
    {
        // Asked for while binding, but error and asset are read only when the maker runs. A
        // failure is therefore told to the builder and not added to `faults`, which would refuse
        // the whole file.
        var need = file.Need(type, address);
        return (builder, _) =>
        {
            if (need.Error is { } error) builder.Miss($"{spot}: {error.Message}");
            return need.Asset;
        };
    }
}
