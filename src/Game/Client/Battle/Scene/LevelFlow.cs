using Proto;

namespace Game.Client;

/// Travels with a battle from the place that starts it to what follows it.
public abstract class LevelFlow
{
    public abstract GameplayConfig? GameplayConfig { get; }
    public abstract string MatchId { get; }
}

/// Nobody makes one: a battle server reports by itself.
public sealed class ServerLevelFlow : LevelFlow
{
    public override GameplayConfig? GameplayConfig { get; }
    public override string MatchId { get; } = "";
}
