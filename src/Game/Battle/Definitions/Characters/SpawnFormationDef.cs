namespace Game.Battle;

/// How new characters are spread over a shape.
public sealed class SpawnFormationDef
{
    public enum ShapeDistribution { OnOrigin, EvenlyOnPerimeter, RandomlyOnPerimeter, EvenlyOnCenterLine, RandomlyOnCenterLine, RandomlyInArea }

    public CatchAreaDef? Shape;
    public ShapeDistribution Distribution;
}

/// Where the summons of a character appear.
public sealed class SpawnCharacterOffsetDef
{
    public float SpawnOffsetX, SpawnOffsetY, SpawnOffsetMinX, SpawnOffsetMaxX, SpawnOffsetMinY, SpawnOffsetMaxY, SpawnOffsetRadius;
    public bool UseCharacterPosition = true;
}
