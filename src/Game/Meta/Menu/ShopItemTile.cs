/*
 * Builds the tile for one product: title, contents and a payment button. Everything is read from
 * the product once, in Create, except the check before a purchase, so a changed product needs a
 * new tile.
 */
using Engine.Ui;
using Proto;

namespace Game.Meta;

/// What is sold, and the button that buys it.
public sealed class ShopItemTile : Component
{
    public static readonly Vector2 Size = new(216, 290);

    public static ShopItemTile Create(Transform shelf, ShopProductV2 product)
    {
        var tile = Kit.Frame(shelf, "row").Rect;
        var name = GameKit.Print(tile, 26);
        name.Rect.Top(56, 12, 12);
        name.SmallestSize = 18;
        name.SetLocalizationReference(new LocalizedKey(LocalizationEntries.LOC_METAGAME_TEXTS, product.Title));

        var content = ProductContentArea.Create(tile.AddRect("Content").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 12), new Vector2(200, 135)));
        if (product.ChestContent is { } chest) content.Fill(chest, CardCollection.CardSettingsWithToast);
        else content.Fill(product.Prize, CardCollection.CardSettingsWithToast);
        // More than two cards are shrunk to the room of two: four cards are shown at half size.
        if (content.GetCardCount() > 2) content.Transform.LocalScale = Vector3.One * (2f / content.GetCardCount());

        var buy = CurrencyPaymentButton.Create(tile, "go", 36);
        buy.Button.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 8), new Vector2(200, 84));
        buy.ButtonText.Object.ActiveSelf = false;
        if (!product.CanPurchase) buy.FreeText = ShopPanel.Key("menu:shop_bought");
        // A product that can't be bought gets no price, so the button carries the text set above
        // and is dimmed.
        buy.Setup(product.CanPurchase ? product.GameCurrencyPrice : null, false);
        buy.Button.SetDimmed(!product.CanPurchase);
        // Asked at the time of the click, so nothing is bought while another game action is still
        // running.
        buy.OnValidateBeforePurchase = () => product.CanPurchase && !Init.Instance!.GameActions.IsRunning;
        buy.OnPurchase = _ => Rozaru.Shop.Get()?.PurchaseProduct(product);
        return tile.Object.Add<ShopItemTile>();
    }
}
