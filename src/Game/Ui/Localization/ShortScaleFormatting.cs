/*
 * Picks the largest listed power of ten that a number reaches, divides by it and puts the result
 * into the localized format of that power; smaller numbers are written out in full.
 */
using Game.Floor;

namespace Game.Ui;

/// Large numbers in thousands, millions and billions.
public static class ShortScaleFormatting
{
    public static readonly IReadOnlyDictionary<int, LocalizedKey> SCORE_FORMAT_KEYS = new Dictionary<int, LocalizedKey>
    {
        [3] = LocalizationEntries.UI_SHORT_FORMAT_K, [6] = LocalizationEntries.UI_SHORT_FORMAT_M, [9] = LocalizationEntries.UI_SHORT_FORMAT_B,
    };

    public static string IntToShortScaleFormattedString(long i, string formatString, float threshold)
    {
        int power = 0;
        // With a threshold of 10, thousands begin at 10,000: 9,999 stays in full and 12,500 is
        // passed on as 12.5. Math.Abs works on a double, since it would throw for the lowest long.
        foreach (int known in SCORE_FORMAT_KEYS.Keys)
            if (known > power && Math.Abs((double)i) >= Math.Round(Math.Pow(10, known) * threshold)) power = known;
        return power == 0
            ? i.ToString(Engine.Texts.Culture)
            : SCORE_FORMAT_KEYS[power].GetLocalizedString([((float)(i / Math.Pow(10, power))).ToString(formatString, Engine.Texts.Culture)]);
    }
}
