/*
 * Pairs the modes in the player's snapshot with their authored assets and the player's progress,
 * and hands them out as ActiveGameModeWrapper. Each lookup by slot or id finds the backend record
 * and passes it through Wrap to WrapActiveGameMode, where the asset, the progress and both
 * pointers are put together. Nothing is cached here: services and snapshot are read again on each
 * call. Missing modes come back as null, missing progress as the shared empty records of
 * GameModeTools.
 */
using Game.Backend;
using Game.Floor;
using Google.Protobuf.Collections;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Proto.Player.Progress;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

namespace Game.Meta;

/// The game modes that the player can enter, and how far the player is in each.
public sealed partial class GameModeService : PlayerDataService
{
    private GameDataService? Data => _gameDataService?.Get();
    private RepeatedField<ActiveGameMode>? Active => _playerService?.Get()?.Snapshot.ActiveGameModes?.GameModes;

    public ActiveGameModeWrapper? GetActiveGameMode(GameModeSlotEnum slot) => Wrap(Active?.Find(slot, static (mode, slot) => mode.SlotId == slot));
    public ActiveGameModeWrapper? GetActiveGameMode(RawAssetId gameModeId) => Wrap(Active?.Find(gameModeId, static (mode, id) => mode.GameModeId == id));
    public ActiveGameMode? GetNewestVersionOf(EnumId slot) => slot.IsValid ? Active?.Find(slot, static (mode, slot) => mode.SlotId == slot) : null;
    /// <summary>
    /// Searches by slot, so the result is null once no active mode holds that slot.
    /// </summary>
    public ActiveGameModeWrapper? GetNewestVersionOf(ActiveGameModeWrapper current) => Wrap(GetNewestVersionOf(current.SlotId));

    private ActiveGameModeWrapper? Wrap(ActiveGameMode? mode) => mode is null ? null : WrapActiveGameMode(mode);

    public ActiveGameModeWrapper? WrapActiveGameMode(ActiveGameMode mode)
    {
        // A mode that the game data does not know cannot be wrapped; callers must expect null even
        // for a record they hold.
        if (Data?.GameModeAssets.GetWrapper((RawAssetId)mode.GameModeId, out var asset) != true) return null;
        // Progress is normally kept by slot. A mode without a valid slot has it under its own id,
        // which only developers can read.
        var progress = mode.SlotId != VantorTools.InvalidEnumValueId ? GetGameModeSlotProgress(mode.SlotId) : GetGameModeProgressDev(mode.GameModeId);
        var latest = progress.LatestPointer ?? new GameModePointer();      // a mode never played begins at its first dungeon
        // If nothing was chosen on the map, the farthest place counts as the chosen one.
        return new ActiveGameModeWrapper(mode, asset!, progress, MakePointerSafe(asset!, progress.SelectedPointer ?? latest), MakePointerSafe(asset!, latest));
    }

    /// Who has finished the last area stays at its end.
    public GameModePointer MakePointerSafe(GameModeAssetWrapper asset, GameModePointer pointer)
    {
        var selector = asset.Data.Selector;
        // Only an index equal to the number of areas is moved. With three areas, 3 becomes area 2
        // and, if that has five nodes, dungeon 4. The result is a new pointer, so the one in the
        // player's progress stays as it is.
        if (!GameModeTools.UsesDungeonAreas(selector) || selector.DungeonAreaIds.Count == 0 || pointer.CurrentDungeonAreaIdx != selector.DungeonAreaIds.Count)
            return pointer;
        if (FindArea(selector, selector.DungeonAreaIds.Count - 1) is { } area)
            return new GameModePointer { CurrentDungeonAreaIdx = selector.DungeonAreaIds.Count - 1, CurrentDungeonIdx = Math.Max(0, area.Nodes.Count - 1) };
        _logger?.Error($"Unable to find dungeon area {Data!.GetPrintableName((RawAssetId)selector.DungeonAreaIds[^1])}");
        return pointer;
    }

    // Progress

    public GameModeProgress GetGameModeSlotProgress(EnumId slot) =>
        _playerService?.Get()?.GameProgress?.SlotProgress.Find(slot, static (known, slot) => known.SlotId == slot)?.Progress
            ?? GameModeTools.EmptyGameModeProgress;

    /// <summary>
    /// Anyone but a developer gets the empty record and an error in the console, as does a call
    /// without a player.
    /// </summary>
    public GameModeProgress GetGameModeProgressDev(RawAssetId gameModeId)
    {
        if (_playerService?.Get() is { Developer: true } player)
            return player.GameProgress?.GameModeProgress.GetValueOrDefault((ulong)gameModeId) ?? GameModeTools.EmptyGameModeProgress;
        EngineConsole.Error("Non-developer getting developer only game mode progress");
        return GameModeTools.EmptyGameModeProgress;
    }

    /// <summary>
    /// A slot name that the enums do not know gives the empty record.
    /// </summary>
    public DungeonProgress GetDungeonProgress(string slotName, int areaIdx, int dungeonIdx) =>
        Data?.Enums.GetEnumValueId(EnumType.GameModeSlot, slotName, out var slot) == true
            ? GetDungeonProgress(slot, areaIdx, dungeonIdx) : GameModeTools.EmptyDungeonProgress;

    public DungeonProgress GetDungeonProgress(EnumId slot, int areaIdx, int dungeonIdx) => Find(GetGameModeSlotProgress(slot), areaIdx, dungeonIdx);

    /// <summary>
    /// Progress without any areas is read from its flat dungeon list, and areaIdx is then ignored.
    /// An index outside either list ends at the shared empty record, never at null.
    /// </summary>
    internal static DungeonProgress Find(GameModeProgress progress, int areaIdx, int dungeonIdx) =>
        (progress.DungeonAreas.Count == 0 ? progress.Dungeons : progress.DungeonAreas.ElementAtOrDefault(areaIdx)?.Dungeons)?.ElementAtOrDefault(dungeonIdx)
            ?? GameModeTools.EmptyDungeonProgress;

    /// <summary>
    /// An invalid, unknown or unnamed slot is reported under the fixed name, so the result is never
    /// empty.
    /// </summary>
    public string GetAnalyticsNameForMode(GameModeSlotEnum slot) =>
        slot.IsValid && Data?.Enums.GetEnumValueName(EnumType.GameModeSlot, slot, out string name) == true && name.Length > 0 ? name : "placement_rpg";
}
