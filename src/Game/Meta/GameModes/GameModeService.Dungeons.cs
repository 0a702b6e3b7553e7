/*
 * Resolves area and dungeon indices into authored nodes, and works out from the player's progress
 * which nodes are open. FindArea is the common step: it turns an index into the selector's area
 * list into an area asset, or null. Only modes with sequential area dungeons have areas; the other
 * progressions are handled apart in each method. Unlocking follows from one number, the index that
 * GetLastPlayableDungeonIdxInSelectedArea returns.
 */
using Game.Floor;
using Proto;
using Proto.GameData.GameMode;
using static Proto.GameData.GameMode.Selector.Types;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;
using GameMode = Proto.GameData.GameMode.GameMode;

namespace Game.Meta;

/// Where the dungeons of a mode lie, and which of them are open.
public sealed partial class GameModeService
{
    public GameMode? GetGameModeAsset(GameModeSlotEnum slot) => Data?.GetAssetRaw<GameMode>(EnumType.GameModeSlot, slot, out var mode) == true ? mode : null;

    /// <summary>
    /// The range is checked before Data is touched, so an index of -1, as IndexOf gives for an
    /// unknown id, ends as null. A valid index needs the game data to be there.
    /// </summary>
    private DungeonArea? FindArea(Selector selector, int index) =>
        index >= 0 && index < selector.DungeonAreaIds.Count && Data!.GetAssetRaw<DungeonArea>((RawAssetId)selector.DungeonAreaIds[index], out var area)
            ? area : null;

    /// <summary>
    /// The progressions without areas are listed by name, and one that is not listed throws.
    /// Whoever adds a progression must place it here.
    /// </summary>
    public DungeonArea? GetDungeonArea(GameModeSlotEnum slot, int areaIndex) => GetGameModeAsset(slot)?.Selector switch
    {
        null
            or { DungeonProgression: DungeonProgression.Unspecified or DungeonProgression.DungeonPerCycle or DungeonProgression.DungeonPerTick
                or DungeonProgression.FirstDungeon } => null,
        { DungeonProgression: DungeonProgression.AreaDungeonSequential } selector => FindArea(selector, areaIndex),
        var selector => throw new ArgumentOutOfRangeException(nameof(slot), selector.DungeonProgression, "This mode has no areas to look up."),
    };

    public DungeonArea? GetCurrentlySelectedDungeonAreaAsset(ActiveGameModeWrapper mode) =>
        mode.UsesDungeonAreas() ? FindArea(mode.Asset.Selector, mode.SelectedPointer.CurrentDungeonAreaIdx) : null;

    public DungeonNode? GetDungeonNode(GameMode asset, int areaIdx, int dungeonIdx)
    {
        if (asset.Selector is not { } selector || dungeonIdx < 0) return null;
        // Without areas the nodes lie directly in the selector and areaIdx is ignored. An index
        // past the end gives null.
        return (GameModeTools.UsesDungeonAreas(selector) ? FindArea(selector, areaIdx)?.Nodes : selector.DungeonInstances)?.ElementAtOrDefault(dungeonIdx);
    }

    /// The first of these ids; an area may have a dungeon twice.
    public DungeonNode? GetDungeonNode_UnsafeById(GameMode asset, RawAssetId areaId, DungeonId dungeonId) =>
        GameModeTools.UsesDungeonAreas(asset.Selector)
            ? FindArea(asset.Selector, asset.Selector.DungeonAreaIds.IndexOf(areaId))?.Nodes.FirstOrDefault(node =>
                node.NodeType == DungeonNode.Types.NodeType.Dungeon && dungeonId == (RawAssetId)node.NodeAssetId)
            : null;

    /// Counted from 0 over all areas.
    public int CalculateGlobalDungeonIndex(ActiveGameModeWrapper mode, int areaIdx, int dungeonIdx)
    {
        if (!mode.UsesDungeonAreas()) return 0;
        int before = 0;
        // Adds up the nodes of all earlier areas. With areas of 5, 7 and 6 nodes, dungeon 3 of
        // area 2 gets 5 + 7 + 3 = 15. An area that cannot be found adds nothing, and an areaIdx
        // past the end stops at the last area.
        for (int i = 0; i < Math.Min(areaIdx, mode.Asset.Selector.DungeonAreaIds.Count); i++) before += FindArea(mode.Asset.Selector, i)?.Nodes.Count ?? 0;
        return before + dungeonIdx;
    }

    /// The first that is not completed; -1: none.
    public int GetLastPlayableDungeonIdxInSelectedArea(ActiveGameModeWrapper mode)
    {
        if (!mode.UsesDungeonAreas())
        {
            _logger?.ErrorFormat("GetLastPlayableDungeonIdx not implemented for dungeon progression {0}", mode.Asset.Selector?.DungeonProgression);
            return -1;
        }
        if (GetCurrentlySelectedDungeonAreaAsset(mode) is not { } area) return -1;
        var dungeons = mode.GetCurrentlySelectedDungeonAreaProgress().Dungeons;
        // The progress list can be shorter than the area, and a node without a record counts as
        // not completed. With six nodes and two records, both completed, the answer is 2.
        for (int i = 0; i < area.Nodes.Count; i++)
            if (i >= dungeons.Count || !GameModeTools.HasDungeonBeenCompletedAtLeastOnce(dungeons[i])) return i;
        // With every node completed the last one is the answer, which leaves the whole area open.
        // An area without nodes gives -1.
        return area.Nodes.Count - 1;
    }

    public bool IsDungeonInSelectedAreaUnlocked(ActiveGameModeWrapper mode, int dungeonIdx)
    {
        // All nodes up to the last playable one are open: if that is 2, then 0 to 2 are open and 3
        // is not. A result of -1 opens none.
        if (mode.UsesDungeonAreas()) return GetLastPlayableDungeonIdxInSelectedArea(mode) is >= 0 and var last && last >= dungeonIdx;
        _logger?.ErrorFormat("IsDungeonInSelectedAreaUnlocked not implemented for dungeon progression {0}", mode.Asset.Selector?.DungeonProgression);
        return true;
    }

    /// One prize a star: the mode's own, unless the dungeon has others.
    public bool ExtractStarRewards(GameMode? asset, DungeonNode? node, List<Prize> starRewards)
    {
        if (asset is null && node is null) return false;
        // Appends without clearing, so a caller that reuses its list must empty it first.
        starRewards.AddRange(Economy.Stars.Rewards(asset, node));
        return true;
    }
}
