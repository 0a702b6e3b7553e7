using Game.Floor;
using Game.Ui;
using Proto;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;

namespace Game.Meta;

/// Where a purchase for money began, and how long the product had been there. The backend gets it with the purchase.
public sealed class ProductIapAnalytics
{
    public IAPClientContext IapClientContext { get; } = new() { ProductSecondsRemaining = -1, ProductSecondsSinceOffered = -1, ListIdx = -1, ListCount = -1 };

    public void SetIapLocation(Location location) => IapClientContext.IapLocation = location;
    public void SetUpForUiElement(Component uiElement) => IapClientContext.IapUiElement = uiElement.GetType().Name;
    public void SetUpForModal(Modal modal) => SetUpForUiElement(modal);
    public void SetUiList(int listIdx, int listCount) => (IapClientContext.ListIdx, IapClientContext.ListCount) = (listIdx, listCount);

    public void SetUpForProductTemplateController(ProductUiTemplateControllerBase? productTemplateController)
    {
        if (productTemplateController is not null) IapClientContext.ProductSecondsRemaining = productTemplateController.LastSecondsLeft;
    }

    public void SetUpForProduct(ShopProductV2? product)
    {
        if (product is not null && Shell.Instance is not null && Rozaru.Player.Get() is { } player)
            IapClientContext.ProductSecondsSinceOffered = ShopUtils.CalcProductShelfTime(product, player);
    }
}
