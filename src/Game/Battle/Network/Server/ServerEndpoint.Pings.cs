using System.Globalization;

namespace Game.Battle;

/// How long messages take: the server asks every second, and answers so that the client can measure too.
public sealed partial class ServerEndpoint
{
    private const float PingInterval = 1, ShortestPingInterval = 0.5f;      // seconds

    private void Ping(ServerClient client)
    {
        client.NextPingIn -= Clock.UnscaledDelta;
        if (client.NextPingIn > 0) return;
        client.NextPingIn = Math.Max(client.NextPingIn + PingInterval, ShortestPingInterval);

        if (!client.PingInFlight)
        {
            client.PingInFlight = true;
            SendPastQueue(client, new PingCmd(PingCmd.Now, 0));
            if (client.Transport is null) return;
        }
        if (_scene is { IsRemoteServer: true }) ReportRtt(client, "rtt_transport_seconds", client.Transport!.GetRTT(client.ConnectionId!));
    }

    private void OnPingAnswer(ServerClient client, PingCmd ping)
    {
        client.PingInFlight = false;
        if (ping.Time1 == 0 || ping.Time2 == 0) return;

        int rtt = PingCmd.Since(ping.Time1);
        if (rtt >= 0)      // the client may claim any time
        {
            client.RTTStats.Add(rtt);
            if (_scene is { IsRemoteServer: true }) ReportRtt(client, "rtt_seconds", rtt / 1000f);
        }
        SendPastQueue(client, new PingCmd(0, ping.Time2));
    }

    /// A line that the servers' monitoring collects.
    private static void ReportRtt(ServerClient client, string what, float seconds) => EngineConsole.Info(string.Create(CultureInfo.InvariantCulture,
        $"[[rttmetric|{client.DbgPlayerCountryCode}|{client.DbgPlayerGeohash}|{client.Transport!.Type}|{what}|{seconds}]]"));
}
