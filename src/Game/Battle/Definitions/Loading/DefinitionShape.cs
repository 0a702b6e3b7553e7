/*
 * Works out by reflection which members a type takes from authored files, and whether a text or a
 * row of numbers can make it. DefinitionReader uses this to build objects and DefinitionWalk to go
 * through them, so a change to the choice of fields affects both. Shapes are reached through Of,
 * which keeps them by type.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Google.Protobuf.Collections;

namespace Game.Battle;

/// How objects of a type can be written in authored files.
internal sealed class DefinitionShape
{
    private static readonly ConcurrentDictionary<Type, DefinitionShape> Known = [];

    /// By name, whatever its case.
    public readonly Dictionary<string, FieldInfo> Fields = new(StringComparer.OrdinalIgnoreCase);

    public readonly ConstructorInfo? FromText;
    public readonly ConstructorInfo? FromNumbers;
    public int NumberCount => FromNumbers?.GetParameters().Length ?? 0;

    public readonly bool IsObject;

    private DefinitionShape(Type type)
    {
        // Structs count as objects; lists, texts, enumerations and primitives don't, and their
        // shapes keep no fields and no constructors.
        IsObject = !type.IsPrimitive && !type.IsEnum && type != typeof(string) && ElementOf(type) is null;
        if (!IsObject) return;
        // Public fields are in unless marked NotAuthored, others only if marked Authored. Leading
        // underscores go: `_speed` is written "speed".
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance))
            if ((field.IsPublic || field.IsDefined(typeof(AuthoredAttribute))) && !field.IsDefined(typeof(NotAuthoredAttribute)))
                Fields[field.Name.TrimStart('_')] = field;
        FromText = type.GetConstructor([typeof(string)]);
        // One float alone is not enough: a constructor needs two or more parameters, all of them
        // float.
        FromNumbers = type.GetConstructors()
            .FirstOrDefault(made => made.GetParameters() is { Length: > 1 } parts && parts.All(part => part.ParameterType == typeof(float)));
    }

    public static DefinitionShape Of(Type type) => Known.GetOrAdd(type, type => new DefinitionShape(type));

    /// The type of what a list holds; none for other types.
    public static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(RepeatedField<>))
            ? type.GetGenericArguments()[0] : null;
}
