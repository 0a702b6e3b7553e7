namespace Game.Battle;

/// Several reads in one expression.
public sealed partial class TypedBinaryReader
{
}
