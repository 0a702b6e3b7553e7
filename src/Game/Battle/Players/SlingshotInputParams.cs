namespace Game.Battle;

/// How the slingshot is pulled: the direction of the flight, and how far, 0 to 1.
public readonly record struct SlingshotInputParams(Vector2 Direction, float Magnitude)
{
    public static readonly SlingshotInputParams Invalid = default;

    public bool IsValid { get; } = true;

    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteVector2RelPos(Direction);
        writer.WriteFloat(Magnitude);
    }

    public static SlingshotInputParams Deserialize(TypedBinaryReader reader) => new(reader.ReadVector2RelPos(), reader.ReadFloat());
}
