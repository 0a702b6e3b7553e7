/*
 * Joins the authored asset of a mode, the backend's record of it and the player's progress into
 * one read-only view. GameModeService.WrapActiveGameMode builds it and hands in both pointers; the
 * members here only read from these parts. The dungeon members answer with the shared empty
 * records from GameModeTools where progress is missing, so callers need no null checks on
 * progress. To catch up with a later snapshot, ask GameModeService.GetNewestVersionOf for another
 * wrapper.
 */
using Game.Floor;
using Proto.ClientStateSnapshot;
using Proto.GameCurrency;
using Proto.GameData.GameMode;
using Proto.Player.Progress;
using Proto.Vantor;
using GameMode = Proto.GameData.GameMode.GameMode;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;

namespace Game.Meta;

/// A game mode that the player can enter: what was authored, what the backend says of it now, and how far the player is.
/// It goes stale when another snapshot arrives.
public sealed partial class ActiveGameModeWrapper(ActiveGameMode activeGameMode, GameModeAssetWrapper asset, GameModeProgress progress,
    GameModePointer selectedPointer, GameModePointer latestPointer)
{
    private readonly GameModeAssetWrapper _gameModeAssetWrapper = asset;
    private readonly ActiveGameMode _activeGameMode = activeGameMode;
    private readonly GameModeAssetId _gameModeAssetId = new(activeGameMode.GameModeId);
    private readonly GameModeProgress _progress = progress;
    /// <summary>
    /// Both come through MakePointerSafe, which moves a pointer just past the last area back to
    /// that area's last dungeon.
    /// </summary>
    private readonly GameModePointer _selectedPointer = selectedPointer, _latestPointer = latestPointer;

    public GameMode Asset => _gameModeAssetWrapper.Data;
    public GameModeSlotEnum SlotId => _activeGameMode.SlotId;
    public GameModeAssetId GameModeId => _gameModeAssetId;
    public string GetPrintableName() => _gameModeAssetWrapper.PrintableName;

    public long NextTickAt => _activeGameMode.NextTickAt;      // server time; 0: never
    public RawAssetId TotalizerId => _activeGameMode.TotalizerId;
    public Proto.Totalizer.Progress? TotalizerProgress => _activeGameMode.TotalizerProgress;
    public CampaignChestsPresentation? CampaignChests => _activeGameMode.CampaignChests;
    /// <summary>
    /// A mode without a chest presentation has nothing pending.
    /// </summary>
    public bool HasPendingCampaignChests() =>
        CampaignChests?.Chests.Any(chest => chest.Status == CampaignChestPresentation.Types.CampaignChestStatus.WaitingToCollect) ?? false;
    public AggregateGameResultStats? GameResultStats => _activeGameMode.AggregateGameResultStats;

    /// The farthest place, and the one chosen on the map.
    public GameModePointer LatestPointer => _latestPointer;
    public GameModePointer SelectedPointer => _selectedPointer;

    // Texts
    public TextRef? GetTitle() => Asset.Presentation?.Title;
    /// <summary>
    /// An empty reference is turned into null, so that callers have a single case to test.
    /// </summary>
    public TextRef? GetActionVerb() => Asset.Presentation?.ActionVerb is { } verb && !verb.IsEmpty() ? verb : null;

    // Price
    public bool HasCost() => _activeGameMode.Cost is { Items.Count: > 0 };
    public GameCurrencyPrice? GetCost() => HasCost() ? _activeGameMode.Cost : null;
    /// <summary>
    /// Only the first item of the price is looked at; 0 means that there is no cost.
    /// </summary>
    public CurrencyEnum GetCostCurrencyEnumId() => HasCost() ? _activeGameMode.Cost.Items[0].CurrencyEnumId : 0;

    /// <summary>
    /// Only the first authored leaderboard is considered. State and id come together or not at all:
    /// without a config id, or without backend state for it, the result is (null, 0).
    /// </summary>
    public (ActiveGameMode.Types.LeaderboardStateData? State, RawAssetId ConfigId) GetFirstLeaderboardState() =>
        Asset.Leaderboards.FirstOrDefault() is { ConfigId: not 0 and var id } && _activeGameMode.LeaderboardStateData.TryGetValue(id, out var state)
            ? (state, id) : (null, 0);

    // Dungeons
    public bool UsesDungeonAreas() => GameModeTools.UsesDungeonAreas(Asset.Selector);
    /// <summary>
    /// UsesDungeonAreas must be asked before the count: it is false for a missing selector, which
    /// the count would trip over.
    /// </summary>
    public bool IsAreaIndexValid(int idx) => idx >= 0 && UsesDungeonAreas() && idx < Asset.Selector.DungeonAreaIds.Count;

    /// <summary>
    /// An index outside the list, negative ones included, gives the shared empty record, which must
    /// not be changed.
    /// </summary>
    public DungeonAreaProgress GetDungeonAreaProgress(int areaIdx) =>
        UsesDungeonAreas()
            ? _progress.DungeonAreas.ElementAtOrDefault(areaIdx) ?? GameModeTools.EmptyDungeonAreaProgress : GameModeTools.EmptyDungeonAreaProgress;

    public DungeonAreaProgress GetCurrentlySelectedDungeonAreaProgress() => GetDungeonAreaProgress(_selectedPointer.CurrentDungeonAreaIdx);

    public DungeonProgress GetDungeonProgress(int areaIdx, int dungeonIdx) =>
        UsesDungeonAreas() ? GameModeService.Find(_progress, areaIdx, dungeonIdx) : GameModeTools.EmptyDungeonProgress;

    /// <summary>
    /// A dungeon never played has the empty record with 0 completions, and so reads as not
    /// completed.
    /// </summary>
    public bool IsNodeCompleted(int areaIdx, int dungeonIdx) => GameModeTools.HasDungeonBeenCompletedAtLeastOnce(GetDungeonProgress(areaIdx, dungeonIdx));
    public bool IsSelectedNodeCompleted() => IsNodeCompleted(_selectedPointer.CurrentDungeonAreaIdx, _selectedPointer.CurrentDungeonIdx);
    public DungeonNode? GetSelectedNode() => _activeGameMode.SelectedDungeonInstance;

    /// <summary>
    /// Trade nodes have no title. Any node type not named here throws, so a new type needs its own
    /// arm.
    /// </summary>
    public TextRef? GetDungeonTitle() => GetSelectedNode() switch
    {
        null or { NodeType: Node.Unspecified or Node.Trade } => null,
        { NodeType: Node.Dungeon } node => node.Title,
        var node => throw new ArgumentOutOfRangeException(nameof(GetSelectedNode), node.NodeType, null),
    };

    /// Counted from 1 over all areas; -1: not in this one.
    public int GetDungeonTitleNumber(int nodeIndex) =>
        nodeIndex < 0 || nodeIndex >= _activeGameMode.AreaNodesGlobalDungeonIndex.Count ? -1 : _activeGameMode.AreaNodesGlobalDungeonIndex[nodeIndex] + 1;
}
