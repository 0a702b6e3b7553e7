/*
 * Wraps an int as a three-way truth value in which 0 is false, 1 is true and 2 is none. A default
 * instance is False, not None.
 */
namespace Core;

/// True, false or none.
public readonly struct Bool3(int value) : IEquatable<Bool3>
{
    public readonly int value = value;

    public static readonly Bool3 False = new(0), True = new(1), None = new(2);

    public Bool3(bool value) : this(value ? 1 : 0) { }
    public Bool3(Bool3 other) : this(other.value) { }

    /// <summary>
    /// Case matters: "true" gives None.
    /// </summary>
    public static Bool3 Parse(string? value) => value switch { "True" => True, "False" => False, _ => None };

    public static explicit operator Bool3(bool value) => new(value);
    /// <summary>
    /// None becomes false here, so only == tells it from False.
    /// </summary>
    public static implicit operator bool(Bool3 a) => a.value == 1;
    public static bool operator ==(Bool3 a, Bool3 b) => a.value == b.value;
    public static bool operator !=(Bool3 a, Bool3 b) => a.value != b.value;

    public bool Equals(Bool3 other) => value == other.value;
    public override bool Equals(object? other) => other is Bool3 bool3 && Equals(bool3);
    public override int GetHashCode() => value;
    /// <summary>
    /// Other numbers print as "None" but do not equal it.
    /// </summary>
    public override string ToString() => value switch { 0 => "False", 1 => "True", _ => "None" };
}
