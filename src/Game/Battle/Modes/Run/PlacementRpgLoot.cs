using Proto;
using Proto.GameCurrency;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// What foes drop in a dungeon run, and what the player spends of it.
public sealed partial class PlacementRpgLoot(GameModeBase gameMode, IDictionary<ulong, ChestReward> generatedLoot, Dungeon dungeon) : GameModeComponent(gameMode)
{
    private readonly IDictionary<ulong, ChestReward> _generatedLoot = generatedLoot;
    private readonly Dungeon _dungeon = dungeon;

    public IReadOnlyDictionary<ulong, ChestReward> GeneratedLoot => throw new NotImplementedException();
    public int GetNetCurrencyCollected(CurrencyEnum currency) => throw new NotImplementedException();
    public IEnumerable<(CurrencyEnum Currency, int Count)> GetAllPermanentNetCurrencyCollected() => throw new NotImplementedException();
    public IEnumerable<(CurrencyEnum Currency, int Count)> GetAllTotalCurrenciesSpent() => throw new NotImplementedException();
    public int GetTotalCurrencySpent(CurrencyEnum currency) => throw new NotImplementedException();
    public int GetCurrencySpentInRoom(CurrencyEnum currency) => throw new NotImplementedException();
    public int GetCurrencyCollectedInRoom(CurrencyEnum currency) => throw new NotImplementedException();
    public bool TryGetLootCap(CurrencyEnum currency, out int cap) => throw new NotImplementedException();
    public void OnServerStartBattling() => throw new NotImplementedException();
    public void OnServerEndBattling() => throw new NotImplementedException();
    public void OnCharacterDied(CharacterGo character) => throw new NotImplementedException();
    public void OnCurrencyCollected(CurrencyEnum currency, int count) => throw new NotImplementedException();
    public void CollectLoot() => throw new NotImplementedException();
    public void SpendCurrency(GameCurrencyPrice price) => throw new NotImplementedException();
    public void SpendCurrency(CurrencyEnum currency, int amount) => throw new NotImplementedException();
    public void RemoveCurrencyCollected(GameCurrencyStack stack) => throw new NotImplementedException();
    public void TransferLootIcons(Network.SyncedObjectId oldSid, Network.SyncedObjectId newSid) => throw new NotImplementedException();
    public void OnClientStartBattling() => throw new NotImplementedException();
    public void ShowCurrentCurrenciesInUi() => throw new NotImplementedException();
    public void PickUpImmediatelyPickedUpLoot() => throw new NotImplementedException();
    public void PickUpLootOnFloor() => throw new NotImplementedException();
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted) { }
    public void OnCheatWin(int prevRoomsCompleted) { }
}
