/*
 * Builds two events for each room, stage_start and stage_end, from what the client measures and
 * what the server sends. At both moments the server writes a command with boosts, loot or hero
 * statistics, and the matching OnReceive method reads it in the same order into the table that the
 * client's half fills too. Each side sets its flag when its share is complete. SendIfReady waits
 * for both flags, sends a copy of the table and then empties table and flags for the next room.
 */
using System.Globalization;
using Game.Backend;
using Game.Floor;
using Proto;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Reports each room of a dungeon run: when its battle begins, and how it ended. Half of it only the server knows.
public sealed partial class PlacementRpgAnalytics(GameModePlacementRpg gameMode) : GameModeComponent(gameMode)
{
    /// <summary>
    /// All is the union of the two sources, 1 | 2 = 3, and SendIfReady compares with exactly that.
    /// A further source would need a bit of its own and a place in All.
    /// </summary>
    [Flags]
    private enum DataSources { None = 0, Client = 1, Server = 2, All = 3 }

    private readonly GameModePlacementRpg _run = gameMode;
    private readonly Dictionary<CharacterTypeId, string> _prePlacementHeroPositions = [];
    private readonly Dictionary<string, object> _roomStartTable = [], _roomEndTable = [];
    private readonly List<string> _lastBoostSelection = new(5), _activeBoosts = new(20);
    private readonly StateTimer<GameSpeedMode> _gameSpeedTimer = new();
    private readonly StateTimer<bool> _autoplayTimer = new();
    /// <summary>
    /// Sets the order of heroes in each joined value. It is a snapshot from Setup, so it can hold
    /// heroes that have since ceased to exist.
    /// </summary>
    private List<CharacterGo> _sortedHeroes = [];
    private DataSources _roomStartTableFilled, _roomEndTableFilled;
    private double _placementStartTime;         // unscaled seconds

    private PlayerGo? LocalPlayer => _levelGo.ClientLevelScene?.LocalPlayer;

    public void Setup() => _sortedHeroes = _levelGo.LevelScene.Registry.GetPlayer(TeamId.HeroesA) is { } player
        ? AnalyticsToolsForGameplay.SortHeroListForAnalytics(player.ControlledCharacters.Characters) : [];

    private string Join(Func<CharacterGo, string> text) => string.Join(',', _sortedHeroes.Select(text));
    /// <summary>
    /// The invariant culture keeps the decimal point. With a comma, as in many languages, 12.5
    /// would look like two entries in a list that is itself joined by commas.
    /// </summary>
    private static string Text(float value, string? format = null) => value.ToString(format, CultureInfo.InvariantCulture);

    // The server's half

    public void OnStartPlacementServer()
    {
        // The offer is read as placement begins and stays in this list until OnRoomStartServer
        // sends it.
        _lastBoostSelection.Clear();
        _run.Boosts.GetCurrentBoostsForSelectionForAnalytics(_lastBoostSelection);
        ReadActiveBoosts();
    }

    private void ReadActiveBoosts()
    {
        _activeBoosts.Clear();
        _run.Boosts.GetActivatedBoostsForAnalytics(_activeBoosts);
    }

    public void OnRoomStartServer()
    {
        // Read once more, so that boosts activated since placement began are in the list that is
        // sent.
        ReadActiveBoosts();
        // The order is a contract with OnReceiveServerStatsFromRoomStart: offered boosts, active
        // boosts, mana balance.
        var command = _levelGo.BuildCommand(LevelGo.CmdCaptureRoomStartAnalytics);
        WriteTexts(command, _lastBoostSelection);
        WriteTexts(command, _activeBoosts);
        command.WriteInt(_run.Loot.GetNetCurrencyCollected(InventoryExtension.GameCurrencyEnumIdMana)).Send();
    }

    private static void WriteTexts(CommandBuilder command, List<string> texts)
    {
        // The count goes first, so that ReadTexts knows where the list ends. Two texts are sent as
        // 2 and the texts; an empty list is just a 0.
        command.WriteInt(texts.Count);
        foreach (string text in texts) command.WriteString(text);
    }

    private static void ReadTexts(TypedBinaryReader reader, List<string> texts)
    {
        texts.Clear();
        for (int count = reader.ReadCount(); count > 0; count--) texts.Add(reader.ReadString());
    }

    public void OnRoomUpdateServer(LevelGo.PauseMode pauseMode) { }

