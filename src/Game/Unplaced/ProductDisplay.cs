/*
 * Answers for any product that there is no unlock message.
 */
using Game.Floor;
using Proto;

namespace Game.Meta;

public sealed partial class ProductDisplay
{
    /// <summary>
    /// Both outputs are null along with the false result, so callers must look at the result first.
    /// </summary>
    public bool GetProductUnlockMessage(ShopProductV2 product, out LocalizedKey? locKey, out object[]? locParams)
    {
        (locKey, locParams) = (null, null);
        return false;
    }
}
