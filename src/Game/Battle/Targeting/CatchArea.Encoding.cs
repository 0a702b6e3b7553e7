/*
 * Writes an area to a binary stream and reads it back. Both methods start with the shape number,
 * go on with the two altitudes and end with the fields of that shape alone; None and AimTarget are
 * just the number. Reading relies on the order of writing, so a change to one method needs the
 * same change in the other.
 */
namespace Game.Battle;

public partial struct CatchArea
{
    /// A path of no points: its count, five more values and their kinds.
    private const int LeastPathBytes = 20;

    public readonly void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteInt((int)AreaShape);
        if (AreaShape is Shape.None or Shape.AimTarget) return;
        // The number is already written here. Deserialize also stops after an unknown number and
        // gives None, so both sides use up the same part of the stream.
        if (AreaShape is < Shape.None or > Shape.MultiplePaths)
        {
            Log.Combat?.Warning($"Unknown CatchArea shape {AreaShape}");
            return;
        }
        writer.WriteInt(MinRelativeAltitude);
        writer.WriteInt(MaxRelativeAltitude);
        switch (AreaShape)
        {
            case Shape.Circle:
                writer.WriteFloat(CircleRadius);
                break;
            case Shape.Line:
                writer.WriteFloat(LineLength);
                writer.WriteFloat(LineWidth);
                break;
            case Shape.Cone:
                writer.WriteFloat(ConeAngle);
                writer.WriteFloat(ConeLength);
                writer.WriteFloat(ConeMinWidth);
                break;
            case Shape.Path:
                writer.WriteFloat(PathScale);
                writer.WriteFloat(PathWidth);
                // A Path area must have its SourcePath by now, because no mark for a missing one
                // is written.
                SourcePath!.Serialize(writer);
                break;
            case Shape.MultiplePaths:
                writer.WriteFloat(PathScale);
                writer.WriteFloat(PathWidth);
                // A missing list is written as 0 and comes back as an empty array, not as null.
                writer.WriteInt(SourcePathList?.Length ?? 0);
                foreach (var path in SourcePathList ?? []) path.Serialize(writer);
                break;
        }
    }

    public static CatchArea Deserialize(TypedBinaryReader reader)
    {
        // The cast takes any number, even one without a name in the enum, which is why the range
        // is checked below.
        var shape = (Shape)reader.ReadInt();
        switch (shape)
        {
            case Shape.None: return None;
            case Shape.AimTarget: return AimTarget;
            case < Shape.None or > Shape.MultiplePaths:
                Log.Combat?.Warning($"Unknown CatchArea shape {shape}");
                return None;
        }
        // Initializers run in the order they are written, so the minimum is read before the
        // maximum, as Serialize wrote them. The tuples below also read from left to right.
        var area = new CatchArea { AreaShape = shape, MinRelativeAltitude = reader.ReadInt(), MaxRelativeAltitude = reader.ReadInt() };
        switch (shape)
        {
            case Shape.Circle:
                area.CircleRadius = reader.ReadFloat();
                break;
            case Shape.Line:
                (area.LineLength, area.LineWidth) = (reader.ReadFloat(), reader.ReadFloat());
                break;
            case Shape.Cone:
                (area.ConeAngle, area.ConeLength, area.ConeMinWidth) = (reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat());
                break;
            case Shape.Path:
                (area.PathScale, area.PathWidth, area.SourcePath) = (reader.ReadFloat(), reader.ReadFloat(), PathDef.Deserialize(reader));
                break;
            case Shape.MultiplePaths:
                (area.PathScale, area.PathWidth) = (reader.ReadFloat(), reader.ReadFloat());
                // The array gets its full length before the first path is read, so the count alone
                // decides its memory. LeastPathBytes tells ReadCount how small a path can be and
                // has to follow the format of PathDef.
                area.SourcePathList = new PathDef[reader.ReadCount(LeastPathBytes)];
                for (int i = 0; i < area.SourcePathList.Length; i++) area.SourcePathList[i] = PathDef.Deserialize(reader);
                break;
        }
        return area;
    }
}
