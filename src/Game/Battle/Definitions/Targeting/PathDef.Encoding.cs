/*
 * Copies flight paths and their points, and writes and reads them as a run of values without
 * names. A path writes the number of its points, the points, and then its own settings; reading
 * must follow the same order. PathDef hands each point to PathPointDef and the optional catch area
 * to CatchAreaDef.
 */
namespace Game.Battle;

public sealed partial class PathDef
{
    /// All but the points stays as it is.
    public PathDef CopyWithPoints(PathPointDef[] newPoints)
    {
        // The clone is shallow: the power and the catch area are shared with the source, only the
        // array of points is replaced.
        var copy = (PathDef)MemberwiseClone();
        copy.PathPoints = newPoints;
        return copy;
    }

    /// The effect and the power stay behind.
    public void Serialize(TypedBinaryWriter writer)
    {
        // The points must be set, since null throws here; an empty array is fine and writes 0.
        writer.WriteInt(PathPoints!.Length);
        foreach (var point in PathPoints) point.Serialize(writer);
        writer.WriteBool(ShouldVfxRotateWithParent);
        writer.WriteFloat(MinSegmentLength);
        writer.WriteBool(OverrideLastPoint);
        writer.WriteInt(PowerDefTriggerAtPoint);
        // Tells the reader whether a catch area follows; without it the delay would be read as
        // part of one.
        writer.WriteBool(PowerCatchArea is not null);
        PowerCatchArea?.Serialize(writer);
        writer.WriteFloat(Delay);
    }

    /// <summary>
    /// RunningVfx and Power are not in the data and keep their defaults, so the caller has to
    /// supply them.
    /// </summary>
    public static PathDef Deserialize(TypedBinaryReader reader)
    {
        // Read before the initialiser below, because the points come first in the data.
        var points = new PathPointDef[reader.ReadCount(PathPointDef.LeastBytes)];
        for (int i = 0; i < points.Length; i++) points[i] = PathPointDef.Deserialize(reader);
        return new PathDef
        {
            PathPoints = points,
            ShouldVfxRotateWithParent = reader.ReadBool(),
            MinSegmentLength = reader.ReadFloat(),
            OverrideLastPoint = reader.ReadBool(),
            PowerDefTriggerAtPoint = reader.ReadInt(),
            PowerCatchArea = reader.ReadBool() ? CatchAreaDef.Deserialize(reader) : null,
            Delay = reader.ReadFloat(),
        };
    }
}

public sealed partial class PathPointDef
{
    /// Seven floats, a whole number and two truth values, each with its kind in front.
    internal const int LeastBytes = 7 * 5 + 2 + 2 * 2;

    public PathPointDef CopyWithCoordsScalingAndSegmentType(float[] coord, bool[] canScale, SegmentTypes segmentType)
    {
        // The new arrays are taken over as they are, not copied, so later changes to them show in
        // the point.
        var copy = (PathPointDef)MemberwiseClone();
        (copy.Coordinate, copy.CanScale, copy.SegmentType) = (coord, canScale, segmentType);
        return copy;
    }

    public void Serialize(TypedBinaryWriter writer)
    {
        // Exactly two entries of Coordinate and CanScale are written, without a length; a null or
        // shorter array throws.
        writer.WriteFloat(Coordinate![0]);
        writer.WriteFloat(Coordinate[1]);
        writer.WriteInt((int)SegmentType);
        writer.WriteFloat(AmplitudeMultiplier);
        writer.WriteFloat(Speed);
        writer.WriteBool(CanScale![0]);
        writer.WriteBool(CanScale[1]);
        writer.WriteFloat(RotationSpeed);
        writer.WriteFloat(PreviewWidth);
        writer.WriteFloat(WaitTime);
    }

    public static PathPointDef Deserialize(TypedBinaryReader reader) => new()
    {
        Coordinate = [reader.ReadFloat(), reader.ReadFloat()],
        SegmentType = (SegmentTypes)reader.ReadInt(),
        AmplitudeMultiplier = reader.ReadFloat(),
        Speed = reader.ReadFloat(),
        CanScale = [reader.ReadBool(), reader.ReadBool()],
        RotationSpeed = reader.ReadFloat(),
        PreviewWidth = reader.ReadFloat(),
        WaitTime = reader.ReadFloat(),
    };
}
