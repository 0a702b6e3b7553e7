/*
 * Passes a single amount as both numbers of the two-amount overload.
 */
namespace Game.Meta;

public sealed partial class ProductResourceCounter
{
    public void SetAmount(int amount, Color textColor, Color shadowColor) => SetAmount(amount, amount, textColor, shadowColor);
}
