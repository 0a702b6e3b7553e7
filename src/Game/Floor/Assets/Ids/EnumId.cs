/*
 * Wraps a ulong without saying which enumeration it belongs to; DataEnum adds that. The number
 * moves in and out through implicit conversions and is compared as it stands.
 */
namespace Game.Floor;

/// The id of one value of an enumeration that is defined in data. 0 is no value.
public readonly partial struct EnumId : IEquatable<EnumId>, IEquatable<ulong>
{
    private readonly ulong _enumValue;

    /// <summary>
    /// Private, so code outside creates an id by converting a ulong.
    /// </summary>
    private EnumId(ulong value) => _enumValue = value;

    /// <summary>
    /// Equal to a default EnumId, since both hold 0.
    /// </summary>
    public static EnumId Invalid => VantorTools.InvalidEnumValueId;

    public bool IsValid => _enumValue != VantorTools.InvalidEnumValueId;

    public static implicit operator EnumId(ulong value) => new(value);
    public static implicit operator ulong(EnumId id) => id._enumValue;

    public static bool operator ==(EnumId a, EnumId b) => a._enumValue == b._enumValue;
    public static bool operator !=(EnumId a, EnumId b) => a._enumValue != b._enumValue;
    public static bool operator ==(ulong a, EnumId b) => a == b._enumValue;
    public static bool operator !=(ulong a, EnumId b) => a != b._enumValue;
    public static bool operator ==(EnumId a, ulong b) => a._enumValue == b;
    public static bool operator !=(EnumId a, ulong b) => a._enumValue != b;

    public bool Equals(EnumId other) => _enumValue == other._enumValue;
    public bool Equals(ulong other) => _enumValue == other;
    /// <summary>
    /// A boxed number counts only if it is a ulong; a boxed int is unequal whatever its value.
    /// </summary>
    public override bool Equals(object? other) => other is EnumId id ? Equals(id) : other is ulong number && Equals(number);
    /// <summary>
    /// Matches the hash of the plain ulong, as Equals accepts one.
    /// </summary>
    public override int GetHashCode() => _enumValue.GetHashCode();
}
