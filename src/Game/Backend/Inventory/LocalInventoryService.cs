using Proto;
using Proto.Player;

namespace Game.Backend;

/// Keeps showing what the player had before a purchase, while the rewards are revealed one by one.
public sealed partial class LocalInventoryService : Service<Player>
{
    private ServiceRef<Player>? _playerService;
    private VirtualInventory? _virtualInventory;

    public override void OnInitService(ServiceRef<Player> player) => _playerService = player;
    public override void OnAllDependenciesReady() => SignalReady();
    public override void OnDestroyService() => _playerService = null;

    /// The local copy while there is one, else the player's own.
    public Inventory? Inventory => _virtualInventory?.Inventory ?? _playerService?.Get()?.Inventory;

    /// How much of a currency the player has, but hasn't been shown yet.
    public int Unrevealed(CurrencyEnum currency) => _virtualInventory is null ? 0
        : (_playerService?.Get()?.Inventory?.GetGameCurrency(currency)?.Count ?? 0) - (_virtualInventory.Inventory.GetGameCurrency(currency)?.Count ?? 0);

    public void SetLocalInventory(Inventory inventory) => _virtualInventory = new VirtualInventory(inventory);
    public void ClearLocalInventory() => _virtualInventory = null;

    public void ApplyChestRewardToLocalInventory(ChestReward chestReward) => _virtualInventory?.ApplyChestReward(chestReward);
    public void ApplyPrizeToLocalInventory(Prize prize) => _virtualInventory?.ApplyPrize(prize);
}
