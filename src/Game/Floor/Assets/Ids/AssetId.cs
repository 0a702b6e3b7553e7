/*
 * Wraps a RawAssetId in a class whose type arguments keep ids of different record kinds apart at
 * compile time. Comparison, hash and text are all passed on to the raw id, so both forms of one id
 * agree.
 */
using Google.Protobuf;

namespace Game.Floor;

/// The id of a record of one kind. May be absent, which differs from every id.
public partial class AssetId<TWrapper, TRaw> : IEquatable<AssetId<TWrapper, TRaw>>, IEquatable<RawAssetId>
    where TWrapper : AssetWrapper<TRaw>, new()
    where TRaw : class, IMessage, new()
{
    /// <summary>
    /// Leaves the raw id at 0, which is still a present object: it does not equal a null reference.
    /// </summary>
    public AssetId() { }
    public AssetId(RawAssetId id) => RawAssetId = id;
    public AssetId(ulong id) => RawAssetId = id;

    public RawAssetId RawAssetId { get; }

    /// <summary>
    /// Throws on a null id, because there is no number to give.
    /// </summary>
    public static implicit operator ulong(AssetId<TWrapper, TRaw> id) => id.RawAssetId;

    /// <summary>
    /// Tests with `is null`, which does not call this operator again.
    /// </summary>
    public static bool operator ==(AssetId<TWrapper, TRaw>? a, AssetId<TWrapper, TRaw>? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(AssetId<TWrapper, TRaw>? a, AssetId<TWrapper, TRaw>? b) => !(a == b);
    /// <summary>
    /// A null id differs even from raw id 0.
    /// </summary>
    public static bool operator ==(RawAssetId a, AssetId<TWrapper, TRaw>? b) => b is not null && b.RawAssetId == a;
    public static bool operator !=(RawAssetId a, AssetId<TWrapper, TRaw>? b) => !(a == b);
    public static bool operator ==(AssetId<TWrapper, TRaw>? a, RawAssetId b) => b == a;
    public static bool operator !=(AssetId<TWrapper, TRaw>? a, RawAssetId b) => !(b == a);

    public bool Equals(AssetId<TWrapper, TRaw>? other) => other is not null && RawAssetId == other.RawAssetId;
    public bool Equals(RawAssetId other) => RawAssetId == other;
    /// <summary>
    /// Compares by the generic type, so a derived id such as GameModeAssetId with 7 equals a plain
    /// AssetId of the same kind with 7. A boxed RawAssetId or ulong is also accepted.
    /// </summary>
    public override bool Equals(object? other) => other is AssetId<TWrapper, TRaw> id ? Equals(id) : RawAssetId.Equals(other);
    public override int GetHashCode() => RawAssetId.GetHashCode();
    public override string ToString() => RawAssetId.ToString();
}
