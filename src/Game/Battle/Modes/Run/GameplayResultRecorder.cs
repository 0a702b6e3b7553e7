/*
 * Gathers on the server what a battle's result reports. Damage events from the scene and the calls
 * for deaths and slingshots fill dictionaries kept by team, and GetGameplayResult turns them into
 * one GameplayResult, adding the earlier part of the run if there is one. Teams are widened with
 * ExpandToTrueTeam so that a side is counted as one. Kills sit in a tree of sorted traits per
 * team, which CollectKillCount flattens into trait lists with counts.
 */
using Proto;
using Proto.Level.GameResult;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What a battle's result tells of the fights: kills by trait, damage, shots. A player's heroes, summons and spells count together.
public sealed class GameplayResultRecorder : GameModeComponent
{
    /// Kills by the sorted traits of the dead: each level of the tree adds one.
    private sealed class KillCountTreeNode(CharacterTrait trait)
    {
        public readonly CharacterTrait Trait = trait;
        /// <summary>
        /// Kills whose traits end exactly here; those of deeper nodes are not included.
        /// </summary>
        public int Count;
        public readonly OrderedDictionary<CharacterTrait, KillCountTreeNode> Children = [];
    }

    /// Who took part in a fight, by team and kind.
    public sealed class Fighter(CharacterLevel level)
    {
        public readonly CharacterLevel Level = level;
        public float Damage;
    }

    private readonly Dictionary<(TeamId, CharacterTypeId), Fighter> _fighters = [];
    private readonly Dictionary<TeamId, KillCountTreeNode> _killCountTreeRoot = [];
    private readonly Dictionary<TeamId, float> _totalDamageDealt = [], _totalDamageDealtInRoom = [];
    private readonly Dictionary<TeamId, int> _totalSlingshotsFired = [];

    /// Of the same run, before the game was closed.
    public GameplayResult? Earlier { get; set; }

    public GameplayResultRecorder(GameModeBase gameMode) : base(gameMode)
    {
        _levelGo.AssertIsServer();
        _levelGo.LevelScene.GameplayEvents.AddOnTakeDamage(OnCharacterTakeDamage);
    }

    private void OnCharacterTakeDamage(in Combat.DamageParcel parcel, CharacterGo target, float actualDamageDone, float healthPctBefore, float healthPctAfter,
        float armorPctBefore, float armorPctAfter, bool killed)
    {
        // The target becomes a known fighter even if it deals no damage itself. The source is
        // credited before the team is tested, so a hit booked to TeamId.None still counts for the
        // fighter, but not for the totals.
        Meet(target);
        if (parcel.SourceCharacter is { } source) Meet(source).Damage += actualDamageDone;
        if (parcel.SourceTeam == TeamId.None) return;
        Book(_totalDamageDealt, parcel.SourceTeam, actualDamageDone);
        Book(_totalDamageDealtInRoom, parcel.SourceTeam, actualDamageDone);
    }

    /// <summary>
    /// Characters of one kind on one side share an entry, and its level is the one seen at the
    /// first meeting.
    /// </summary>
    private Fighter Meet(CharacterGo character)
    {
        var key = (ExpandToTrueTeam(character.Team), character.TypeId);
        if (!_fighters.TryGetValue(key, out var fighter)) _fighters.Add(key, fighter = new Fighter(character.LevelStruct));
        return fighter;
    }

    /// Also who neither hit nor was hit, as long as they are there.
    public Fighter? FindFighter(TeamId team, CharacterTypeId hero) => _fighters.GetValueOrDefault((ExpandToTrueTeam(team), hero))
        ?? (_levelGo.LevelScene.Registry.FindFirstCharacter(hero, team) is { } idle ? Meet(idle) : null);

    /// <summary>
    /// Adds under the team as given and again under its true team, unless they are the same. A hit
    /// of 10 may thus raise two entries by 10, and summing the whole dictionary would count it
    /// twice.
    /// </summary>
    private static void Book<T>(Dictionary<TeamId, T> totals, TeamId team, T amount) where T : struct, System.Numerics.INumber<T>
    {
        totals[team] = totals.GetValueOrDefault(team) + amount;
        if (ExpandToTrueTeam(team) is var owner && owner != team) totals[owner] = totals.GetValueOrDefault(owner) + amount;
    }

    public void OnRoomStart() => _totalDamageDealtInRoom.Clear();

    public void OnSlingshotFired(TeamId sourceTeam)
    {
        _levelGo.AssertIsServer();
        if (sourceTeam != TeamId.None) Book(_totalSlingshotsFired, sourceTeam, 1);
    }

