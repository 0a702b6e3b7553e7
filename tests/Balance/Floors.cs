namespace Balance;

/// The dungeons in the order in which players reach them, and how strong a team is by then.
internal static class Floors
{
    private const float First = 2.5f, PerFloor = 2.25f;

    public static readonly string[] All =
        ["moss", "moss_floor_02", "moss_floor_03", "moss_floor_04", "workshop_1", "workshop_2", "workshop_3", "grotto_1", "grotto_2", "grotto_3", "harbour_1", "harbour_2", "harbour_3"];

    public static float ExpectedLevel(string dungeon) => First + PerFloor * Math.Max(0, Array.IndexOf(All, dungeon));
}
