/*
 * Writes values to a binary buffer, each as a type tag followed by its untagged content.
 * TypedBinaryReader checks that tag, so the tag and the order of the parts have to match on both
 * sides.
 */
using System.Text;

namespace Game.Battle;

public partial class TypedBinaryWriter
{
    /// The whole buffer, which may be longer than what is written.
    public byte[] Buffer => _buffer;

    public void WriteLong(long v)
    {
        WriteType(TypedBinary.Type.Long);
        WriteUntaggedLong(v);
    }

    /// In steps of `q`.
    public void WriteFloat(float v, float q)
    {
        // Only the value follows the tag, not q, so the reader has to know the step already.
        WriteType(TypedBinary.Type.QFloat);
        WriteUntaggedFloat(v, q);
    }

    /// Without a length.
    public void WriteChars(char[] chars, int index, int count)
    {
        WriteType(TypedBinary.Type.Chars);
        var range = chars.AsSpan(index, count);
        // The bytes are counted first, so that Take reserves exactly what is filled. Characters
        // outside ASCII need more than one: "é" takes two.
        Encoding.UTF8.GetBytes(range, Take(Encoding.UTF8.GetByteCount(range)));
    }

    public void WriteVector2(Vector2 v, float q)
    {
        WriteType(TypedBinary.Type.QVector2);
        WriteUntaggedVector2(v, q);
    }

    public void WriteVector2Int(Vector2Int v)
    {
        WriteType(TypedBinary.Type.Vector2Int);
        WriteUntaggedInt(v.X);
        WriteUntaggedInt(v.Y);
    }

    public void WriteVector3Int(Vector3Int v)
    {
        WriteType(TypedBinary.Type.Vector3Int);
        WriteUntaggedInt(v.X);
        WriteUntaggedInt(v.Y);
        WriteUntaggedInt(v.Z);
    }

    public void WriteRectInt(RectInt v)
    {
        WriteType(TypedBinary.Type.RectInt);
        WriteUntaggedInt(v.X);
        WriteUntaggedInt(v.Y);
        WriteUntaggedInt(v.Width);
        WriteUntaggedInt(v.Height);
    }
}
