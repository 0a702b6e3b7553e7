using Game.Backend;
using Game.Floor;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// The player's shop: when its daily offers change, when a newer one is out, and purchases that the backend settles itself.
public sealed partial class ShopService : Service<IOrrishBase, Player>
{
    private ServiceRef<IOrrishBase>? _orrish;
    private ServiceRef<Player>? _player;
    private bool _waitingForPurchase, _hasBeenSetup, _inventoryShopVersionChanged;
    private int _lastKnownShopGeneration;

    /// Unix seconds by the server's clock; 0 until there is a shop.
    public long RefreshDailyDealsServerTime { get; set; }

    public override void OnInitService(ServiceRef<IOrrishBase> orrish, ServiceRef<Player> player) => (_orrish, _player) = (orrish, player);

    protected override void OnDependencyReady(ServiceRef<Player> player)
    {
        if (player.Get() is { } ready) ready.InventoryChangedEvent += OnInventoryUpdate;
    }

    protected override void OnDependencyUnready(ServiceRef<Player> player) => StopListening();

    public override void OnAllDependenciesReady()
    {
        _lastKnownShopGeneration = _player!.Get()!.GetSnapshotGeneration(Subsystem.Shop);
        SignalReady();
    }

    public override void OnDestroyService()
    {
        _orrish = null;
        StopListening();
    }

    private void StopListening()
    {
        if (_player?.Get() is { } player) player.InventoryChangedEvent -= OnInventoryUpdate;
    }

    /// Once a frame, before the player's own.
    public void Update()
    {
        if (!IsServiceReady()) return;
        var player = _player!.Get()!;
        if (_hasBeenSetup)
        {
            if (player.HasSnapshotUpdated(Subsystem.Shop, ref _lastKnownShopGeneration)) StoreTimers(player);
        }
        else if (player.HasShopInventoryBeenSet)
        {
            _lastKnownShopGeneration = player.GetSnapshotGeneration(Subsystem.Shop);
            StoreTimers(player);
            _hasBeenSetup = true;
        }

        if (_waitingForPurchase || Host.Current.IsPaused || !_inventoryShopVersionChanged) return;
        _inventoryShopVersionChanged = false;
        player.ScheduleSnapshotRefresh(Subsystem.Shop, player.ServerTimeRaw);
    }

    private void StoreTimers(Player player) => RefreshDailyDealsServerTime = player.ShopInventoryInfo?.DailyOffersNextRefreshAt ?? 0;

    private void OnInventoryUpdate()
    {
        if (!_hasBeenSetup || _player?.Get()?.Snapshot is not { Inventory: { } inventory, ShopInventory: { } shop }) return;
        if (shop.SourceShopInventoryVersion >= inventory.ShopInventoryVersion) return;
        _logger?.Log("We heard about a newer shop inventory and the one supplied was outdated. " +
            $"Current client version is {shop.SourceShopInventoryVersion}, newer version is {inventory.ShopInventoryVersion}");
        _inventoryShopVersionChanged = true;
    }

    /// For what costs the game's currencies, or nothing.
    public void PurchaseProduct(ShopProductV2 product, GameActionBase? onPurchaseSuccessCallback = null)
    {
        _waitingForPurchase = true;
        Ask.Backend(_player!.Get()!.APIClient.Queue(Operations.PurchaseProduct, new() { UniqueProductId = product.UniqueId }), reply =>
        {
            _waitingForPurchase = false;
            if (product.PriceCase == ShopProductV2.PriceOneofCase.Free && product.Prize?.ChestPrizes.Count > 0) Rozaru.Analytics.Get()?.BoughtFreeChest();
            ShowBought(_player!.Get()!, reply.Product);
            if (reply.Product?.BoughtChest is null) RewardManager.Instance?.ApplyPrizeAndChestReward(product.Prize, null, null, forceChestSequence: false);
            if (onPurchaseSuccessCallback is not null) Shell.Instance!.GameActions.Queue(onPurchaseSuccessCallback);
        }, failed: () => _waitingForPurchase = false);
    }

    /// Price, list price, the share that is saved, and the list price as text.
    public (float Price, float ListPrice, float Discount, string ListPriceText) CalculateProductDiscount(ShopProductV2 product)
    {
        if (product.ListPriceCatalogTag.Length == 0 || _orrish?.Get() is not { } store) return (0, 0, 0, "");
        var (listPrice, text) = store.GetProductPrice(product.ListPriceCatalogTag);
        ulong price = store.GetProductPrice(product.CatalogTag).Micros;
        if (price == 0 || listPrice == 0 || price == listPrice) return (price, listPrice, 0, text);
        if (listPrice > price) return (price, listPrice, (float)(listPrice - price) / listPrice, text);
        _logger?.Error($"Product {product.ProductId} has a list price ({listPrice / 1000}) that is less than the actual price ({price / 1000})");
        return (price, 0, 0, "");
    }

    public static void ShowBought(Player player, Proto.Api.Game.PurchasedProduct? bought)
    {
        if (bought?.BoughtChest is { } chest) OpenChestModal.Open(chest);
        if (bought?.AdBannerProgresses is { } progresses) player.UpdateAdBannerProgressByServer(progresses.Progress, "Purchase successful");
    }
}
