using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.GameMode;
using Proto.Level.GameResult;
using Proto.Matchmaker;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;
using GameMode = Proto.GameData.GameMode.GameMode;

namespace Game.Meta;

/// The one way into every battle. Whoever starts one says what the player wants; between battles it remembers nothing.
public sealed partial class BattleFlowService : Service<Player, SaveGameService, UIModalService, GameDataService, GameModeService>
{
    private ServiceRef<Player>? _player;
    private ServiceRef<SaveGameService>? _saveGame;
    private ServiceRef<UIModalService>? _modals;
    private ServiceRef<GameDataService>? _gameData;
    private ServiceRef<GameModeService>? _gameModes;
    private GameActionBase? _startUnderWay;

    public override void OnInitService(ServiceRef<Player> player, ServiceRef<SaveGameService> saveGame, ServiceRef<UIModalService> modals,
        ServiceRef<GameDataService> gameData, ServiceRef<GameModeService> gameModes) =>
        (_player, _saveGame, _modals, _gameData, _gameModes) = (player, saveGame, modals, gameData, gameModes);

    public override void OnAllDependenciesReady() => SignalReady();
    public override void OnDestroyService() { }

    /// What the buttons of game modes and quests call. The node that is selected on the map decides.
    public void HandleStartRequest(BattleStartRequest request)
    {
        if (request.activeGameModeWrapper is not { } mode)
        {
            _logger?.Error("Invalid start request received in battle flow service");
            return;
        }
        if (_player?.Get() is { IsMapPakReady: false })
        {
            DownloadingMapPakModal.Open().OnClosedCallback = () => HandleStartRequest(request);      // once the maps are there
            return;
        }
        switch (mode.GetSelectedNode())
        {
            case null: OpenBattleStartModalOrPlayLevel(request); break;
            case { NodeType: Node.Dungeon }: OpenBattleStartModalOrPlayLevel(new BattleStartRequest(mode)); break;
            case { NodeType: Node.Trade } trade:
                if (!mode.IsSelectedNodeCompleted()) DungeonAreaTradeNodeModal.Open()?.Setup(trade.TradeNode, mode.SlotId);
                break;
            default: _logger?.Log("Unknown node type"); break;
        }
    }

    /// Modes without a start screen begin at once.
    public void OpenBattleStartModalOrPlayLevel(BattleStartRequest request)
    {
        if (request.IsValid() && OpenBattleStartModal(request, out var modal) && modal is null) PlayLevel(request);
    }

    /// True without a dialog: the mode has none.
    public bool OpenBattleStartModal(BattleStartRequest request, out BattleStartModal? modal)
    {
        modal = null;
        if (FindMode(request.activeGameModeWrapper!.GameModeId.RawAssetId) is not { } asset) return false;
        if (string.IsNullOrEmpty(asset.StartModal?.Address)) return true;
        modal = _modals!.Get()!.OpenModal<BattleStartModal>(asset.StartModal, false);
        modal?.SetGameMode(request);
        return modal is not null;
    }

    public bool OpenBattleStartModal(GameModeSlotEnum slot, out BattleStartModal? modal)
    {
        modal = null;
        if (_gameModes!.Get()!.GetActiveGameMode(slot) is { } mode) return OpenBattleStartModal(new BattleStartRequest(mode), out modal);
        _gameData!.Get()!.Enums.GetEnumValueName(Proto.GameData.GameDataEnums.Types.EnumType.GameModeSlot, slot, out string name);
        ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Unable to find game mode slot {name}");
        return false;
    }

    /// The same answers as for the start.
    public bool OpenBattleEndModal(BattleClientLevelFlow flow, ResolvedGameResult? resolvedGameResult, out BattleEndModal? modal)
    {
        modal = null;
        if (FindMode(flow.GameplayConfig?.GameModeId ?? 0) is not { } asset) return false;
        if (string.IsNullOrEmpty(asset.EndModal?.Address)) return true;
        modal = _modals!.Get()!.OpenModal<BattleEndModal>(asset.EndModal, false);
        modal?.SetLevelFlow(flow, resolvedGameResult);
        return modal is not null;
    }

    private GameMode? FindMode(RawAssetId id)
    {
        if (_gameData!.Get()!.GameModeAssets.GetRaw(id, out var asset)) return asset;
        ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Unable to find game mode {_gameData.Get()!.GetPrintableName(id)}");
        return null;
    }

    public BattleStartRequest RefreshStartRequest(BattleStartRequest request) =>
        request.activeGameModeWrapper is not { } mode
            ? default : request with { activeGameModeWrapper = _gameModes!.Get()!.GetNewestVersionOf(mode), questId = 0 };

    public DungeonNode? GetDungeonNode(BattleStartRequest request) =>
        request.activeGameModeWrapper is not { } mode ? null
        : request is { areaIndexOverride: < 0, dungeonIndexOverride: < 0 } ? mode.GetSelectedNode()
        : _gameModes!.Get()!.GetDungeonNode(mode.Asset, request.areaIndexOverride, request.dungeonIndexOverride);

    /// False without a story that is new to the player: dungeons can be played for good, and their stories are told once. Where a scene is loaded after it,
    /// the loading screen is its end (`ended`), or what lies below would flash up.
    public bool QueueStoryAction(StoryId storyId, Action? ended = null)
    {
        if (storyId == 0 || _player!.Get()?.Inventory?.HasSeenStory(storyId) == true) return false;
        Shell.Instance!.GameActions.Queue(new GameActionCreateModal(() => StorySequencePlayerModal.Open()?.Setup(storyId, ended), true));
        return true;
    }

    /// The story behind a dungeon that was won, when or however the player has left it since.
    public StoryId FindUntoldEnd()
    {
        if (_gameModes!.Get() is not { } modes || modes.GetActiveGameMode(Globals.CampaignGameModeSlotId) is not { } campaign) return 0;
        for (int area = 0; campaign.IsAreaIndexValid(area); area++)
            foreach (var (place, node) in (modes.GetDungeonArea(campaign.SlotId, area)?.Nodes ?? []).Index())
                if (node.CompleteStoryId != 0 && campaign.IsNodeCompleted(area, place) && _player!.Get()?.Inventory?.HasSeenStory(node.CompleteStoryId) == false)
                    return node.CompleteStoryId;
        return 0;
    }

    // Other ways in

    /// Back to a battle that a server runs.
    public void PlayLevel(PlayerAssignment assignment) => ClientLevelScene.LoadScene(assignment, new BattleClientLevelFlow(assignment), null);

    /// Watches a battle that was recorded, or still is.
    public void ObserveLevel(PlaybackReaderBase reader, Action? left = null)
    {
        var config = reader.GetMeta()?.StartArgs?.GameConfig ?? new GameplayConfig();
        ClientLevelScene.LoadScene(new ClientLevelScene.StartArgs { PlaybackReader = reader, ClientFlow = new ObserverClientLevelFlow(config) { Left = left },
            GameplayConfig = config });
    }
}
