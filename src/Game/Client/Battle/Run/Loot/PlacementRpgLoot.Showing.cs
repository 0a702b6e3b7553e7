/*
 * Turns loot into icons that lie on the floor and later fly into the bag of the UI. SpawnLootVfx
 * files each piece into one of two lists by its currency, and the two PickUp methods empty these
 * lists through SpawnDoobers. While icons fly, the bag shows a spoofed value that PutInBag raises
 * piece by piece; OnClientStartBattling writes the true values and switches the bag back to them.
 */
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using static Game.Battle.IPlacementStateHandler;
using SpawnedLoot = Game.Battle.LootSpawnerHelper.SpawnedLoot;

namespace Game.Battle;

/// What a player sees of loot: icons on the floor that fly into the bag.
public sealed partial class PlacementRpgLoot
{
    /// An icon that lies on the floor.
    private readonly record struct LootState(SpawnedLoot Loot, Vector2 WorldPosition, RootVfx? Vfx);

    private static readonly Vector2 IconHeight = new(0, 20);      // above the floor, world units
    private const float PrizeSize = 108, DropSize = 56;           // logical units: what is won when the room is, and what comes all the time

    private PlacementRpgUi? Ui => _levelGo.ClientLevelScene?.LevelUi?.PlacementRpgUi;

    public void OnClientStartBattling()
    {
        _levelGo.AssertIsClient();
        ShowCurrentCurrenciesInUi();
        Ui?.SetLootDisplayMode(LootDisplayMode.TrueValue);
    }

    public void ShowCurrentCurrenciesInUi()
    {
        _levelGo.AssertIsClient();
        foreach (var currency in _currenciesCollected.Keys) Ui?.SetTrueLootInBag(currency, GetNetCurrencyCollected(currency));
    }

    private void SpawnLootVfx(SpawnedLoot loot, Vector2 position)
    {
        _levelGo.AssertIsClient();
        // Outside the battle state nothing is laid down or listed, so a later pick-up has nothing
        // to fly for this loot.
        if (PlacementGameMode?.CurrentState != State.Battle) return;
        // Null without a scene or its effects. The loot is listed all the same, so the bag still
        // gets it at the pick-up.
        var effect = _levelGo.ClientLevelScene?.Effects?.TriggerEffect(GetEffectIdForLoot(loot.CurrencyEnumId), position, -1, EffectPool.TrackingCategory.None);
        (_lootTypesToCollectImmediately.Contains(loot.CurrencyEnumId)
            ? _spawnedLootImmediately : _spawnedLootPostRoom).Add(new LootState(loot, position, effect));
    }

    /// <summary>
    /// Whatever is neither mana nor hero XP gets the gold icon.
    /// </summary>
    private static GlobalEffectId GetEffectIdForLoot(CurrencyEnum currency) =>
        currency == InventoryExtension.GameCurrencyEnumIdMana ? GlobalEffectId.UiManaLoot
        : currency == InventoryExtension.GameCurrencyEnumIdHeroXp ? GlobalEffectId.UIHeroXpLoot : GlobalEffectId.UiGoldLoot;

    public void PickUpImmediatelyPickedUpLoot()
    {
        _levelGo.AssertIsClient();
        SpawnDoobers(_spawnedLootImmediately);
    }

    public void PickUpLootOnFloor()
    {
        _levelGo.AssertIsClient();
        SpawnDoobers(_spawnedLootPostRoom);
        SpawnDoobers(_spawnedLootImmediately);
    }

    private void SpawnDoobers(List<LootState> states)
    {
        // With nothing generated the list stays as it is, uncleared, and the bag keeps its display
        // mode.
        if (states.Count == 0 || _generatedLoot.Count == 0) return;
        // Comes before the loop, because a piece that can't fly goes into the bag within it.
        Ui?.SetLootDisplayMode(LootDisplayMode.SpoofedValue);
        for (int i = 0; i < states.Count; i++)
        {
            // A piece enters the bag once: here if no icon can fly, otherwise in the callback that
            // SpawnDoober hands over.
            if (!SpawnDoober(states[i], i, states.Count)) PutInBag(states[i].Loot);
            states[i].Vfx?.RunToEnd();
        }
        // Or the next pick-up would fly the same pieces again. Callbacks hold their own LootState
        // and don't need the list.
        states.Clear();
    }

    private void PutInBag(SpawnedLoot loot) => Ui?.AddToSpoofedLootBag(loot.CurrencyEnumId, loot.Count, GetNetCurrencyCollected(loot.CurrencyEnumId));

    /// False if no icon can fly: the bag gets its worth at once.
    private bool SpawnDoober(LootState state, int index, int total)
    {
        var currency = state.Loot.CurrencyEnumId;
        if (DebugGlobals.RecordingModeHideLootDoobers || Rozaru.Doobers.Get() is not { } doobers) return false;
        if (_levelGo.ClientLevelScene is not { Camera: { } camera } scene || Ui is not { } ui || ui.GetLootTransform(currency) is not { } target) return false;
        // Through the level's camera to the screen, and below from there into the world of the
        // doobers' camera. Loot at (100, 50) starts from (100, 70), since IconHeight adds 20.
        var onScreen = camera.WorldToScreen(scene.Transform.PointToWorld(state.WorldPosition + IconHeight));
        // One icon flies for a piece, however much it holds; its real count is added by PutInBag.
        doobers.PlayEffect(new DooberService.DooberConfig
        {
            cardConfig = ui.LootCardSettings?.GetCurrencyConfig(currency), source = doobers.UsedCamera.ScreenToWorld(onScreen), target = target.Position,
            showRewardText = false, amount = 1,
            variation = DooberService.EffectVariation.NewDoober, sequenceOffset = index, sequenceTotal = total, canvasSortOrder = UiSortingOrder.Doobers,
            size = _lootTypesToCollectImmediately.Contains(currency) ? DropSize : PrizeSize,
        }, _ => PutInBag(state.Loot), () => Ui?.TickleLootBagIcon(currency));
        return true;
    }
}
