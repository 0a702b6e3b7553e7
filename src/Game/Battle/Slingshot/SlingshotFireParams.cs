namespace Game.Battle;

/// Where a flight goes, as a point of the grid, and how far the slingshot was pulled, 0 to 1.
public record struct SlingshotFireParams(Vector2 GridSpaceTarget, float Magnitude)
{
    public readonly void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteVector2AbsPos(GridSpaceTarget);
        writer.WriteFloat(Magnitude);
    }

    public static SlingshotFireParams Deserialize(TypedBinaryReader reader) => new(reader.ReadVector2AbsPos(), reader.ReadFloat());
}
