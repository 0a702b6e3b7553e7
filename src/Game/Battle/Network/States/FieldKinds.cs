/*
 * Lets `MsgFields` treat single fields and list elements alike: a kind decides whether two values
 * differ, writes one and reads it back. The kinds are structs passed as type arguments, so using
 * them needs no boxing. `Read` must consume exactly what `Write` produced, or everything after it
 * in the message is misread.
 */
namespace Game.Battle.States;

/// How one kind of value is compared and written, without its tag.
public interface IFieldKind<T>
{
    bool Differ(T a, T b);
    void Write(TypedBinaryWriter writer, T value);
    T Read(TypedBinaryReader reader);
}

public readonly struct IntField : IFieldKind<int>
{
    public bool Differ(int a, int b) => a != b;
    public void Write(TypedBinaryWriter writer, int value) => writer.WriteUntaggedInt(value);
    public int Read(TypedBinaryReader reader) => reader.ReadUntaggedInt();
}

/// <summary>
/// One q serves comparing, writing and reading, so both ends must walk the field with the same q.
/// </summary>
public readonly struct QFloatField(float q) : IFieldKind<float>
{
    public bool Differ(float a, float b) => !TypedBinary.Equal(a, b, q);
    public void Write(TypedBinaryWriter writer, float value) => writer.WriteUntaggedFloat(value, q);
    public float Read(TypedBinaryReader reader) => reader.ReadUntaggedFloat(q);
}

public readonly struct QVector2Field(float q) : IFieldKind<Vector2>
{
    public bool Differ(Vector2 a, Vector2 b) => !TypedBinary.Equal(a, b, q);
    public void Write(TypedBinaryWriter writer, Vector2 value) => writer.WriteUntaggedVector2(value, q);
    public Vector2 Read(TypedBinaryReader reader) => reader.ReadUntaggedVector2(q);
}

public readonly struct StringField : IFieldKind<string>
{
    /// <summary>
    /// Accepts null, which list places hold right after they were added by `Resize`.
    /// </summary>
    public bool Differ(string a, string b) => !string.Equals(a, b, StringComparison.Ordinal);
    public void Write(TypedBinaryWriter writer, string value) => writer.WriteUntaggedString(value);
    public string Read(TypedBinaryReader reader) => reader.ReadUntaggedString();
}
