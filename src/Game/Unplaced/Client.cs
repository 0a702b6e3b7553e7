namespace Game.Battle.Quorvel;

public sealed partial class Client
{
    /// Seconds.
    public float GetRtt() => (_connection?.PingTimer.LastPingUS ?? 0) / 1e6f;
}
