using Game.Floor;

namespace Game.Battle;

public sealed partial class ServerEndpoint
{
    /// A player's client, from its first login to the end of the battle, also while it is away.
    public sealed class ServerClient(ClientId clientId)
    {
        public readonly ClientId ClientId = clientId;
        public SyncCircle SyncCircle = SyncCircle.Inf;
        public readonly RttStats RTTStats = new();

        public IConnectionId? ConnectionId { get; internal set; }
        public IServerTransport? Transport { get; internal set; }

        internal bool IsCompressed;
        internal SendQueue Stream = new();
        internal float NextPingIn;      // seconds
        internal bool PingInFlight;
        internal string DbgPlayerId = "", DbgPlayerDisplayName = "", DbgPlayerCountryCode = "", DbgPlayerGeohash = "";
    }
}
