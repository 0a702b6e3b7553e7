using Engine.Ui;
using Game.Floor;
using Proto;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;

namespace Game.Meta;

/// Products in rows, with packs as boards as wide as the list between them.
public sealed class ShopProductScrollView : Component
{
    private const float _scrollWidth = 30;      // kept free for the bar

    [Authored] private UiRect _contentRect = null!;
    [Authored] private Vector4 _padding = new(34, 20, 20, 20);      // left, bottom, right, top: three tiles stand in the middle
    [Authored] private Vector2 _itemOffsets = new(10, 14);
    [Authored] private float _preferredProductPackWidth = ProductUiTemplateControllerBase.BannerSize.X;

    private readonly List<ProductDisplay> _productDisplays = [];
    private readonly List<ProductUiTemplateControllerBase> _banners = [];
    private float _contentWidth;

    /// Inside a window that scrolls.
    public static ShopProductScrollView Create(UiRect window)
    {
        var scroll = Kit.Scroll(window, 0);
        scroll.Content!.Object.Get<Column>()!.Destroy();
        return window.Object.Add<ShopProductScrollView>(view => view._contentRect = scroll.Content);
    }

    public void Setup(IEnumerable<ShopProductV2> products, Action<SceneObject, ShopProductV2>? onPurchaseAction, string eventId,
        IReadOnlyDictionary<string, string>? banners = null)
    {
        foreach (var display in _productDisplays) display.Object.ActiveSelf = false;
        foreach (var banner in _banners) banner.Object.Destroy();
        _banners.Clear();

        _contentWidth = _contentRect.Width;
        var tile = ProductDisplay.Size;
        int columns = Math.Max(1, (int)((_contentWidth - _padding.X - _padding.Z) / (tile.X + _itemOffsets.X))), column = 0;
        float y = -_padding.W;
        var pending = new Queue<ProductPackClientInfo>();
        foreach (var product in products)
        {
            if (column == 0 && pending.TryDequeue(out var waiting)) y -= AddBanner(waiting, y);
            if (product.UseCustomPrize)
            {
                if (Rozaru.Player.Get()?.MetaGame?.FindProductInfo(product.ProductId) is not { } offer) continue;
                if (column == 0) y -= AddBanner(offer, y);
                else pending.Enqueue(offer);
                continue;
            }
            var display = GetProductDisplay();
            display.Rect.Place(new Vector2(0, 1), new Vector2(_padding.X + column * (_itemOffsets.X + tile.X), y), tile);
            display.Setup(product, eventId, () => onPurchaseAction?.Invoke(display.FlyingOrigin, product), banners?.GetValueOrDefault(product.ProductId) ?? "");
            if (++column < columns) continue;
            column = 0;
            y -= tile.Y + _itemOffsets.Y;
        }
        if (column > 0) y -= tile.Y + _itemOffsets.Y;
        foreach (var offer in pending) y -= AddBanner(offer, y);
        _contentRect.SetHeight(-y + _padding.Y);
    }

    /// Gives the room that it takes.
    public float AddBanner(ProductPackClientInfo offer, float posY)
    {
        if (offer.ShopStyling is not { } styling || ProductPackTemplateManager.InstantiateBanner(styling, _contentRect) is not { } banner) return 0;
        _banners.Add(banner);
        var analytics = new ProductIapAnalytics();
        analytics.SetIapLocation(Location.IapContextEventShop);
        analytics.SetUpForUiElement(banner);
        banner.SetIapAnalytics(analytics);
        ProductPackSetup.SetOffer(banner, offer);
        banner.SetVisibleInModal();
        var size = banner.Rect.SizeDelta;
        float scale = 1, room = _contentWidth - _scrollWidth;
        if (_preferredProductPackWidth != 0 && _preferredProductPackWidth > room)
        {
            size.X = _preferredProductPackWidth;
            scale = room / _preferredProductPackWidth;
            banner.Transform.LocalScale = Vector3.One * scale;
        }
        banner.Rect.Place(new Vector2(0, 1), new Vector2(0, posY), size);
        return _itemOffsets.Y + scale * size.Y;
    }

    public ProductDisplay GetProductDisplay()
    {
        if (_productDisplays.Find(display => !display.Object.ActiveSelf) is { } free)
        {
            free.Object.ActiveSelf = true;
            return free;
        }
        var made = ProductDisplay.Create(_contentRect);
        _productDisplays.Add(made);
        return made;
    }
}
