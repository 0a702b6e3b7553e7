/*
 * Extends the battle modes and their helpers: analytics strings, boost selection messages, room
 * tracking, timers, kill counts, loot and staged fights. Methods that change timers, loot or the
 * gameplay state assert that they run on the server. The serializers come in pairs that must agree
 * on field order, and the developer room jump rewrites the visited rooms so that they fit the new
 * count.
 */
using Game.Client;
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public static partial class AnalyticsToolsForGameplay
{
    /// <summary>
    /// Compares players by identity, not by team, and gives null when the local player is alone.
    /// </summary>
    public static PlayerGo? FindFirstOpponentPlayer(ClientLevelScene scene) => scene.Registry.AllPlayers.Find(player => player != scene.LocalPlayer);

    /// <summary>
    /// Sorts the caller's list in place.
    /// </summary>
    public static void SortBoostListForAnalytics(List<string> boosts) => boosts.Sort(ByName);

    public static string CreateHeroKeyStringForAnalytics(IEnumerable<CharacterGo> heroes) => string.Join(',', heroes.Select(hero => hero.Def.CharTypeId));
}

public partial record struct BoostSelectionCharacterContext
{
    /// <summary>
    /// Deserialize reads these three values in this order, so a change here needs the same change
    /// there.
    /// </summary>
    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteSyncedObjectId(Sid);
        writer.WriteInt((int)CharacterType);
        writer.WriteInt(SpecialAbilityLevel);
    }

    public static BoostSelectionCharacterContext Deserialize(TypedBinaryReader reader) =>
        new(reader.ReadSyncedObjectId(), (CharacterTypeId)reader.ReadInt(), reader.ReadInt());
}

public partial record struct BoostSelectionContext
{
    public void Serialize(TypedBinaryWriter writer)
    {
        // The count goes first so the reader knows how many heroes follow. A null list is written
        // as 0 and therefore comes back as an empty list, not as null.
        writer.WriteInt(AffectedHeroes?.Count ?? 0);
        foreach (var hero in AffectedHeroes ?? []) hero.Serialize(writer);
    }

    public static BoostSelectionContext Deserialize(TypedBinaryReader reader)
    {
        var heroes = new List<BoostSelectionCharacterContext>();
        for (int count = reader.ReadCount(); count > 0; count--) heroes.Add(BoostSelectionCharacterContext.Deserialize(reader));
        return new BoostSelectionContext(heroes);
    }
}

public sealed partial class DungeonRoomTracker
{
    /// <summary>
    /// The number of completed rooms doubles as the index of the current room in the visited list.
    /// Jumping from 2 to 5 completes entry 2, adds 3 and 4 as completed and 5 as open. Jumping from
    /// 5 to 2 with six entries removes the last three and reopens entry 2.
    /// </summary>
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted)
    {
        if (prevRoomsCompleted == newRoomsCompleted) return;
        if (prevRoomsCompleted < newRoomsCompleted)
        {
            _roomsVisited[prevRoomsCompleted].Completed = true;
            // Counts that give no valid room add no entry.
            for (int i = prevRoomsCompleted + 1; i <= newRoomsCompleted; i++)
                if (ConvertNumRoomsCompletedToRoom(i, true) is var room && room.IsValid()) _roomsVisited.Add(new RoomState(room, i < newRoomsCompleted));
        }
        else
        {
            // Capped so that at least the first visited room remains.
            int gone = Math.Min(prevRoomsCompleted - newRoomsCompleted, _roomsVisited.Count - 1);
            _roomsVisited.RemoveRange(_roomsVisited.Count - gone, gone);
            _roomsVisited[Math.Min(newRoomsCompleted, _roomsVisited.Count - 1)].Completed = false;
        }
        // Reached only when the list was changed, since equal counts return at the top.
        _syncRoomsVisited = true;
    }
}

public sealed partial class EnemyStateCarryOverHelper
{
    public partial record struct EnemyState
    {
        public static readonly EnemyState Invalid = default;
    }
}

public abstract partial class GameModeComponent
{
    public virtual void Update() { }
}

