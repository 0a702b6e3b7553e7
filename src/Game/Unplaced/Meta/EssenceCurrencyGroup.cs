/*
 * Writes the three essence counts into their labels, with no check on the values.
 */
namespace Game.Meta;

public sealed partial class EssenceCurrencyGroup
{
    public void SetCount(int essenceCount, int pureCount, int primalCount)
    {
        EssenceCountText.SetNumber(essenceCount);
        EssencePureCountText.SetNumber(pureCount);
        EssencePrimalCountText.SetNumber(primalCount);
    }
}
