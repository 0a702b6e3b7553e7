/*
 * Pairs an origin with the layout entry that belongs to it: the factory methods fill in RoomEntry
 * for room enemies and ScaffoldEntry for room scaffolds, and leave both null for the rest.
 */
using Proto;

namespace Game.Battle;

/// How a character came into the battle. `Count` is how many came with it.
public readonly partial record struct CharacterOriginStructure(CharacterOrigin Origin, EnemyLayout.Types.Entry? RoomEntry,
    EnemyLayout.Types.Scaffold? ScaffoldEntry, int Count)
{
    public static CharacterOriginStructure FromMapEnemies() => new(CharacterOrigin.MapEnemies, null, null, 1);
    public static CharacterOriginStructure FromRoomEnemies(EnemyLayout.Types.Entry roomEntry) => new(CharacterOrigin.RoomEnemies, roomEntry, null, 1);
    public static CharacterOriginStructure FromRoomScaffolds(EnemyLayout.Types.Scaffold scaffoldEntry) =>
        new(CharacterOrigin.RoomScaffolds, null, scaffoldEntry, 1);
    public static CharacterOriginStructure FromHero() => new(CharacterOrigin.Hero, null, null, 1);
    /// <summary>
    /// Summons and evolutions may come in groups, so the caller passes the count; the other origins
    /// count 1.
    /// </summary>
    public static CharacterOriginStructure FromSummon(int count) => new(CharacterOrigin.Summon, null, null, count);
    public static CharacterOriginStructure FromEvolution(int count) => new(CharacterOrigin.Evolution, null, null, count);
}
