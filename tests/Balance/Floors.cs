namespace Balance;

/// The dungeons in the order in which players reach them, and how strong a team is by then.
internal static class Floors
{
    private const float First = 2.5f, PerFloor = 2.25f;

    /// Of somebody who came through the first area without ever losing, and spent all there was.
    private static readonly float[] _newcomers = [1, 3.3f, 4.3f, 5];

    public static readonly string[] All =
        ["moss", "moss_floor_02", "moss_floor_03", "moss_floor_04", "workshop_1", "workshop_2", "workshop_3", "grotto_1", "grotto_2", "grotto_3", "harbour_1", "harbour_2", "harbour_3"];

    public static float ExpectedLevel(string dungeon) =>
        Math.Max(0, Array.IndexOf(All, dungeon)) is var floor && floor < _newcomers.Length ? _newcomers[floor] : First + PerFloor * floor;
}
