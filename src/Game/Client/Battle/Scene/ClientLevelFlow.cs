using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Config;
using Proto.Level.GameResult;
using Assignment = Proto.Matchmaker.Assignment;

namespace Game.Client;

/// One battle of this player, from its start to what follows it.
public abstract class ClientLevelFlow : LevelFlow
{
    /// How to find an opponent.
    public sealed class PvpFlow
    {
        public byte[]? PvpModeKey;
        public StartMatchmakingRequest.Types.MatchType MatchType;
        public StartMatchmakingRequest.Types.FriendlyMatchParams? FriendlyMatchParams;
    }

    public PvpFlow? Pvp;
    protected GameplayConfig? _gameplayConfig;
    protected string _matchId = "";

    public override GameplayConfig? GameplayConfig => _gameplayConfig;
    public override string MatchId => _matchId;
    public abstract EnumId OriginatingGameModeSlot { get; }

    /// Of a run that goes on.
    public KeptRun? KeptRun { get; init; }

    public abstract void OnStartLevel(GameplayConfig responseGameplayConfig, IEnumerable<ForcedBoost>? forcedBoosts, string matchId);

    /// What the matchmaker knows of the battle that begins.
    public virtual void OnMatchFound(Assignment match) => OnStartLevel(match.Extensions.MatchConfig, null, match.MatchId);

    /// The result stands; what is shown before the end may last, and be cut short.
    public virtual void OnLevelSettled(GameResult gameResult) { }

    /// A room is there, won or lost: from here the run can go on.
    public virtual void OnRunMoved() { }

    /// The fight for the room has begun.
    public virtual void OnFightBegun() { }

    /// The player asks to go on with `call`; none when nothing came of it.
    public virtual void OnPaying(GameoverContinue offer, ApiCallBase? call) { }

    public abstract void OnLevelEnded(GameModeBase gameMode, GameOverProperties? gameOverProperties, GameResult? gameResult);
}

/// For those who only watch.
public sealed class ObserverClientLevelFlow : ClientLevelFlow
{
    public ObserverClientLevelFlow(GameplayConfig startArgsGameConfig) => _gameplayConfig = startArgsGameConfig;

    /// Called when they are back in the menu.
    public Action? Left { get; init; }

    public override EnumId OriginatingGameModeSlot { get; }
    public override void OnStartLevel(GameplayConfig responseGameplayConfig, IEnumerable<ForcedBoost>? forcedBoosts, string matchId) { }
    public override void OnLevelEnded(GameModeBase gameMode, GameOverProperties? gameOverProperties, GameResult? gameResult) { }
}
