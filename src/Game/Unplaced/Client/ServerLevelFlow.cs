using Proto;

namespace Game.Client;

/// Nobody makes one: a battle server reports by itself.
public sealed class ServerLevelFlow : LevelFlow
{
    public override GameplayConfig? GameplayConfig { get; }
    public override string MatchId { get; } = "";
}