    public void OnCharacterDied(CharacterGo? charGo, TeamId sourceTeam)
    {
        _levelGo.AssertIsServer();
        if (charGo is null || charGo.IsPlayerControlled || ExpandToTrueTeam(sourceTeam) == ExpandToTrueTeam(charGo.Team))
            return;      // summons go when their time is up
        var node = GetOrCreateTreeNode(ExpandToTrueTeam(sourceTeam));
        if (charGo.Def.Traits is not { Length: > 0 } traits) return;
        // Sorting makes the path independent of the order in the definition: traits 5, 2 and 2, 5
        // both lead from the root through 2 to 5, where the kill is counted. A character without
        // traits has left above and is not counted.
        foreach (var trait in traits.Order())
        {
            if (!node.Children.TryGetValue(trait, out var child)) node.Children.Add(trait, child = new KillCountTreeNode(trait));
            node = child;
        }
        node.Count++;
    }

    private KillCountTreeNode GetOrCreateTreeNode(TeamId team)
    {
        // Trait 0 marks the root, which CollectKillCount leaves out of the lists.
        if (!_killCountTreeRoot.TryGetValue(team, out var root)) _killCountTreeRoot.Add(team, root = new KillCountTreeNode(0));
        return root;
    }

    public float GetTotalDamageDealt(PlayerGo? player) => player is null ? 0 : GetTotalDamageDealt(player.Team);
    public float GetTotalDamageDealt(TeamId playerTeam) => Read(_totalDamageDealt, playerTeam);
    public float GetTotalDamageDealtInRoom(TeamId playerTeam) => Read(_totalDamageDealtInRoom, playerTeam);
    private static float Read(Dictionary<TeamId, float> totals, TeamId team) =>
        totals.TryGetValue(ExpandToTrueTeam(team), out float total) ? total : totals.GetValueOrDefault(team);

    public GameplayResult GetGameplayResult(TeamId playerTeam)
    {
        _levelGo.AssertIsServer();
        // Health, deaths and hero states are asked for the team as given, while damage, shots and
        // kills are read for the whole side.
        var owner = ExpandToTrueTeam(playerTeam);
        var result = new GameplayResult
        {
            RemainingHealthPercentage = _gameMode.GetHealthPctLeftForTeamId(playerTeam),
            SecondsToFinishLevel = _gameMode.Timers.GameModeRunningTime,
            ResurrectionStonesUsed = _levelGo.ResurrectionStonesUsed,
            NumOwnHeroDeaths = _gameMode.KillCounter.GetDeathCount(playerTeam),
            OwnHeroStates = { _gameMode.GetHeroStatesForTeamId(playerTeam) },
            TotalDamageDealt = _totalDamageDealt.GetValueOrDefault(owner),
            TotalSlingshotsFired = _totalSlingshotsFired.GetValueOrDefault(owner),
        };
        CollectKillCount(GetOrCreateTreeNode(owner), [], result);
        if (Earlier is not null) AddEarlier(result, Earlier);
        return result;
    }

    /// <summary>
    /// Remaining health and hero states stay those of the current battle. Kill counts are appended,
    /// not merged, so one trait list can appear twice and a reader has to sum them.
    /// </summary>
    private static void AddEarlier(GameplayResult result, GameplayResult earlier)
    {
        result.SecondsToFinishLevel += earlier.SecondsToFinishLevel;
        result.ResurrectionStonesUsed += earlier.ResurrectionStonesUsed;
        result.NumOwnHeroDeaths += earlier.NumOwnHeroDeaths;
        result.TotalDamageDealt += earlier.TotalDamageDealt;
        result.TotalSlingshotsFired += earlier.TotalSlingshotsFired;
        result.KillCounts.Add(earlier.KillCounts);
    }

    private static void CollectKillCount(KillCountTreeNode node, List<CharacterTrait> chain, GameplayResult gameplayResult)
    {
        if (node.Trait != 0) chain.Add(node.Trait);
        if (node.Count > 0) gameplayResult.KillCounts.Add(new KillCount { EnemyTrait = { chain }, Count = node.Count });
        // Each child gets its own copy of the chain, or the traits of one branch would leak into
        // the next. One kill with trait 2 and one with 2 and 5 give two entries, [2] and [2, 5],
        // with a count of 1 each.
        foreach (var child in node.Children.Values) CollectKillCount(child, [.. chain], gameplayResult);
    }
}
