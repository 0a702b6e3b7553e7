namespace Game.Battle.States;

public readonly struct Vector2Field : IFieldKind<Vector2>
{
    private const float SameSqrDistance = 1e-10f;

    public bool Differ(Vector2 a, Vector2 b) => (a - b).SqrLength >= SameSqrDistance;
    public void Write(TypedBinaryWriter writer, Vector2 value) => writer.WriteUntaggedVector2(value);
    public Vector2 Read(TypedBinaryReader reader) => reader.ReadUntaggedVector2();
}
