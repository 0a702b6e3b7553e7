namespace Balance;

/// The dungeons in the order in which players reach them, and how strong a team is by then: in Mossgate that of somebody who never lost, later that of a player
/// of some weeks.
internal static class Floors
{
    private static readonly (string Dungeon, float Level)[] _floors =
    [
        ("moss", 1), ("moss_floor_02", 3.3f), ("moss_floor_03", 4.3f), ("moss_floor_04", 5),
        ("workshop_1", 6.5f), ("workshop_2", 8.5f), ("workshop_3", 10.5f),
        ("grotto_1", 12.5f), ("grotto_2", 15), ("grotto_3", 17.5f),
        ("harbour_1", 20.5f), ("harbour_2", 24), ("harbour_3", 28),
    ];

    public static readonly string[] All = [.. _floors.Select(floor => floor.Dungeon)];

    public static float ExpectedLevel(string dungeon) =>
        Array.Find(_floors, floor => floor.Dungeon == dungeon) is { Dungeon: not null } known ? known.Level : 1;
}
