/*
 * Starts a battle in a dungeon found by name, with a request and a configuration put together
 * here. Start finds the record, PlaceOf the game mode and node it belongs to, and Describe makes a
 * GameplayConfig of them, to which Start adds loot for the rooms. The arena then goes through a
 * made-up match against the player's own team, while other modes start the level directly. Game
 * data, game modes and the player must be there beforehand, as they are taken without a check.
 */
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;

namespace Game.DevTools;

/// Any dungeon at once, with all boosts and some loot. The backend hears nothing of it.
public static class TrialBattle
{
    /// By the name of its file in content/world/export/dungeons, from the given room on. False when there is none.
    public static bool Start(string dungeon, int firstRoom = 0)
    {
        var (data, player) = (Rozaru.GameData.Get()!, Rozaru.Player.Get()!);
        data.DungeonAssets.GetAllRaw(out var all);
        // Case is ignored and underscores in the asked name are dropped, so "ice_cave" finds a
        // file called IceCave.
        if (all.FirstOrDefault(known => NameOf(known).Equals(dungeon.Replace("_", ""), StringComparison.OrdinalIgnoreCase)) is not { } found)
        {
            EngineConsole.Error($"There is no dungeon \"{dungeon}\". Known are {string.Join(", ", all.Select(NameOf))}.");
            return false;
        }
        var (mode, area, place) = PlaceOf(found);
        var flow = new BattleClientLevelFlow(new BattleFlowService.BattleStartRequest(mode, area, place));
        var battle = Describe(found, mode, Rozaru.GameModes.Get()!.GetDungeonNode(mode.Asset, area, place), player.Inventory.Teams.ActiveSlot, firstRoom);
        // Loot is keyed by the id of the room's record. A room without a record is passed over,
        // and one that stands in several chains just has its loot set again.
        foreach (var room in found.RoomChains.SelectMany(chain => chain.Rooms))
            if (data.GetAssetRawByGuid<Room>(room.RoomId, out var record)) battle.ParamsPlacementRpg.GeneratedLoot[record.Header.Id] = SomeLoot();
        if (mode.SlotId == Globals.ArenaGameModeSlotId)
        {
            // MeetYourself also raises the enemies' level in `battle`, which travels inside the
            // assignment as its MatchConfig.
            var match = new Proto.Matchmaker.PlayerAssignment { Assignment = MeetYourself(player, battle),
                AuthCookie = Google.Protobuf.ByteString.CopyFromUtf8("mirror") };
            flow.OnMatchFound(match.Assignment);
            ClientLevelScene.LoadScene(match, flow, null);
            return true;
        }
        // The flow must know the battle before the scene that is handed the flow gets loaded.
        flow.OnStartLevel(battle, null, "");
        ClientLevelScene.LoadScene(flow, "");
        return true;
    }

    /// The mode that has this dungeon, and where. The campaign takes those that nobody has.
    private static (ActiveGameModeWrapper Mode, int Area, int Place) PlaceOf(Dungeon dungeon)
    {
        // The first node that names the dungeon wins, in the order of the player's active modes.
        // Places are counted up from 0 until GetDungeonNode gives null, which ends the area.
        var modes = Rozaru.GameModes.Get()!;
        foreach (var mode in Rozaru.Player.Get()!.Snapshot.ActiveGameModes.GameModes.Select(modes.WrapActiveGameMode).OfType<ActiveGameModeWrapper>())
        {
            // A mode without areas is searched as if it had one, with the number 0.
            int areas = mode.UsesDungeonAreas() ? mode.Asset.Selector.DungeonAreaIds.Count : 1;
            for (int area = 0; area < areas; area++)
                for (int place = 0; modes.GetDungeonNode(mode.Asset, area, place) is { } node; place++)
                    if (node.NodeAssetId == dungeon.Header.Id) return (mode, area, place);
        }
        // An area and place of -1 say that no node was found. The campaign itself must be active,
        // for nothing checks it here.
        return (modes.GetActiveGameMode(Globals.CampaignGameModeSlotId)!, -1, -1);
    }

    /// In the arena the player's own team stands on the other side, too.
    private static Proto.Matchmaker.Assignment MeetYourself(Player player, GameplayConfig battle)
    {
        var team = HeroesRootPanel.TeamOf(player);
        // The average level less one: heroes of levels 4, 5 and 9 average 6, so enemies gain 5. A
        // hero missing from the inventory counts as level 1, and an empty team gives 1 - 1 = 0,
        // where Average alone would throw.
        battle.ParamsPlacementRpg.Difficulty.EnemyFractionalLevelAdd = (float)team.Select(id => player.Inventory.FindHero(id)?.Level ?? 1).DefaultIfEmpty(1)
            .Average() - 1;
        return new()
        {
            Players = { new PlayerInfo { PlayerId = "mirror", DisplayName = player.DisplayName, Level = player.Inventory.Player.Level,
                UsedHeroes = { team } } },
            Extensions = new() { MatchConfig = battle },
        };
    }

    private static string NameOf(Dungeon dungeon) => Path.GetFileNameWithoutExtension(dungeon.Header.Source);

    private static BoostPool AllBoosts(Dungeon dungeon)
    {
        Rozaru.GameData.Get()!.BoostAssets.GetAllRaw(out var boosts);
        // A boost that is both on record and among the dungeon's own gets two entries.
        return new BoostPool { Entries = { boosts.Select(boost => new BoostInstance { BoostId = boost.Header.Id }), dungeon.Boosts?.DungeonBoosts ?? [] } };
    }

    /// <summary>
    /// Made anew at each call, so that no two rooms share one message.
    /// </summary>
    private static ChestReward SomeLoot() => new()
    {
        GameCurrencies =
        {
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdGold, Count = 48 },
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdHeroXp, Count = 30 },
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdMana, Count = 32 },
        },
    };

    /// <summary>
    /// The node's battle rules come before the mode's, unless there is no node or its override is
    /// 0. Rooms skipped at the start are taken off the required number, but at least one is left:
    /// of 5 rooms, starting at 2 leaves 3, and starting at 7 leaves 1.
    /// </summary>
    private static GameplayConfig Describe(Dungeon dungeon, ActiveGameModeWrapper mode, DungeonNode? node, SavedLoadout.Types.SavedLoadoutSlot team,
        int firstRoom) => new()
    {
        Mode = GameplayConfig.Types.GameModeType.PlacementRpg, GameModeId = mode.Asset.Header.Id, GameModeSlot = mode.SlotId,
        ParamsPlacementRpg = new()
        {
            DungeonId2 = dungeon.Header.Id, TeamSlot = team, BoostPool = AllBoosts(dungeon),
            BattleRulesId = node is { BattleRulesOverride: not 0 and var rules } ? rules : mode.Asset.BattleRulesId,
            Difficulty = new() { EnemyFractionalLevelAdd = node?.Difficulty?.EnemyFractionalLevelAdd ?? 0 },
            RoomFlow = new() { RequiredNumberOfRooms = Math.Max(1, dungeon.RoomFlow.RequiredNumberOfRooms - firstRoom),
                NextRoom = InstanceNextRoomSelection.InSequence, StartRoomIndex = firstRoom },
        },
    };
}
