/*
 * Writes an amount or a range of amounts into a label.
 */
using Engine.Ui;
using Proto.Math;

namespace Game.Meta;

public sealed partial class PurchaseChestModal
{
    public void SetAmountText(IntRange minMaxRange, Label amountText, string prefix)
    {
        var (least, most) = (minMaxRange.Min, minMaxRange.Max);
        // The parent is hidden, and the label with it, when both ends are 0; the label must
        // therefore have a parent.
        amountText.Transform.Parent!.Object.ActiveSelf = least != 0 || most != 0;
        // With the prefix x, 5 to 5 reads x5 and 5 to 8 reads x5-8.
        amountText.Text = least == most ? $"{prefix}{least}" : $"{prefix}{least}-{most}";
    }
}
