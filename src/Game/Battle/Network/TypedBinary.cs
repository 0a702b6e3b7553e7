namespace Game.Battle;

/// What both ends of the battle's tagged encoding share. Every value follows a byte that names its kind,
/// so that a reader out of step fails at the first value.
public static class TypedBinary
{
    public enum Type : byte
    {
        Bool, Byte, Int, UInt, Long, ULong, Float, QFloat, String, Chars, RawBytes, BytesWithSize, Vector2, QVector2, Vector3,
        Rect, Vector2Int, Vector3Int, RectInt, SyncedObjectId, ProtoObject, TypedObject, DebugTag,
    }

    /// Writes itself into a message. Made anew and asked to read itself on the other side.
    public interface TypedSerialized
    {
        void Write(TypedBinaryWriter writer);
        void Read(TypedBinaryReader reader);
    }

    /// A marker between the sections of a payload.
    public static uint Tag(char c1, char c2, char c3, char c4) => (uint)c1 << 24 | (uint)c2 << 16 | (uint)c3 << 8 | c4;

    /// `q` is the size of a step. Halves round to even.
    public static long Quantize(float v, float q) => (long)Math.Round((double)(v / q), MidpointRounding.ToEven);
    public static float UnQuantize(long l, float q) => l * q;

    public static bool Equal(float a, float b, float q) => Quantize(a, q) == Quantize(b, q);
    public static bool Equal(Vector2 a, Vector2 b, float q) => Equal(a.X, b.X, q) && Equal(a.Y, b.Y, q);
}
