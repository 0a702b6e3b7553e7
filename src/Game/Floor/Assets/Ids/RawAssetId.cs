/*
 * Wraps the number of a record so that it serves as a key in the asset tables without mixing with
 * other ulongs by accident of overload. It is immutable, and AssetId builds its own comparisons on
 * those here.
 */
using System.Globalization;

namespace Game.Floor;

/// The id of one game-data record. 0 is no record.
public readonly partial struct RawAssetId : IEquatable<RawAssetId>, IEquatable<ulong>
{
    private readonly ulong _assetId;

    private RawAssetId(ulong id) => _assetId = id;

    /// <summary>
    /// True for any number but 0, even if no set holds a record with it.
    /// </summary>
    public bool IsValid => _assetId != VantorTools.InvalidRawAssetId;

    public static implicit operator RawAssetId(ulong id) => new(id);
    public static implicit operator ulong(RawAssetId id) => id._assetId;

    public static bool operator ==(RawAssetId a, RawAssetId b) => a._assetId == b._assetId;
    public static bool operator !=(RawAssetId a, RawAssetId b) => a._assetId != b._assetId;
    public static bool operator ==(ulong a, RawAssetId b) => a == b._assetId;
    public static bool operator !=(ulong a, RawAssetId b) => a != b._assetId;
    public static bool operator ==(RawAssetId a, ulong b) => a._assetId == b;
    public static bool operator !=(RawAssetId a, ulong b) => a._assetId != b;

    public bool Equals(RawAssetId other) => _assetId == other._assetId;
    public bool Equals(ulong other) => _assetId == other;
    /// <summary>
    /// Accepts a boxed RawAssetId or ulong only. An AssetId is a class of its own and gives false
    /// here.
    /// </summary>
    public override bool Equals(object? other) => other is RawAssetId id ? Equals(id) : other is ulong number && Equals(number);
    /// <summary>
    /// Must stay equal to the ulong's own hash, because Equals treats the two as interchangeable.
    /// </summary>
    public override int GetHashCode() => _assetId.GetHashCode();
    public override string ToString() => _assetId.ToString(CultureInfo.InvariantCulture);
}