    public void OnRoomEndServer(GameOverProperties.ReasonType reason, bool wonRoom)
    {
        var (loot, mana) = (_run.Loot, InventoryExtension.GameCurrencyEnumIdMana);
        // Heroes that no longer exist are dropped before counting. The count sent must equal the
        // number of blocks that follow, or the client would read statistics as loot.
        var heroes = _sortedHeroes.FindAll(static hero => hero.Exists());
        var command = _levelGo.BuildCommand(LevelGo.CmdCaptureRoomEndAnalytics).WriteInt(heroes.Count);
        foreach (var hero in heroes)
        {
            command.WriteSyncedObjectId(hero.SyncedObjectId);
            hero.Analytics.ServerStats.Serialize(command);
        }
        command.WriteInt(loot.GetCurrencyCollectedInRoom(InventoryExtension.GameCurrencyEnumIdGold)).WriteInt(loot.GetCurrencyCollectedInRoom(mana))
            .WriteInt(loot.GetCurrencySpentInRoom(mana)).WriteInt(loot.GetNetCurrencyCollected(mana))
            .WriteFloat(_run.GameplayResultRecorder?.GetTotalDamageDealtInRoom(TeamId.HeroesA) ?? 0).WriteInt((int)reason).WriteBool(wonRoom).Send();
    }

    // What the server tells

    public void OnReceiveServerStatsFromRoomStart(TypedBinaryReader reader)
    {
        ReadTexts(reader, _lastBoostSelection);
        ReadTexts(reader, _activeBoosts);
        _roomEndTable["mana_balance"] = reader.ReadInt();
        _roomStartTable["base_powerups_offered"] = string.Join(',', _lastBoostSelection);
        _roomStartTable["base_powerups_chosen"] = string.Join(',', _activeBoosts);
        _roomStartTableFilled |= DataSources.Server;
        SendRoomStartIfReady();
    }

    public void OnReceiveServerStatsFromRoomEnd(TypedBinaryReader reader)
    {
        // The message needs the hero list for its joined values, so the list is made here if it is
        // still empty.
        if (_sortedHeroes.Count == 0) Setup();
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var hero = _levelGo.FindSyncedObjectWithId<CharacterGo>(reader.ReadSyncedObjectId());
            // A hero that this client cannot find still has its statistics in the stream. They are
            // read into a collection that is thrown away, as skipping them would shift everything
            // read afterwards.
            ReplicatedStatCollection.DeserializeInto(reader, hero?.Analytics.ServerStats ?? new ReplicatedStatCollection());
        }
        // Gives one number per hero with one decimal, such as 12.3 for 12.34. It has to run after
        // the loop above, which puts the server's figures into the heroes.
        string Damage(AnalyticsData.Stat stat) => Join(hero => Text(hero.Analytics.ServerStats.GetFloat((int)stat), "F1"));
        var table = _roomEndTable;
        table["damage_taken"] = Damage(AnalyticsData.Stat.DamageReceived);
        table["base_hero_damage"] = Damage(AnalyticsData.Stat.BaseDamageDealt);
        table["special_hero_damage"] = Damage(AnalyticsData.Stat.SpecialAbilityDamageDealt);
        table["crit_hero_damage"] = Damage(AnalyticsData.Stat.CritDamageDealt);
        table["slingshot_damage"] = Damage(AnalyticsData.Stat.SlingshotDamageDealt);
        table["slingshot_used"] = Join(static hero => Text(hero.Analytics.ServerStats.GetInt((int)AnalyticsData.Stat.NumTimesSlingshot)));
        // The keys stand in the order in which OnRoomEndServer writes the four integers: gold,
        // mana collected, mana spent, net mana. Reordering them here alone would swap the values
        // without any error.
        foreach (string key in new[] { "gold_collected", "mana_collected", "mana_spent", "mana_balance" }) table[key] = reader.ReadInt();
        table["total_dmg_done"] = reader.ReadFloat();
        // Read into a variable first because it precedes the flag for a won room in the stream,
        // while the call below takes them the other way round.
        var reason = (GameOverProperties.ReasonType)reader.ReadInt();
        table["end_reason"] = AnalyticsToolsForGameplay.GetAnalyticsBattleResultStr(reader.ReadBool(), reason);

        var spells = AnalyticsToolsForGameplay.SortSpellListForAnalytics([.. LocalPlayer?.PlayerSpells.Spells ?? []]);
        table["spells_used"] = string.Join(',', AnalyticsToolsForGameplay.SortSpellIdListForAnalytics(spells));
        table["spells_count"] = string.Join(',', spells.Select(static spell => spell.NumTimesUsed));
        _roomEndTableFilled |= DataSources.Server;
        SendRoomEndIfReady();
    }

    public void SendRoomStartIfReady() => SendIfReady("stage_start", _roomStartTable, ref _roomStartTableFilled);
    public void SendRoomEndIfReady() => SendIfReady("stage_end", _roomEndTable, ref _roomEndTableFilled);

    /// <summary>
    /// The flags come by reference, so that the reset reaches the caller's field. If the client is
    /// first, filled is 1 and nothing happens; the server's share makes it 3, and the event goes
    /// out.
    /// </summary>
    private static void SendIfReady(string name, Dictionary<string, object> table, ref DataSources filled)
    {
        if (filled != DataSources.All) return;
        // A copy is sent because the table is cleared on the next line and used again for the
        // following room.
        Rozaru.Analytics.Get()?.SendGameEvent(name, new Dictionary<string, object>(table));
        table.Clear();
        filled = DataSources.None;
    }
}
