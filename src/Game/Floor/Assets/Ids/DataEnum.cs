/*
 * Ties a bare value id to its enumeration through a type argument that takes no room in the
 * struct. A function that wants one kind rejects another at compile time, while conversions to and
 * from ulong and EnumId stay implicit, so a detour through either drops that check.
 */
using Proto.GameData;

namespace Game.Floor;

/// Names one enumeration that is defined in data.
public interface IEnumKind
{
    /// <summary>
    /// Static, so generic code can read it from TKind without an instance.
    /// </summary>
    static abstract GameDataEnums.Types.EnumType Type { get; }
}

/// A value id that knows which enumeration it belongs to. The game speaks of `CurrencyEnum` and its siblings.
public readonly struct DataEnum<TKind>(ulong value) : IEquatable<DataEnum<TKind>>, IEquatable<EnumId>, IEquatable<ulong> where TKind : IEnumKind
{
    private readonly ulong _enumValue = value;

    /// <summary>
    /// Says only that the number is not 0. Whether the enumeration has such a value is not checked,
    /// and a default struct is invalid.
    /// </summary>
    public bool IsValid => _enumValue != VantorTools.InvalidEnumValueId;
    public bool IsInvalid => !IsValid;

    public static implicit operator DataEnum<TKind>(ulong value) => new(value);
    public static implicit operator ulong(DataEnum<TKind> id) => id._enumValue;
    public static implicit operator DataEnum<TKind>(EnumId id) => new(id);
    public static implicit operator EnumId(DataEnum<TKind> id) => id._enumValue;

    public static bool operator ==(DataEnum<TKind> a, DataEnum<TKind> b) => a._enumValue == b._enumValue;
    public static bool operator !=(DataEnum<TKind> a, DataEnum<TKind> b) => a._enumValue != b._enumValue;
    public static bool operator ==(ulong a, DataEnum<TKind> b) => a == b._enumValue;
    public static bool operator !=(ulong a, DataEnum<TKind> b) => a != b._enumValue;
    public static bool operator ==(DataEnum<TKind> a, ulong b) => a._enumValue == b;
    public static bool operator !=(DataEnum<TKind> a, ulong b) => a._enumValue != b;
    /// <summary>
    /// Exact overloads for EnumId are needed: each type converts to the other, so the operators of
    /// both would apply and the compiler could not choose.
    /// </summary>
    public static bool operator ==(EnumId a, DataEnum<TKind> b) => a == b._enumValue;
    public static bool operator !=(EnumId a, DataEnum<TKind> b) => a != b._enumValue;
    public static bool operator ==(DataEnum<TKind> a, EnumId b) => b == a._enumValue;
    public static bool operator !=(DataEnum<TKind> a, EnumId b) => b != a._enumValue;

    public bool Equals(DataEnum<TKind> other) => _enumValue == other._enumValue;
    public bool Equals(EnumId other) => other == _enumValue;
    public bool Equals(ulong other) => _enumValue == other;
    /// <summary>
    /// The boxed type must match exactly: 5UL can be equal, but the int 5 or a DataEnum of another
    /// kind gives false.
    /// </summary>
    public override bool Equals(object? other) => other switch
    {
        DataEnum<TKind> id => Equals(id),
        EnumId id => Equals(id),
        ulong number => Equals(number),
        _ => false,
    };
    /// <summary>
    /// The same hash as the plain ulong and EnumId, which must hold because Equals accepts both.
    /// </summary>
    public override int GetHashCode() => _enumValue.GetHashCode();
    public override string ToString() => _enumValue.ToString(System.Globalization.CultureInfo.InvariantCulture);
}

/// The authored reference to a value of one enumeration.
public abstract class DataEnumRef<TKind> : EnumRef where TKind : IEnumKind
{
    /// <summary>
    /// Takes the number unchecked, so an unset reference becomes an invalid id. A null reference
    /// throws.
    /// </summary>
    public static explicit operator DataEnum<TKind>(DataEnumRef<TKind> reference) => reference.currentValue;
}
