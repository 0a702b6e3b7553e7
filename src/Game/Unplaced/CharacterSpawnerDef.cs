/*
 * Holds a spawner's rate and destination, with a flag beside the destination.
 */
namespace Game.Battle;

public sealed partial class CharacterSpawnerDef
{
    public float spawnRate;
    public Vector2 destination;
    public bool destinationSet;
}