public sealed partial class GameTimers
{
    public void ApplyBonusTime(float bonus)
    {
        _levelGo.AssertIsServer();
        _serverGameModeTimer += bonus;
        // The bonus also goes into its own total, which keeps it distinguishable from the rest of
        // the timer.
        _serverGameModeTimeBonus += bonus;
    }

    public ReplicatedTimer? ClientGameModeTimer => _clientGameModeTimer;

    public bool CountsDown => !CountsUp;
}

public sealed partial class KillCounter
{
    public int GetKillCount(TeamId attackerTeam, TeamId defenderTeam)
    {
        int kills = 0;
        foreach (var (key, count) in _teamCounters)
        {
            ReverseTeamKey(key, out var attacker, out var defender);
            // Both sides match on any shared bit, so a combined mask adds up several counters:
            // with counts of 3 for HeroesA and 2 for HeroesB against Enemies, asking for both
            // heroes gives 5.
            if ((attacker & attackerTeam) != 0 && (defender & defenderTeam) != 0) kills += count;
        }
        return kills;
    }
}

public sealed partial class PlacementRpgLoot
{
    /// Never more than is left.
    public void RemoveCurrencyCollected(GameCurrencyStack stack)
    {
        _levelGo.AssertIsServer();
        CurrencyEnum currency = stack.CurrencyEnumId;
        // Capped by the net amount: removing 10 when 6 are left takes 6.
        int removed = Math.Min(stack.Count, GetNetCurrencyCollected(currency));
        // Also stops a zero or negative stack, which would otherwise add currency.
        if (removed < 1) return;
        // The two totals are checked separately, because a currency collected in an earlier room
        // may have no entry for the current one.
        if (_currenciesCollected.ContainsKey(currency)) _currenciesCollected[currency] -= removed;
        if (_currenciesCollectedInCurrentRoom.ContainsKey(currency)) _currenciesCollectedInCurrentRoom[currency] -= removed;
    }

    public int GetTotalCurrencySpent(CurrencyEnum currency) => _currenciesSpent.GetValueOrDefault(currency);
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted) { }
}

public sealed partial class PlacementRpgStates
{
    /// <summary>
    /// A maximum of zero or less stands for unlimited lives.
    /// </summary>
    public bool HasInfiniteLives => _maxLives < 1;

    /// <summary>
    /// Stays at room 0 when there is no earlier one.
    /// </summary>
    public void DecrementRoom() => GoTo(Math.Max(_currentRoom - 1, 0));
}

public sealed partial class RuntimeBattleRules
{
    public ulong BaseAssetId => _rules.Header.Id;
}

public sealed partial class StagedFightDirector
{
    public void TriggerGameplayState()
    {
        _levelGo.AssertIsServer();
        SetServerState(State.Gameplay);
    }

    public string? GetFirstStagedFightDefTag => _def.FirstStageTag;

    /// <summary>
    /// Skips stages with null or empty character lists and takes the first character of the first
    /// stage left; an empty string means there is none.
    /// </summary>
    public string GetPrimaryEnemyTiledName => Stages.FirstOrDefault(stage => stage.Characters is { Length: > 0 })?.Characters![0].TiledName ?? "";

    public void AddStageDefOverride(string targetTag, StageDefOverride stageDefOverride)
    {
        // Tags are lower-cased, so "Boss" and "boss" collide. The first override stays and a later
        // one is logged and dropped.
        if (!_stageDefOverrides.TryAdd(Lower(targetTag)!, stageDefOverride))
            Log.StagedFight?.Error("Invalid override! Already have an override with TargetTag: " + targetTag);
    }

    public CharacterGo? PrimaryEnemy => _mainActor;

    public void SetCustomStageSequence(string onlyPlayThisStage)
    {
        // Clearing first leaves exactly one entry, its stage name lower-cased like the override
        // tags.
        _stageSequence.Clear();
        _stageSequence[""] = Lower(onlyPlayThisStage)!;
        Log.StagedFight?.LogFormat("Set custom stage sequence of {0} stages: [\"{1}\"]", _stageSequence.Count, onlyPlayThisStage);
    }
}
