/*
 * Keeps the currency accounts of a dungeon run. When a battle starts, the helper hangs the room's
 * reward on the enemies; when one dies, its icons are queued for clients, and their amounts are
 * either credited at once or held as floor loot until CollectLoot. Credits pass through
 * OnCurrencyCollected, which applies the caps, and SpendCurrency books the other side. Collected
 * and spent only ever add up separately, and what the player has is their difference.
 */
using Game.Floor;
using Proto;
using Proto.GameCurrency;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.GameData.Dungeons;
using static Game.Battle.IPlacementStateHandler;
using SpawnedLoot = Game.Battle.LootSpawnerHelper.SpawnedLoot;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What foes drop in a dungeon run, what the player has of it, and what the player spends.
public sealed partial class PlacementRpgLoot : GameModeComponent
{
    private const float Scatter = 80;       // world units

    private readonly IDictionary<ulong, ChestReward> _generatedLoot;        // by room
    private readonly Dictionary<CurrencyEnum, int> _currencyCaps = [];
    private readonly HashSet<CurrencyEnum> _lootTypesToCollectImmediately = [];

    // Only on the server
    private readonly LootSpawnerHelper? _spawnHelper;
    /// <summary>
    /// Filled by OnCharacterDied and emptied by PackUpdate.
    /// </summary>
    private readonly List<(Vector2 Position, SpawnedLoot Loot)> _lootToSpawn = [];      // since the last update
    /// <summary>
    /// Amounts that have dropped but are not credited yet, so they are missing from the net amount
    /// until CollectLoot.
    /// </summary>
    private readonly Dictionary<CurrencyEnum, int> _lootCurrentlyOnFloor = [];
    /// <summary>
    /// Cleared when a battle starts, not when it ends, so spending between two battles still counts
    /// for the earlier room.
    /// </summary>
    private readonly Dictionary<CurrencyEnum, int> _currenciesCollectedInCurrentRoom = [], _currenciesSpentInCurrentRoom = [];
    private bool _forceUiUpdateFromServer;

    // Clients have copies
    private readonly Dictionary<CurrencyEnum, int> _currenciesCollected = [], _currenciesSpent = [];

    // Only on a client
    private readonly List<LootState> _spawnedLootPostRoom = [], _spawnedLootImmediately = [];

    public PlacementRpgLoot(GameModeBase gameMode, IDictionary<ulong, ChestReward> generatedLoot, Dungeon dungeon) : base(gameMode)
    {
        _generatedLoot = generatedLoot;
        foreach (ulong currency in gameMode.BattleRules.Loot?.CurrenciesPickedUpImmediately ?? []) _lootTypesToCollectImmediately.Add(currency);
        // Without a configured cap, a currency is capped at the sum over all generated rooms:
        // rewards of 100 and 50 give 150.
        foreach (var reward in generatedLoot.Values)
            foreach (var stack in reward.GameCurrencies) Add(_currencyCaps, stack.CurrencyEnumId, stack.Count);
        // Configured caps replace the sums, so this has to run after the loop above.
        if (dungeon.RoomLoot is { } loot && Rozaru.GameData.Get()!.RoomLootAssets.GetWrapperByGuid(loot.LootId, out var record))
            foreach (var cap in record.Data.DungeonCurrencyCaps) _currencyCaps[cap.CurrencyEnumId] = cap.Cap;
        // Stays null on clients, which is why methods that use the helper assert the server first.
        if (_levelGo.IsServer) _spawnHelper = new LootSpawnerHelper();
    }

    public GameModePlacementRpg? PlacementGameMode => _gameMode as GameModePlacementRpg;
    public IReadOnlyDictionary<ulong, ChestReward> GeneratedLoot => _generatedLoot.AsReadOnly();

    public int GetNetCurrencyCollected(CurrencyEnum currency) =>
        _currenciesCollected.GetValueOrDefault(currency) - _currenciesSpent.GetValueOrDefault(currency);
    public IEnumerable<(CurrencyEnum Currency, int Count)> GetAllTotalCurrenciesSpent() => _currenciesSpent.Select(spent => (spent.Key, spent.Value));
    public int GetCurrencySpentInRoom(CurrencyEnum currency) => _currenciesSpentInCurrentRoom.GetValueOrDefault(currency);
    public int GetCurrencyCollectedInRoom(CurrencyEnum currency) => _currenciesCollectedInCurrentRoom.GetValueOrDefault(currency);
    public bool TryGetLootCap(CurrencyEnum currency, out int cap) => _currencyCaps.TryGetValue(currency, out cap);

