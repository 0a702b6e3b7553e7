/*
 * Gives the other stat builders one way to add entries, as a number, a text or a localized key.
 * The overloads all end in the Put that takes a StatsPair, which refuses a second entry of the
 * same type.
 */
using Game.Floor;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// <summary>
    /// Tenths drops a trailing zero, so 2 stays 2 and 2.46 becomes 2.5. Percent only appends the
    /// sign: pass 25, not 0.25.
    /// </summary>
    private const string Whole = "{0:0}", Tenths = "{0:0.#}", Plain = "{0}", Percent = "{0:0}%";

    /// Small gains would round to nothing.
    private static string FormatOfBenefit(float benefit) => benefit >= 1 ? Whole : Tenths;

    /// A kind of stat stands in a list once: the first one counts.
    private static StatsPair? Put(this StatsOutputData list, StatType type, StatsPair pair)
    {
        // Null tells the caller that nothing was added.
        if (!list.HasValue(type)) return list.Add(type, pair);
        EngineConsole.Warning($"{list.StatsDataType} has {type} twice; only the first is shown.");
        return null;
    }

    private static void Put(this StatsOutputData list, StatType type, LocalizedKey key) =>
        list.Put(type, new StatsPair(type, key, CardSetup.FormatType.Unspecified));

    private static void PutText(this StatsOutputData list, StatType type, string text) => list.Put(type, new StatsPair(type, text));

    /// <summary>
    /// The benefit is set only on a pair that was really added, and borrows the value's format and
    /// key unless given its own.
    /// </summary>
    private static void Put(this StatsOutputData list, StatType type, float value, string format, LocalizedKey? key = null,
        float benefit = 0, string? benefitFormat = null, LocalizedKey? benefitKey = null, CardSetup.FormatType cardFormat = CardSetup.FormatType.Unspecified) =>
        list.Put(type, new StatsPair(type, format, value, key, cardFormat))?.SetBenefitValue(benefit, benefitFormat ?? format, benefitKey ?? key);

    private static string Text(float value, string format) => string.Format(Engine.Texts.Culture, format, value);
}
