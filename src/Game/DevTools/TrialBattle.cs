using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.GameData.Dungeons;

namespace Game.DevTools;

/// Any dungeon at once, with all boosts and some loot. The backend hears nothing of it.
public static class TrialBattle
{
    /// By the name of its file in content/world/export/dungeons, from the given room on. False when there is none.
    public static bool Start(string dungeon, int firstRoom = 0)
    {
        var (data, player) = (Rozaru.GameData.Get()!, Rozaru.Player.Get()!);
        data.DungeonAssets.GetAllRaw(out var all);
        if (all.FirstOrDefault(known => NameOf(known).Equals(dungeon.Replace("_", ""), StringComparison.OrdinalIgnoreCase)) is not { } found)
        {
            EngineConsole.Error($"There is no dungeon \"{dungeon}\". Known are {string.Join(", ", all.Select(NameOf))}.");
            return false;
        }
        var map = Rozaru.GameModes.Get()!.GetActiveGameMode(Globals.CampaignGameModeSlotId)!;
        var (area, place) = map.Asset.Selector.DungeonAreaIds
            .SelectMany((_, area) => Rozaru.GameModes.Get()!.GetDungeonArea(map.SlotId, area)?.Nodes.Select((node, place) => (node.NodeAssetId, Place: (area, place))) ?? [])
            .FirstOrDefault(known => known.NodeAssetId == found.Header.Id).Place;
        var flow = new BattleClientLevelFlow(new BattleFlowService.BattleStartRequest(map, area, place));
        var battle = Describe(found, player.Inventory.Teams.ActiveSlot, firstRoom);
        foreach (var room in found.RoomChains.SelectMany(chain => chain.Rooms))
            if (data.GetAssetRawByGuid<Room>(room.RoomId, out var record)) battle.ParamsPlacementRpg.GeneratedLoot[record.Header.Id] = SomeLoot();
        flow.OnStartLevel(battle, null, "");
        ClientLevelScene.LoadScene(flow, "");
        return true;
    }

    private static string NameOf(Dungeon dungeon) => Path.GetFileNameWithoutExtension(dungeon.Header.Source);

    private static BoostPool AllBoosts()
    {
        Rozaru.GameData.Get()!.BoostAssets.GetAllRaw(out var boosts);
        return new BoostPool { Entries = { boosts.Select(boost => new BoostInstance { BoostId = boost.Header.Id }) } };
    }

    private static ChestReward SomeLoot() => new()
    {
        GameCurrencies =
        {
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdGold, Count = 48 },
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdHeroXp, Count = 30 },
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdMana, Count = 32 },
        },
    };

    private static GameplayConfig Describe(Dungeon dungeon, SavedLoadout.Types.SavedLoadoutSlot team, int firstRoom)
    {
        var modes = Rozaru.GameModes.Get()!;
        var campaign = modes.GetGameModeAsset(Globals.CampaignGameModeSlotId)!;
        var node = campaign.Selector.DungeonAreaIds.Select(area => modes.GetDungeonNode_UnsafeById(campaign, area, new DungeonId(dungeon.Header.Id))).FirstOrDefault(found => found is not null);
        return new GameplayConfig
        {
            Mode = GameplayConfig.Types.GameModeType.PlacementRpg, GameModeId = campaign.Header.Id, GameModeSlot = Globals.CampaignGameModeSlotId,
            ParamsPlacementRpg = new()
            {
                DungeonId2 = dungeon.Header.Id, BattleRulesId = campaign.BattleRulesId, TeamSlot = team, BoostPool = AllBoosts(), Difficulty = new() { EnemyFractionalLevelAdd = node?.Difficulty?.EnemyFractionalLevelAdd ?? 0 },
                RoomFlow = new() { RequiredNumberOfRooms = Math.Max(1, dungeon.RoomFlow.RequiredNumberOfRooms - firstRoom), NextRoom = InstanceNextRoomSelection.InSequence, StartRoomIndex = firstRoom },
            },
        };
    }
}
