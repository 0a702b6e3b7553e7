using Game.Battle;
using Proto.Level.GameResult;

namespace Game.Meta;

/// One battle from its start to what follows it.
public abstract partial class ClientLevelFlow
{
    public virtual void OnLevelEnded(GameModeBase gameMode, GameOverProperties? gameOverProperties, GameResult? gameResult) { }
}
