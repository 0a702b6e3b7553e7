/*
 * Compares, writes and reads any enumeration as a battle state field, by way of a 64-bit number.
 */
namespace Game.Battle.States;

public readonly struct EnumField<E> : IFieldKind<E> where E : struct, Enum
{
    public bool Differ(E a, E b) => !EqualityComparer<E>.Default.Equals(a, b);
    /// <summary>
    /// Negative values survive: -1 is written as the largest `ulong`, and the cast in `Read` makes
    /// it -1 again.
    /// </summary>
    public void Write(TypedBinaryWriter writer, E value) => writer.WriteUntaggedULong((ulong)Convert.ToInt64(value));
    public E Read(TypedBinaryReader reader) => (E)Enum.ToObject(typeof(E), (long)reader.ReadUntaggedULong());
}
