/*
 * Short forms for labels: setting a localized text from a stored reference, a number as text, and
 * the alpha value.
 */
using Engine.Ui;
using Game.Floor;
using Proto.Ui;

namespace Game.Ui;

public static class LocalizedTextLabelExtensions
{
    /// A reference without table or key leaves the label as it is.
#pragma warning disable CS0612      // stored messages still have it
    public static void SetLocalizationReference(this LocalizedTextLabel label, LocalizedRef? reference)
#pragma warning restore CS0612
    {
        // The pattern also fails for a null reference or a null Key, so the table lookup only runs
        // with a valid table and a key of at least one character.
        if (reference is { Table: not LocalizationTable.Invalid, Key.Length: > 0 })
            label.SetLocalizationReference(LocalizationGlobals.GetTable(reference.Table, LocalizationTable.General), reference.Key);
    }
}

public static class TextLabelExtensions
{
    public static void SetText(this Label label, long number) => label.SetNumber(number);
    public static void SetAlpha(this Label label, float alpha) => label.Alpha = alpha;
}
