using Engine;

namespace Core;

/// An authored override: true, false, or none to keep what is there.
/// A fresh one is false and thus an override, so whoever loads data stores `None` for an absent field.
[Authored]
public partial struct SerializableBool3(int value) : IEquatable<SerializableBool3>
{
    public int value = value;

    public static readonly SerializableBool3 None = new(2);

    public SerializableBool3(bool value) : this(value ? 1 : 0) { }
    public SerializableBool3(string? value) : this(Bool3.Parse(value).value) { }

    public readonly bool HasValue => (uint)value < 2;

    public static explicit operator SerializableBool3(bool value) => new(value);
    public static implicit operator bool(SerializableBool3 a) => a.value == 1;
    public static bool operator ==(SerializableBool3 a, SerializableBool3 b) => a.value == b.value;
    public static bool operator !=(SerializableBool3 a, SerializableBool3 b) => a.value != b.value;

    public readonly bool Equals(SerializableBool3 other) => value == other.value;
    public override readonly bool Equals(object? other) => other is SerializableBool3 bool3 && Equals(bool3);
    public override readonly int GetHashCode() => value;
    public override readonly string ToString() => new Bool3(value).ToString();
}
