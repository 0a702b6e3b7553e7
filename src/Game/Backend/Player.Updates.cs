using Economy;
using Google.Protobuf.Collections;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Orrish;
using Proto.Player;
using Proto.Player.Progress;

namespace Game.Backend;

/// How replies of the backend change the copy of the player's documents.
public sealed partial class Player
{
    /// Absent parts stay as they are.
    public void ClientStateSnapshotUpdate(SnapshotUpdate? update, string debugReason)
    {
        if (update is null) return;
        Log.Player?.Log($"Updating client state snapshot from a server request: {debugReason}");
        var oldClan = Snapshot.PlayerClanInfo;

        if (update.Inventory is { } inventory) PutInventory(inventory);
        if (update.ActiveDailySpin is { } spin)
        {
            Snapshot.ActiveDailySpin = spin;
            IncrementSnapshotGeneration(Subsystem.ActiveDailySpin);
        }
        if (update.ModifierInfo is { } modifiers) Replace((Snapshot.ModifierInfo ??= new()).Modifiers, modifiers.Modifiers);
        if (update.AdBanners is { } banners && (banners.AdBanners_.Count > 0 || (Snapshot.AdBanners ??= new()).AdBanners_.Count == 0))
        {
            Log.Player?.Log("Updating _adBanners");
            Replace((Snapshot.AdBanners ??= new()).AdBanners_, banners.AdBanners_);
        }
        if (update.AppConfiguration is { } configuration) Snapshot.AppConfiguration = configuration;
        if (update.LoadoutInfo is { } loadouts) Replace((Snapshot.LoadoutInfo ??= new()).SavedLoadouts, loadouts.SavedLoadouts);
        if (update.ShopInventory is { } shop) PutNewerShopInventory(shop);
        if (update.ActiveGameModes is { } modes)
        {
            Snapshot.ActiveGameModes = modes.Whole();
            IncrementSnapshotGeneration(Subsystem.ActiveGameModes);
        }
        if (update.PlayerClanInfo is { } clan)
        {
            Log.Player?.Log("Updating player clan info");
            Snapshot.PlayerClanInfo = clan;
        }
        if (update.Progress is { } progress)
        {
            Log.Player?.Log("Updating local player progress from a server request");
            Snapshot.Progress = progress.Whole();
        }
        if (update.HomeBase is { } home)
        {
            IndexCityElements(home);
            Snapshot.HomeBase = home.Whole();
        }
        if (update.HomeBaseMetadata is { } metadata) Snapshot.HomeBaseMetadata = metadata.Whole();
        if (update.AnalyticsStats is { } stats) Snapshot.AnalyticsStats = stats;

        if (update.Inventory is not null) InvokeInventoryChanged();
        if (update.PlayerClanInfo is not null) PlayerClanInfoChangedEvent.SafeInvokeComponentDelegates(oldClan, Snapshot.PlayerClanInfo);
        if (update.AppConfiguration is not null) AppConfigChangedEvent.SafeInvokeComponentDelegates();
        if (update.HomeBase is not null || update.HomeBaseMetadata is not null) HomeBaseChangedEvent.SafeInvokeComponentDelegates();
        foreach (var refresh in update.SubsystemRefreshTimes) ScheduleSnapshotRefresh(refresh);
    }

    private static void Replace<T>(RepeatedField<T> held, IEnumerable<T> given)
    {
        var copy = given.ToArray();      // it may be the held list itself
        held.Clear();
        held.AddRange(copy);
    }

    /// Lessons seen here stay seen: the answer may have been on its way before the backend was told.
    private void PutInventory(Inventory inventory)
    {
        inventory.TutorialsSeen |= Inventory.TutorialsSeen;
        Snapshot.Inventory = inventory.Whole();
        IncrementSnapshotGeneration(Subsystem.Inventory);
    }

    public void UpdateInventoryByServer(Inventory? inventory, string debugReason)
    {
        if (inventory is null)
        {
            Log.Player?.Error($"Empty local player inventory received from the server: {debugReason}");
            return;
        }
        Log.Player?.Log($"Updating local player inventory from a server request: {debugReason}");
        PutInventory(inventory.Clone());
        uint held = Snapshot.ShopInventory?.SourceShopInventoryVersion ?? 0, newest = inventory.ShopInventoryVersion;
        if (held < newest)
        {
            Log.Player?.Log($"We heard about a newer shop inventory. Current client version is {held}, newer version is {newest}");
            InventoryShopVersionChanged = true;
        }
        else Log.Player?.Log($"Ignoring outdated shop inventory version change! We have the latest already. {held} -> {newest}");
        InvokeInventoryChanged();
    }

