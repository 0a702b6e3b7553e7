using Game.Floor;

namespace Game.Meta;

/// What a dungeon's stars are given for, in the same words on every screen.
internal static class StarTexts
{
    public const int MostStars = 3;

    public static readonly IReadOnlyList<LocalizedKey> Goals = [LocalizationEntries.STAR_WIN, LocalizationEntries.STAR_ALL_HEARTS,
        LocalizationEntries.STAR_NOBODY_DOWN];

    /// After a victory with so many.
    public static LocalizedKey NextStep(int stars) =>
        stars switch { >= MostStars => LocalizationEntries.STAR_ALL, 2 => LocalizationEntries.STAR_NEXT_NOBODY_DOWN,
            _ => LocalizationEntries.STAR_NEXT_HEARTS };
}
