namespace Engine;

/// On a private field: templates may set it, as they may set public ones, and copies take it over; a leading underscore is left out in the text.
/// On a class or struct: its objects can be written out inside a component's fields.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute(string? name = null) : Attribute
{
    /// What files call it, when not by its own name.
    public string? Name { get; } = name;
}

/// On a public field or property that belongs to the running game alone: templates can't set it, and copies start without it.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotAuthoredAttribute : Attribute;

/// On a field, or on an interface for all fields of its objects: who reads it can't be found in the program. Code asks by its name, a tool does, or a part that
/// is ready and waits for its use.
[AttributeUsage(AttributeTargets.Interface | AttributeTargets.Field)]
public sealed class ReadElsewhereAttribute : Attribute;