    public void UpdateShopInventoryByServer(ShopInventoryInfo newShopInventory, string debugReason)
    {
        uint held = Snapshot.ShopInventory?.SourceShopInventoryVersion ?? 0, newest = Inventory.ShopInventoryVersion;
        Log.Player?.Log($"Updating shop inventory from a server request: {debugReason}. Version is {newShopInventory.SourceShopInventoryVersion}. Current client shop version: {held}. The inventory thinks the newest shop version is: {newest}");
        if (newShopInventory.SourceShopInventoryVersion < held)
        {
            Log.Player?.Warning("Ignoring outdated shop inventory!");
            return;
        }
        PutShopInventory(newShopInventory);
    }

    private void PutNewerShopInventory(ShopInventoryInfo shop)
    {
        uint held = Snapshot.ShopInventory?.SourceShopInventoryVersion ?? 0;
        if (Snapshot.ShopInventory is null || shop.SourceShopInventoryVersion > held)
        {
            Log.Player?.Log($"Updating shop inventory. Version is {shop.SourceShopInventoryVersion} > client shop version {held}");
            PutShopInventory(shop);
        }
        else Log.Player?.Log("Ignoring outdated shop inventory!");
    }

    private void PutShopInventory(ShopInventoryInfo shop)
    {
        Snapshot.ShopInventory = shop.Whole();
        FindFreeDeals();
        IncrementSnapshotGeneration(Subsystem.Shop);
        if (shop.SourceShopInventoryVersion < Inventory.ShopInventoryVersion || !InventoryShopVersionChanged) return;
        Log.Player?.Log("Cancelling InventoryShopVersionChanged as we just received the newest shop inventory");
        InventoryShopVersionChanged = false;
    }

    /// Whether the first free product of the first deal of each cycle is still to be had.
    private void FindFreeDeals()
    {
        Pending.ScheduledDealDailyFree.Set(IsFree(ScheduledDealCycleId.Daily));
        Pending.ScheduledDealWeeklyFree.Set(IsFree(ScheduledDealCycleId.Weekly));
        Pending.ScheduledDealMonthlyFree.Set(IsFree(ScheduledDealCycleId.Monthly));

        bool IsFree(ScheduledDealCycleId cycle) =>
            Snapshot.ShopInventory?.ScheduledDeals.FirstOrDefault(deal => deal.CycleId == cycle)?
                .Products.FirstOrDefault(product => product.Free) is { ProductStock: >= 1, CanPurchase: true };
    }

    public void UpdateProgressByServer(GameProgress? progress, string debugReason)
    {
        if (progress is null)
        {
            Log.Player?.Error($"Empty local player progress received from the server: {debugReason}");
            return;
        }
        Log.Player?.Log($"Updating local player progress from a server request: {debugReason}");
        Snapshot.Progress = progress.Clone().Whole();
    }

    public void UpdateAppConfigByServer(AppConfiguration? newAppConfig, string debugReason)
    {
        Log.Player?.Log($"Updating app config: {debugReason}");
        Snapshot.AppConfiguration = newAppConfig;
        AppConfigChangedEvent.SafeInvokeComponentDelegates();
    }

    public void UpdatePlayerClanInfoByServer(PlayerClanInfo? playerClanInfo, string debugReason)
    {
        Log.Player?.Log($"Updating player clan info from a server request: {debugReason}");
        var old = Snapshot.PlayerClanInfo;
        Snapshot.PlayerClanInfo = playerClanInfo;
        PlayerClanInfoChangedEvent.SafeInvokeComponentDelegates(old, playerClanInfo);
    }

    public void UpdateSavedLoadoutsByServer(IReadOnlyCollection<SavedLoadout>? loadouts, string debugReason)
    {
        if (loadouts is { Count: > 0 }) Replace((Snapshot.LoadoutInfo ??= new()).SavedLoadouts, loadouts);
        else Log.Player?.Error($"Empty SavedLoadouts struct received from the server: {debugReason}");
    }

    public void UpdateAdBannerProgressByServer(IReadOnlyCollection<AdBannerProgress>? adBannerProgresses, string debugReason)
    {
        if (adBannerProgresses is null)
        {
            Log.Player?.Error($"Empty AdBannerProgress struct received from the server: {debugReason}");
            return;
        }
        Log.Player?.Log($"Updating _gameProgress.AdBannerProgress from a server request: {debugReason}");
        Replace((GameProgress.AdBanners ??= new()).Progress, adBannerProgresses.Select(progress => progress.Clone()));
    }

    public void RequestUpdateAdBannerUpdate(Action? onSuccess) => Ask.Backend(APIClient.Queue(Operations.AdBannerUpdate, new()), reply =>
    {
        if (reply.AdBannerProgresses is { } progresses) UpdateAdBannerProgressByServer(progresses.Progress, "server update");
        onSuccess?.Invoke();
    });
}
