/*
 * Converts protobuf messages to plain values: the wrappers copy their message into flat fields
 * before serialization, and the extensions turn 2D transforms into floats or a Vector4 and measure
 * the time to a range. The wrappers and the Vector4 conversion both go through ToFloat.
 */
using Proto;
using Proto.Math;

namespace Game.Floor;

public sealed partial class CardArrangementWrapper
{
    public void OnBeforeSerialize()
    {
        Read(Proto.CardTrs, ref cardTrsX, ref cardTrsY, ref cardTrsA, ref cardTrsS);
        Read(Proto.ImageTrs, ref imageTrsX, ref imageTrsY, ref imageTrsA, ref imageTrsS);
        Read(Proto.CounterTrs, ref counterTrsX, ref counterTrsY, ref counterTrsA, ref counterTrsS);
    }

    private static void Read(Uniform2dTRS? trs, ref float x, ref float y, ref float angle, ref float scale)
    {
        // Set first because a null trs skips ToFloat altogether: scale is then 1, while x, y and
        // angle keep their earlier values.
        scale = 1;
        trs?.ToFloat(out x, out y, out angle, out scale);
    }
}

public sealed partial class RewardResourceRefWrapper
{
    /// <summary>
    /// The two tuples are matched by position, so a new field must go in the same place in both.
    /// </summary>
    public void OnBeforeSerialize() =>
        (proxyResourceType, proxyRarity, proxyElement, proxyEssenceType, proxyCharacterId, proxySpellId, proxyResourceIndex) =
        (Proto.Type, Proto.Rarity, Proto.Element, Proto.Token, Proto.Character, Proto.Spell, Proto.ResourceIndex);
}

public static partial class TimeRangeExtension
{
    /// Until it begins, or, negative, since it ended; 0 in between.
    public static long TimeTillRange(this TimeRange timeRange, long now)
    {
        // For a range of 100 to 200, now 70 gives 30, 200 gives 0 and 230 gives -30. A missing
        // bound compares as false, so that side is open.
        if (timeRange.To?.Seconds < now) return timeRange.To.Seconds - now;
        return now < timeRange.From?.Seconds ? timeRange.From.Seconds - now : 0;
    }
}

public static partial class Uniform2dTRSExtension
{
    /// <summary>
    /// W is the scale, hence the 1.
    /// </summary>
    public static readonly Vector4 Identity = new(0, 0, 0, 1);

    public static Vector4 ToVector4(this Uniform2dTRS uniform2dTRS)
    {
        uniform2dTRS.ToFloat(out float x, out float y, out float z, out float w);
        return new Vector4(x, y, z, w);
    }

    public static void FromVector4(this Uniform2dTRS uniform2dTRS, Vector4 input) => uniform2dTRS.FromFloat(input.X, input.Y, input.Z, input.W);

    /// <summary>
    /// A missing position reads as 0, 0; rotation, in degrees, becomes z and scale becomes w, both
    /// unchanged.
    /// </summary>
    public static void ToFloat(this Uniform2dTRS uniform2dTRS, out float x, out float y, out float z, out float w) =>
        (x, y, z, w) = (uniform2dTRS.Position?.X ?? 0, uniform2dTRS.Position?.Y ?? 0, uniform2dTRS.RotationDegrees, uniform2dTRS.Scale);
}
