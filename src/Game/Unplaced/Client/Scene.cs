using Proto;

namespace Game.Client;

public abstract partial class LevelFlow
{
    public abstract GameplayConfig? GameplayConfig { get; }
    public abstract string MatchId { get; }
}

public sealed partial class SmokeTestService
{
    public bool SwitchLevel = true;
}
