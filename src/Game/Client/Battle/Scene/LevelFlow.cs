using Proto;

namespace Game.Client;

/// Travels with a battle from the place that starts it to what follows it.
public abstract partial class LevelFlow
{
    public abstract GameplayConfig? GameplayConfig { get; }
    public abstract string MatchId { get; }
}

