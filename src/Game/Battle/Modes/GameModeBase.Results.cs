/*
 * Builds the report of a finished battle, with one result for each human player who has a record.
 * GetGameResults goes through the players, and GetGameResult describes one of them along with
 * allies, opponents, outcome and costs. The outcome comes from _gameOverProperties, so EndGame
 * must have run before. The methods at the end answer separate questions about a team's remaining
 * health and respawns.
 */
using Proto.GameCurrency;
using Proto.Level.GameResult;
using static Proto.Level.GameResult.GameResult.Types;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What a finished battle tells the backend of each player.
public partial class GameModeBase
{
    public GameResults GetGameResults()
    {
        _levelGo.AssertIsServer();
        var players = _levelGo.LevelScene.Registry.AllPlayers;
        Log.GameMode?.LogFormat("Start GetGameResults - {0} player(s)", players.Count);
        var results = new GameResults { Version = GameResults.Types.Version.V1 };
        // Bots get no result of their own, but still appear as participants in those of others.
        foreach (var player in players)
            if (HasRecord(player) && !player.IsBot) results.PlayerResults.Add(GetGameResult(player, players, results));
        return results;
    }

    /// <summary>
    /// Has to be checked before CreateParticipant, which reads the inventory without a null check.
    /// </summary>
    private static bool HasRecord(PlayerGo player) => player.Exists() && player.Inventory?.Player is not null;

    private GameResult GetGameResult(PlayerGo player, IEnumerable<PlayerGo> players, GameResults results)
    {
        var result = new GameResult
        {
            PlayerId = player.PlayerKey, Version = GameResult.Types.Version.V1, GameMode = _gameplayConfig.Mode,
            Me = CreateParticipant(player), MatchId = _levelGo.LevelScene.MatchId,
        };
        foreach (var other in players)
        {
            if (other == player || !HasRecord(other)) continue;
            // A bot is described with the numbers of the player whose result this is: facing a
            // player with 1200 trophies, it is listed with 1200 too. Its activity is then
            // overwritten, so that the player's own doesn't stick to it.
            var participant = CreateParticipant(other.IsBot ? player : other);
            participant.IsBot = other.IsBot;
            if (other.IsBot) (participant.WasActive, participant.DidInactivityForfeit) = (true, false);
            (CombatMaths.IsTeamInMask(other.Team, GetAllyTeamMask(player.Team)) ? result.Allies : result.Opponents).Add(participant);
        }

        result.Outcome = GetOutcome(player.Team);
        if (result.Outcome == Outcome.Won) results.WinningPlayerIds.Add(player.PlayerKey);
        foreach (var (currency, amount) in player.VirtualInventory.ConsumeRunningDebitTotals())
            if (amount >= 1 && currency != 0) result.BattleInteractionCosts.Add(CreatePrice(currency, amount));
        AddModeSpecifics(result, player.Team);
        return result;
    }

    private static Participant CreateParticipant(PlayerGo player) => new()
    {
        Trophies = player.Inventory!.Player.Trophies,
        PlayerLevel = player.Inventory.Player.Level,
        WasActive = player.WasUserActive,
        DidInactivityForfeit = player.ExecutedInactivityForfeit,
        Rating = player.StartArgs?.Rating,
    };

    protected static GameCurrencyPrice CreatePrice(ulong currency, int amount) =>
        new() { Items = { new GameCurrencyPriceItem { CurrencyEnumId = currency, Amount = amount } } };

    private Outcome GetOutcome(TeamId team)
    {
        // Only Completed looks at the winner. A battle that hasn't ended gives null here, which
        // matches no named reason and ends in the exception.
        switch (_gameOverProperties?.Reason)
        {
            case GameOverProperties.ReasonType.Completed: return CombatMaths.IsTeamInMask(team, WinningTeam) ? Outcome.Won : Outcome.Lost;
            case GameOverProperties.ReasonType.Aborted: return Outcome.Abort;
            case GameOverProperties.ReasonType.Forfeited: return Outcome.Lost;
            case GameOverProperties.ReasonType.Unknown:
                Log.GameMode?.Error("Missing game over reason");
                return Outcome.Unspecified;
            case var reason: throw new ArgumentOutOfRangeException(nameof(GameOverProperties), reason, "The battle has no end to report");
        }
    }

    protected virtual void AddModeSpecifics(GameResult result, TeamId team)
    {
        _levelGo.AssertIsServer();
        // Stays null when nothing was recorded. Modes override this to add their own figures.
        result.GameplayResult = _gameplayResultRecorder?.GetGameplayResult(team);
    }

    public IEnumerable<HeroState> GetHeroStatesForTeamId(TeamId team)
    {
        // Runs only as the caller enumerates, so it sees the state of that moment; without a
        // player it yields nothing.
        if (GetPlayer(team) is not { } player) yield break;
        foreach (var character in player.ControlledCharacters)
            if (character.Exists())
                yield return new HeroState
                {
                    PctRemainingHealth = character.HealthNormalised * 100,
                    PctRemainingRespawn = _resurrections.GetResurrectProgress(character.SyncedObjectId) * 100,
                };
    }

    public float GetHealthPctLeftForTeamId(TeamId team) =>
        GetPlayer(team) is { } player ? GetHealthPctLeftForCharacters(player.ControlledCharacters.Characters) : 0;

    /// <summary>
    /// Pools the hitpoints instead of averaging percentages: 50 of 100 and 300 of 300 give 350 /
    /// 400, so 87.5 and not 75.
    /// </summary>
    public static float GetHealthPctLeftForCharacters(IEnumerable<CharacterGo> characters)
    {
        float left = 0, full = 0;
        foreach (var character in characters)
        {
            left += character.Hitpoints;
            full += character.MaxHitpoints;
        }
        // No characters, or none with hitpoints, gives 0 instead of a division by zero.
        return full > 0 ? left / full * 100 : 0;
    }
}
