using Game.Floor;

namespace Game.Meta;

/// What a dungeon's stars are given for, in the same words on every screen.
internal static class StarTexts
{
    public const int MostStars = 3;

    public static readonly IReadOnlyList<LocalizedKey> Goals = [Key("win"), Key("all_hearts"), Key("nobody_down")];

    public static readonly LocalizedKey Yours = Key("yours"), Next = Key("next"), InTheLastRoom = Key("last_room");

    private static readonly LocalizedKey _nextIsHearts = Key("next_hearts"), _nextIsNobodyDown = Key("next_nobody_down"), _all = Key("all");

    /// After a victory with so many.
    public static LocalizedKey NextStep(int stars) => stars switch { >= MostStars => _all, 2 => _nextIsNobodyDown, _ => _nextIsHearts };

    private static LocalizedKey Key(string entry) => new("MenuTexts", "star:" + entry);
}
