/*
 * Compares, writes and reads a float as a battle state field.
 */
namespace Game.Battle.States;

public readonly struct FloatField : IFieldKind<float>
{
    /// <summary>
    /// Exact, without tolerance: the smallest change counts, and NaN differs even from NaN.
    /// </summary>
    public bool Differ(float a, float b) => a != b;
    public void Write(TypedBinaryWriter writer, float value) => writer.WriteUntaggedFloat(value);
    public float Read(TypedBinaryReader reader) => reader.ReadUntaggedFloat();
}
