using Proto;
using Proto.ClientStateSnapshot;
using Proto.Orrish;
using Proto.OrrishChat;
using Proto.Player;
using HomeBase = Proto.Player.PlayerHomeBase.HomeBase;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Progress;

namespace Game.Backend;

/// The copy of the player's documents, as it stands. Updates replace whole parts: who holds on to one sees the old one.
public sealed partial class Player
{
    public SnapshotUpdate Snapshot => _clientStateSnapshot.SnapshotUpdate;
    public Inventory Inventory => Snapshot.Inventory;
    public GameProgress GameProgress => Snapshot.Progress;
    public ShopInventoryInfo ShopInventoryInfo => Snapshot.ShopInventory;
    public HomeBase HomeBase => Snapshot.HomeBase;
    public HomeBaseMetaData HomeBaseMetadata => Snapshot.HomeBaseMetadata;
    public AppConfiguration? AppConfiguration => Snapshot?.AppConfiguration;
    public IList<Modifier> Modifiers => Snapshot.ModifierInfo.Modifiers;
    public IList<SavedLoadout> SavedLoadouts => Snapshot.LoadoutInfo.SavedLoadouts;

    /// The team that fights.
    public SavedLoadout? ActiveTeam => SavedLoadouts.ElementAtOrDefault((int)(Inventory?.Teams?.ActiveSlot ?? SavedLoadout.Types.SavedLoadoutSlot.One));
    public RateTheGame RateTheGame { get => _clientStateSnapshot.RateTheGame; set => _clientStateSnapshot.RateTheGame = value; }
    public ChatConfig? GetChatConfig() => _clientStateSnapshot.ChatConfig;
    public PlayerClanInfo? PlayerClanInfo => Snapshot.PlayerClanInfo;
    public ClanShortInfo? ClanInfo => PlayerClanInfo?.ClanInfo;
    public bool IsClanMember => ClanInfo is { ClanDbKey.Length: > 0 };
    public bool QualifiesForFirstPurchaseBonus => ShopInventoryInfo.QualifyingPurchaseBonuses.Count > 0;
    public PendingClientUpdates Pending => _pendingClientUpdates;

    public bool InventoryShopVersionChanged { get; set; }
    public bool HasShopInventoryBeenSet { get; set; }
    public bool NewItemsScheduledDealsDaily => Pending.ScheduledDealDailyFree.Peek();
    public bool NewItemsScheduledDealsWeekly => Pending.ScheduledDealWeeklyFree.Peek();
    public bool NewItemsScheduledDealsMonthly => Pending.ScheduledDealMonthlyFree.Peek();
    public bool NewItemsScheduledDealsAny => NewItemsScheduledDealsDaily || NewItemsScheduledDealsWeekly || NewItemsScheduledDealsMonthly;

    public delegate void InventoryChangedDelegate();

    public event InventoryChangedDelegate? InventoryChangedEvent;
    public event Action<PlayerClanInfo?, PlayerClanInfo?>? PlayerClanInfoChangedEvent;
    public event Action? AppConfigChangedEvent;
    public event Action? HomeBaseChangedEvent;

    public void InvokeInventoryChanged() => InventoryChangedEvent.SafeInvokeComponentDelegates();

    public SnapshotSubsystemState GetSnapshotSubsystemState(Subsystem subsystem)
    {
        if (_subSystems.TryGetValue(subsystem, out var state)) return state;
        _subSystemOrder.Add(subsystem);
        return _subSystems[subsystem] = new SnapshotSubsystemState();
    }

    public int GetSnapshotGeneration(Subsystem subsystem) => GetSnapshotSubsystemState(subsystem).generation;
    public void IncrementSnapshotGeneration(Subsystem subsystem) => GetSnapshotSubsystemState(subsystem).generation++;

    /// True once for every change: screens ask every frame.
    public bool HasSnapshotUpdated(Subsystem subsystem, ref int lastKnownSubsystemGeneration)
    {
        int generation = GetSnapshotGeneration(subsystem);
        bool isNewer = generation > lastKnownSubsystemGeneration;
        lastKnownSubsystemGeneration = generation;
        return isNewer;
    }

    private void IndexCityElements(HomeBase? homeBase)
    {
        _cityElements.Clear();
        foreach (var city in homeBase?.Cities ?? [])
        {
            var elements = _cityElements[city.Uid] = new Dictionary<uint, CityElement>(city.CityElements.Count);
            foreach (var element in city.CityElements) elements[element.Uid] = element;
        }
    }
}
