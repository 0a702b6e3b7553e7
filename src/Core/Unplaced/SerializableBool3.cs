namespace Core;

public partial struct SerializableBool3
{
    /// The choices in an editor's order. What is stored is `value`, whose numbers are others.
    public enum Enum { True, False, None }

    public static readonly SerializableBool3 False = new(0), True = new(1);
    public static SerializableBool3 Parse(string? value) => new(value);
}
