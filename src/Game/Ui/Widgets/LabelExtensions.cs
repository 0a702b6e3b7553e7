using Engine.Ui;
using Game.Floor;
using Proto.Ui;

namespace Game.Ui;

public static class LocalizedTextLabelExtensions
{
    /// A reference without table or key leaves the label as it is.
    public static void SetLocalizationReference(this LocalizedTextLabel label, LocalizedRef? reference)
    {
        if (reference is { Table: not LocalizationTable.Invalid, Key.Length: > 0 })
            label.SetLocalizationReference(LocalizationGlobals.GetTable(reference.Table, LocalizationTable.General), reference.Key);
    }
}

public static class TextLabelExtensions
{
    public static void SetText(this Label label, long number) => label.SetNumber(number);
    public static void SetAlpha(this Label label, float alpha) => label.Alpha = alpha;
}
