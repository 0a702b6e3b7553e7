/*
 * Fills the client's share of the two tables that are reported for a room. OnStartPlacementClient
 * notes the time and the heroes' cells, OnRoomStartClient writes the start table and the lasting
 * part of the end table, OnRoomUpdateClient feeds the timers, and OnRoomEndClient adds the
 * outcome. The start and end methods then mark the client's share as filled and try to send, which
 * succeeds only once the server's share is in as well. Values per hero are joined in the order of
 * _sortedHeroes, so the same position means the same hero in each list.
 */
using Game.Backend;
using Game.Floor;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

namespace Game.Battle;

/// The client's half: what the player did, and how long it took.
public sealed partial class PlacementRpgAnalytics
{
    public void OnStartPlacementClient()
    {
        _placementStartTime = Clock.UnscaledTime;
        // Emptied first, so that no cell from an earlier room survives. The key is the hero's
        // type: two heroes of one type would share an entry, and the later one would win.
        _prePlacementHeroPositions.Clear();
        foreach (var hero in LocalPlayer?.ControlledCharacters.Characters ?? []) _prePlacementHeroPositions[hero.TypeId] = PlaceOf(hero);
    }

    private string PlaceOf(CharacterGo hero) =>
        LocalPlayer?.CreateHeroPlacement(hero, hero.Position).Rectangle is { } cells
            ? AnalyticsToolsForGameplay.ConvertPosToString(new Vector2Int(cells.X, cells.Y)) : "?x?";

    public void OnRoomStartClient()
    {
        // Without a local player the client's flag stays unset, so no start event is sent.
        if (LocalPlayer is not { } player) return;
        AddFixedValues(_roomStartTable);
        AddCommonValues(_roomStartTable);
        var table = _roomStartTable;
        table["hero_placement_default"] = Join(hero => _prePlacementHeroPositions.GetValueOrDefault(hero.TypeId, "?x?"));
        table["hero_placement_final"] = Join(PlaceOf);
        table["hero_moves"] = Join(static hero => Text(hero.Analytics.ServerStats.GetInt((int)AnalyticsData.Stat.HeroPlacementMoves)));
        // Unscaled time makes this real seconds whatever the game speed. Halves round to the even
        // number: 12.5 becomes 12 and 13.5 becomes 14.
        table["prep_phase_duration"] = (int)Math.Round(Clock.UnscaledTime - _placementStartTime);
        table["mana_balance"] = _run.Loot.GetNetCurrencyCollected(Game.Backend.InventoryExtension.GameCurrencyEnumIdMana);
        table["stage_spells"] = string.Join(',', AnalyticsToolsForGameplay.SortSpellIdListForAnalytics([.. player.PlayerSpells.Spells]));
        table["stage_index"] = _run.CurrentRoomIndex;
        table["autoplay_start"] = player.Autoplay?.DidActivateForCurrentRoom() ?? false;
        _roomStartTableFilled |= DataSources.Client;

        // OnRoomEndClient does not write these values, so the end event depends on this call. It
        // is needed for each room, because sending clears the table.
        AddFixedValues(_roomEndTable);
        _roomEndTable["stage_index"] = _run.CurrentRoomIndex;
        SendRoomStartIfReady();
    }

    private void AddFixedValues(Dictionary<string, object> table)
    {
        var (config, data) = (_run.GameplayConfig, Rozaru.GameData.Get());
        ulong dungeon = config.ParamsPlacementRpg.DungeonId2;
        table["game_mode"] = Rozaru.GameModes.Get()?.GetAnalyticsNameForMode(config.GameModeSlot) ?? "";
        table["hero_team_comp"] = Join(static hero => hero.TypeId.ToString());
        table["hero_level"] = Join(static hero => Text(hero.Level));
        table["hero_evol_stage"] = Join(static hero => Text(Rozaru.Player.Get()?.Inventory?.FindHero(hero.TypeId)?.StarRank ?? 0));
        table["match_id"] = _levelGo.ClientLevelScene?.MatchId ?? "";
        table["dungeon_id"] = VantorTools.Base64EncodeUrlSafe(dungeon);
        table["dungeon_name"] = data?.GetAnalyticsName((RawAssetId)dungeon) ?? "";
        table["dungeon_index"] = config.AnalyticsData?.GlobalDungeonIndex ?? -1;
        table["campaign_id"] = VantorTools.Base64EncodeUrlSafe(config.GameModeId);
        table["campaign_name"] = data?.GetAnalyticsName((RawAssetId)config.GameModeId) ?? "";
        table["attempt_number"] = config.AnalyticsData?.Attempts ?? 0;
        table["max_stage"] = _run.NumRooms;
    }

    private void AddCommonValues(Dictionary<string, object> table)
    {
        table["current_lives"] = _run.LivesLeft;
        // The cast cuts off the fraction: a health of 0.599 is reported as 59.
        table["hero_health"] = Join(static hero => Text((int)(hero.HealthNormalised * 100)));
    }

    public void OnRoomUpdateClient(LevelGo.PauseMode pauseMode)
    {
        // Paused time reaches neither timer, so the fractions reported at the end refer to
        // unpaused time.
        if (pauseMode != LevelGo.PauseMode.NotPaused || LocalPlayer is not { } player) return;
        _gameSpeedTimer.Advance(player.CurrentGameSpeedMode, Clock.UnscaledDelta);
        _autoplayTimer.Advance(player.Autoplay?.Active ?? false, Clock.UnscaledDelta);
    }

    public void OnRoomEndClient()
    {
        AddCommonValues(_roomEndTable);
        _roomEndTable["active_powerups"] = string.Join(',', _activeBoosts);
        _roomEndTable["autoplay_duration"] = _autoplayTimer.GetTimeFractionSpentInState(true);
        _roomEndTable["speedup_duration"] = _gameSpeedTimer.GetTimeFractionSpentInState(GameSpeedMode.Speed2X);
        _roomEndTable["duration"] = Math.Round((double)_run.Timers.GameModeRealTime);
        // Reset only after the fractions were read, and before the next room, which would
        // otherwise inherit this room's time.
        _gameSpeedTimer.Reset();
        _autoplayTimer.Reset();
        _roomEndTableFilled |= DataSources.Client;
        SendRoomEndIfReady();
    }
}
