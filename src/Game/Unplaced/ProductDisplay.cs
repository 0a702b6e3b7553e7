using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using static Game.Floor.LocalizationEntries;
using static Game.Meta.CardLayoutOption;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace Game.Meta;

public sealed partial class ProductDisplay
{
    public bool GetProductUnlockMessage(ShopProductV2 product, out LocalizedKey? locKey, out object[]? locParams)
    {
        (locKey, locParams) = (null, null);
        return false;
    }
}