    /// What the player keeps after the run.
    public IEnumerable<(CurrencyEnum Currency, int Count)> GetAllPermanentNetCurrencyCollected()
    {
        // This is an iterator, so the check and the loop run when the result is enumerated, not
        // when the method is called.
        _levelGo.AssertIsServer();
        foreach (var currency in _currenciesCollected.Keys)
            if (!Rozaru.GameData.Get()!.GetAssetRaw<Currency>(GameDataEnums.Types.EnumType.Currency, currency, out var record))
                Log.GameMode?.Warning($"Loot of an unknown currency {currency} is lost");
            else if (record.PersistencyType != GameCurrencyPersistencyType.None) yield return (currency, GetNetCurrencyCollected(currency));
    }

    private static void Add(Dictionary<CurrencyEnum, int> amounts, CurrencyEnum currency, int count) =>
        amounts[currency] = amounts.GetValueOrDefault(currency) + count;

    public void OnServerStartBattling()
    {
        _levelGo.AssertIsServer();
        _currenciesCollectedInCurrentRoom.Clear();
        _currenciesSpentInCurrentRoom.Clear();
        // The pattern with var matches anything and only names the room id. The empty check comes
        // first, so a run without loot never touches the game mode here.
        if (_generatedLoot.Count == 0 || PlacementGameMode!.CurrentRoomId is var room && _spawnHelper!.HasSetupLootForRoom(room)) return;
        // The helper deals only to enemies this query finds, so they have to be in the level by
        // now.
        if (_generatedLoot.TryGetValue(room, out var reward))
            _spawnHelper.Setup(_levelGo.LevelScene.Registry.QueryAllCharacters(false).OnTeam(TeamId.Enemies), reward, room);
        else Log.GameMode?.Warning($"There is no loot for room {room}");
    }

    public void OnServerEndBattling()
    {
        _levelGo.AssertIsServer();
        // Drops the icons of enemies that are still alive. Loot already on the floor is kept for
        // CollectLoot.
        _spawnHelper!.Reset();
    }

    public void OnCharacterDied(CharacterGo character)
    {
        _levelGo.AssertIsServer();
        // Deaths outside the Battle state drop nothing, nor do characters without an entry in the
        // helper.
        if (PlacementGameMode?.CurrentState != State.Battle || _spawnHelper!.GetLootSpawns(character) is not { } drops) return;
        foreach (var loot in drops)
        {
            // The queued drop keeps its full count, even if the cap then cuts what is credited.
            _lootToSpawn.Add((character.Position + Dice.InsideUnitCircle * Scatter, loot));
            if (_lootTypesToCollectImmediately.Contains(loot.CurrencyEnumId)) OnCurrencyCollected(loot.CurrencyEnumId, loot.Count);
            else Add(_lootCurrentlyOnFloor, loot.CurrencyEnumId, loot.Count);
        }
    }

    /// What doesn't fit under the cap is lost. Spending makes room.
    public void OnCurrencyCollected(CurrencyEnum currency, int count)
    {
        _levelGo.AssertIsServer();
        // With a cap of 100 and 90 in hand, 25 becomes 10. The inner Max yields 0 instead of a
        // negative count if the player already holds more than the cap.
        if (_currencyCaps.TryGetValue(currency, out int cap)) count = Math.Min(count, Math.Max(cap - GetNetCurrencyCollected(currency), 0));
        Add(_currenciesCollected, currency, count);
        Add(_currenciesCollectedInCurrentRoom, currency, count);
    }

    public void CollectLoot()
    {
        _levelGo.AssertIsServer();
        if (_generatedLoot.Count == 0) return;
        foreach (var (currency, count) in _lootCurrentlyOnFloor) OnCurrencyCollected(currency, count);
        // Without this, the next call would credit the same loot again.
        _lootCurrentlyOnFloor.Clear();
    }

    public void SpendCurrency(GameCurrencyPrice price)
    {
        // Each item is clipped on its own, so one that can't be paid in full doesn't stop the
        // others.
        foreach (var item in price.Items) SpendCurrency(item.CurrencyEnumId, item.Amount);
    }

    public void SpendCurrency(CurrencyEnum currency, int amount)
    {
        _levelGo.AssertIsServer();
        // Spending 50 with 30 in hand books 30. Nothing reports the shortfall, so a caller that
        // needs the full price paid has to compare it with GetNetCurrencyCollected beforehand.
        amount = Math.Min(amount, GetNetCurrencyCollected(currency));
        Add(_currenciesSpent, currency, amount);
        Add(_currenciesSpentInCurrentRoom, currency, amount);
    }

    public void TransferLootIcons(SyncedObjectId oldSid, SyncedObjectId newSid)
    {
        _levelGo.AssertIsServer();
        _spawnHelper!.TransferLootIcons(oldSid, newSid);
    }

    public void OnCheatWin(int prevRoomsCompleted) { }
}
