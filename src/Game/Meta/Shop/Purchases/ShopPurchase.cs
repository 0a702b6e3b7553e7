using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Buys for the game's currencies from within a dialog, which closes when the purchase is through.
internal static class ShopPurchase
{
    public static void Start(Modal dialog, ShopProductV2 product, Action? onSuccess)
    {
        if (Shell.Instance is not { GameActions.IsRunning: false } || dialog.IsClosing) return;      // a second tap buys nothing
        if (!product.CanPlayerAfford())
        {
            TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
            return;
        }
        GlobalAudioHandler.Instance?.PlayPurchaseSound(product.PriceCase);
        Rozaru.Shop.Get()?.PurchaseProduct(product, new GameActionCallback(_ =>
        {
            if (dialog.Exists()) dialog.Close();
            onSuccess?.Invoke();
        }));
    }
}
