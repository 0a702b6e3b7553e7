/*
 * Finds by reflection which fields, properties and events of a class an authored file may set, and
 * compiles delegates that create its objects and copy their members. Of caches one AuthoredType
 * per class; its constructor collects members and events at once, while the two delegates are
 * compiled on first use. CanHold decides which member types are admitted. For those, IsShared
 * decides whether a copy takes the value itself or gets one from TreeCopy.Of.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// A field or property that templates set and copies take over.
internal class AuthoredMember(string name, MemberInfo info, Type type)
{
    public string Name { get; } = name;
    public MemberInfo Info { get; } = info;
    public Type Type { get; } = type;

    public virtual void Set(object target, object? value)
    {
        // DoNotWrapExceptions lets a setter's own exception through, so TreeBuilder.Build reports
        // its message and not that of a TargetInvocationException.
        if (Info is FieldInfo field) field.SetValue(target, value);
        else ((PropertyInfo)Info).SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}

/// What can be authored on a class, and the compiled way to make and copy its objects.
internal sealed class AuthoredType
{
    private static readonly ConcurrentDictionary<Type, AuthoredType> Known = new();

    /// <summary>
    /// Compiled on demand: a class that is only inspected costs no compilation, and one that cannot
    /// be constructed fails in Create, not in Of.
    /// </summary>
    private readonly Lazy<Func<object>> _create;
    private readonly Lazy<Action<object, object, TreeCopy>> _copy;

    private AuthoredType(Type type)
    {
        Members = FindMembers(type);
        foreach (var happening in type.GetEvents())
            if (happening.EventHandlerType is { } handler
                && (handler == typeof(Action) || handler.IsGenericType && handler.GetGenericTypeDefinition() == typeof(Action<>)))
                _events.TryAdd(happening.Name, new AuthoredEvent(happening.Name, happening));
        _create = new(() => Expression.Lambda<Func<object>>(Expression.Convert(Expression.New(type), typeof(object))).Compile());
        _copy = new(() => CompileCopy(type));
    }

    /// <summary>
    /// Public events typed Action or Action&lt;T&gt; with one argument. They are kept apart from
    /// Members because CompileCopy reads and assigns each member, which an event does not allow.
    /// </summary>
    private readonly Dictionary<string, AuthoredMember> _events = [];

    /// Fields and properties, which copies take over.
    public IReadOnlyDictionary<string, AuthoredMember> Members { get; }

    public IEnumerable<string> Names => Members.Keys.Concat(_events.Keys);

    /// <summary>
    /// A field or property wins over an event of the same name.
    /// </summary>
    public AuthoredMember? Find(string name) => Members.GetValueOrDefault(name) ?? _events.GetValueOrDefault(name);

    public static AuthoredType Of(Type type) => Known.GetOrAdd(type, static t => new AuthoredType(t));

    public object Create() => _create.Value();

    /// Sets all members of `to` as they are on `from`; what lies in the copied tree is replaced by its copy.
    public void Copy(object from, object to, TreeCopy copy) => _copy.Value(from, to, copy);

    /// A type whose values can be written in a file and copied.
    public static bool CanHold(Type type)
    {
        // Wrappers are peeled off by recursion: List<int?[]> leads to int?[], then int?, then int,
        // which IsShared accepts.
        if (Nullable.GetUnderlyingType(type) is { } inner) return CanHold(inner);
        if (ItemType(type) is { } item) return CanHold(item);
        return IsShared(type) || type.IsInterface && !type.IsGenericType || typeof(EngineObject).IsAssignableFrom(type)
            || type.IsDefined(typeof(AuthoredAttribute), inherit: true);
    }

    /// <summary>
    /// The type of one item, or null for anything but a one-dimensional array, List&lt;T&gt; or
    /// IReadOnlyList&lt;T&gt;; int[,] gives null.
    /// </summary>
    public static Type? ItemType(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(IReadOnlyList<>))
            ? type.GetGenericArguments()[0] : null;

    /// Objects of the tree, as opposed to assets.
    public static bool IsOfTree(Type type) =>
        type.IsInterface || type == typeof(EngineObject) || type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type)
            || typeof(Transform).IsAssignableFrom(type);

    /// Copies hold the same value, or the same asset.
    public static bool IsShared(Type type) =>
        type == typeof(string) || type == typeof(Curve) || type == typeof(ColorGradient) || type == typeof(ParticleValue)
        || typeof(AssetReference).IsAssignableFrom(type)
        || type is { IsValueType: true, IsByRefLike: false } && !HoldsReferences(type) && type != typeof(nint) && type != typeof(nuint)
        || typeof(EngineObject).IsAssignableFrom(type) && !IsOfTree(type) || TextValues.TextConversion(type) is not null;

    /// <summary>
    /// The runtime offers this test only as a generic method, so it is closed over the type here. A
    /// struct of floats gives false, one with a string field gives true.
    /// </summary>
    private static bool HoldsReferences(Type type) =>
        (bool)typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!.MakeGenericMethod(type).Invoke(null, null)!;

    private static Dictionary<string, AuthoredMember> FindMembers(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var members = new Dictionary<string, AuthoredMember>();
        // Goes from the class up to its bases, reading only what each declares, because reflection
        // on a derived class does not return private fields of its bases. TryAdd keeps the first
        // member of a name, so the most derived class wins, and within one class a field wins over
        // a property.
        for (Type? at = type; at is not null && at != typeof(object) && at != typeof(EngineObject); at = at.BaseType)
        {
            foreach (var field in at.GetFields(own))
                if (!field.IsInitOnly && IsOpen(field, field.IsPublic)) Add(field, field.FieldType);
            // A property needs both accessors, since copying reads and writes it. If either is not
            // public, the property needs the attribute to be open.
            foreach (var property in at.GetProperties(own))
                if (property is { GetMethod: { } get, SetMethod: { } set } && property.GetIndexParameters().Length == 0
                    && IsOpen(property, get.IsPublic && set.IsPublic))
                    Add(property, property.PropertyType);
        }
        return members;

        static bool IsOpen(MemberInfo member, bool isPublic) =>
            (isPublic || member.IsDefined(typeof(AuthoredAttribute))) && !member.IsDefined(typeof(NotAuthoredAttribute));

        void Add(MemberInfo member, Type held)
        {
            if (!CanHold(held)) return;
            // A name given in the attribute comes first; otherwise leading underscores go. The
            // first letter is then raised, so `_maxSpeed` is written `MaxSpeed`.
            var name = member.GetCustomAttribute<AuthoredAttribute>()?.Name ?? member.Name.TrimStart('_');
            name = char.ToUpperInvariant(name[0]) + name[1..];
            members.TryAdd(name, new AuthoredMember(name, member, held));
        }
    }

    private Action<object, object, TreeCopy> CompileCopy(Type type)
    {
        var from = Expression.Parameter(typeof(object));
        var to = Expression.Parameter(typeof(object));
        var copy = Expression.Parameter(typeof(TreeCopy));
        var source = Expression.Variable(type);
        // Unbox refers to the struct inside the box, so assignments change `to` itself; Convert
        // would yield a separate value and the changes would be lost.
        var target = type.IsValueType ? (Expression)Expression.Unbox(to, type) : Expression.Convert(to, type);
        var steps = new List<Expression> { Expression.Assign(source, Expression.Convert(from, type)) };
        foreach (var member in Members.Values)
        {
            var (old, here) = (Expression.MakeMemberAccess(source, member.Info), Expression.MakeMemberAccess(target, member.Info));
            Expression value = IsShared(member.Type) ? old : Expression.Call(copy, nameof(TreeCopy.Of), [member.Type], old);
            // Structs are assigned directly, because SetIfOther takes its target by value and
            // would set the member on a passing copy.
            if (member.Info is FieldInfo || type.IsValueType) steps.Add(Expression.Assign(here, value));
            // A setter may do more than set: it is left alone when there is nothing to change.
            else steps.Add(Expression.Call(typeof(AuthoredType), nameof(SetIfOther), [type, member.Type], target, value, here,
                Setter(type, member)));
        }
        return Expression.Lambda<Action<object, object, TreeCopy>>(Expression.Block([source], steps), from, to, copy).Compile();
    }

    private static ConstantExpression Setter(Type type, AuthoredMember member)
    {
        // The setter may be private when the property carries the attribute. CreateDelegate
        // without a target makes a delegate that takes the object as its first argument, which
        // fits classes only; CompileCopy sends no structs here.
        var set = ((PropertyInfo)member.Info).GetSetMethod(nonPublic: true)!;
        return Expression.Constant(set.CreateDelegate(typeof(Action<,>).MakeGenericType(type, member.Type)));
    }

    private static void SetIfOther<TTarget, T>(TTarget target, T value, T now, Action<TTarget, T> set)
    {
        if (!EqualityComparer<T>.Default.Equals(value, now)) set(target, value);
    }
}
