using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Config;
using Proto.Level.GameResult;
using Proto.Matchmaker;
using static Game.Meta.BattleFlowService;
using Assignment = Proto.Matchmaker.Assignment;

namespace Game.Meta;

/// A battle that the player fights: its result goes to the backend, and what was won is shown.
public sealed partial class BattleClientLevelFlow : ClientLevelFlow
{
    private readonly BattleStartRequest _battleStartRequest;
    private GameResult? _gameResult;
    private UnfinishedRun? _unfinished;
    private bool _isSettled, _isInSeason;
    private (int Trophies, int Keys)? _before;      // of a result that was reported before the end

    public BattleClientLevelFlow() { }
    public BattleClientLevelFlow(BattleStartRequest startRequest) => _battleStartRequest = startRequest;

    /// Back to a battle that runs on a server.
    public BattleClientLevelFlow(PlayerAssignment assignment)
    {
        Pvp = new PvpFlow { MatchType = StartMatchmakingRequest.Types.MatchType.Standard };
        (_gameplayConfig, _matchId) = (assignment.Assignment?.Extensions?.MatchConfig, assignment.Assignment?.MatchId ?? "");
    }

    public GameResult? GameResult => _gameResult;

    /// By its author: the backend knows nothing of it, and gives nothing.
    public bool IsTried => _matchId.Length == 0;

    /// By closing the game, earlier in this run.
    public int FightsBrokenOff { get; init; }

    /// Whose team it was, in battles between players.
    public PlayerInfo? Opponent { get; private set; }

    /// Both teams of such a battle, once it is over.
    public List<Contender> OwnTeam { get; private set; } = [];
    public List<Contender> OtherTeam { get; private set; } = [];

    /// Less than 0 when some were lost.
    public int TrophiesGained { get; private set; }
    public int KeysGained { get; private set; }
    public override EnumId OriginatingGameModeSlot => _battleStartRequest.IsValid() ? _battleStartRequest.activeGameModeWrapper!.SlotId : default(EnumId);

    public override void OnStartLevel(GameplayConfig responseGameplayConfig, IEnumerable<ForcedBoost>? forcedBoosts, string matchId)
    {
        (_gameplayConfig, _matchId) = (responseGameplayConfig, matchId);
        _isInSeason = Rozaru.Player.Get()?.SecondsToNextSeason() > 0;
        if (forcedBoosts is null) return;
        responseGameplayConfig.ParamsPlacementRpg.ForcedBoosts.Clear();
        responseGameplayConfig.ParamsPlacementRpg.ForcedBoosts.Add(forcedBoosts);
    }

    public override void OnMatchFound(Assignment match)
    {
        base.OnMatchFound(match);
        string own = Rozaru.Orrish.Get()?.GetPlayerId() ?? "";
        Opponent = match.Players.FirstOrDefault(player => player.PlayerId != own);
    }

    public override void OnRunMoved()
    {
        if (IsTried || _isSettled || Game.Battle.ServerLevelScene.Instance?.GameMode is not GameModePlacementRpg run) return;
        var note = UnfinishedRun.Of(run, _matchId, _gameplayConfig!) with { BrokenOff = FightsBrokenOff };
        if (Pvp is null || note.IsOver) Note(note);
    }

    /// Who leaves a duel has lost it.
    public override void OnFightBegun()
    {
        if (Pvp is not null && !IsTried) Note(UnfinishedRun.Of(_matchId));
        else if (_unfinished is not null) Note(_unfinished with { IsFighting = true });
    }

    public override void OnPaying(GameoverContinue offer, ApiCallBase? call)
    {
        if (_unfinished is null) return;
        Note(_unfinished with
        {
            Payment = call is null ? null : new(call.RequestHeaders["call"], call.Request.ToByteArray(), offer.Header.Id, offer.ExtraLife),
        });
    }

    private void Note(UnfinishedRun note) => (_unfinished = note).Note();

    /// Reported at once, so that who closes the game now keeps what was won. The end asks again, and hears the same.
    public override void OnLevelSettled(GameResult gameResult)
    {
        if (IsTried) return;
        _before = Counted;
        Settle(gameResult);
        Ask.Quietly(Rozaru.Player.Get()!.APIClient.Queue(Operations.GameModeEnd, new() { MatchId = _matchId, GameResult = gameResult }),
            _ => UnfinishedRun.Forget(_matchId));
    }

    private void Settle(GameResult gameResult)
    {
        if (!_isSettled) Note(UnfinishedRun.Of(_matchId, gameResult));
        _isSettled = true;
    }

    private static (int Trophies, int Keys) Counted =>
        (Rozaru.Player.Get()!.Inventory.Player.Trophies, Rozaru.Player.Get()!.Inventory.Rewards?.DailyModeKeys ?? 0);

    /// `gameResult`: none when a battle server reports it.
    public override void OnLevelEnded(GameModeBase gameMode, GameOverProperties? gameOverProperties, GameResult? gameResult)
    {
        gameMode.LevelGo.AssertIsClient();
        _gameResult = gameResult;
        if (Opponent is { } opponent)
        {
            OwnTeam = Contender.TeamOf(CombatMaths.TeamId.HeroesA, HeroesRootPanel.TeamOf(Rozaru.Player.Get()!));
            OtherTeam = Contender.TeamOf(CombatMaths.TeamId.Enemies, opponent.UsedHeroes);
        }
        var actions = Shell.Instance!.GameActions;
        if (IsTried)
        {
            // A victory shows all its gifts.
            int stars = gameResult?.Outcome == GameResult.Types.Outcome.Won ? StarTexts.MostStars : 0;
            actions.Queue(new GameActionCallback(_ => ShowResult(new() { ResolvedGameResult = new() { NewStarCount = stars,
                NewStarsMask = (1 << stars) - 1 } })));
            return;
        }
        if (gameResult is not null) Settle(gameResult);
        var call = Rozaru.Player.Get()!.APIClient.Queue(Operations.GameModeEnd, new() { MatchId = _matchId, GameResult = _gameResult });
        actions.Queue(Ask.InTurn(call, ShowResult, (error, _) =>
        {
            UnfinishedRun.Forget(_matchId);
            actions.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
            actions.QueueFront(new GameActionPopSceneStackAndLoadAndWait());
            return true;
        }, takesOver: false));
    }

    private void ShowResult(GameModeEndResponse reply)
    {
        var (player, actions) = (Rozaru.Player.Get()!, Shell.Instance!.GameActions);
        UnfinishedRun.Forget(_matchId);
        var (trophies, keys) = _before ?? Counted;
        player.TakeOver(reply, "game mode end");
        (TrophiesGained, KeysGained) = (Counted.Trophies - trophies, Counted.Keys - keys);
        if (_isInSeason && player.SecondsToNextSeason() == 0) TrophiesGained = 0;      // counting began anew meanwhile: nobody can tell
        if (reply.GameResult is not null && _gameResult is not null)
            EngineConsole.Error("Game result supplied by both game and api call. Only one should be set");
        if (reply.GameResult is null && _gameResult is null) EngineConsole.Error("Game result supplied was not supplied by either game nor api call rsponse");
        _gameResult = reply.GameResult ?? _gameResult;
        actions.QueueFront(new GameActionCallback(_ =>
        {
            Shell.Instance!.PopSceneStack();
            Shell.ClientInterface.OpenPostRunSummaryScene(this, reply.ResolvedGameResult);
        }));
        actions.Start(false);
    }
}
