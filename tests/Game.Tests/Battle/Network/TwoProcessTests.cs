/*
 * Plays a battle between a server in this process and a RemotePlayer in another, and records it to
 * a file. After a detour through sync circles, a reconnect and a few commands, the player's final
 * view is compared with an expected text, and then with the view of an observer that is fed from
 * the recording. The local functions at the end drive the server and tell when enough has
 * happened.
 */
using Engine;
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// A whole battle between two processes, recorded.
[Collection("Battle network")]
public sealed class TwoProcessTests : IDisposable
{
    private readonly Host _host = new();
    private readonly string _file = Path.GetTempFileName();

    public void Dispose()
    {
        _host.Dispose();
        File.Delete(_file);
    }

    [Theory]
    [InlineData("tcp")]
    [InlineData("udp")]
    public void Player_server_and_recording_agree_in_the_end(string kind)
    {
        var (transport, port) = TransportTests.Listen(kind);
        var server = new ServerSide(true, transport);
        // Recording starts before the first piece is added, so the file holds the battle from its
        // beginning.
        server.Endpoint.RecordPlayback(_file, new());
        var (hero, enemy) = (server.Add("hero", 0), server.Add("enemy"));
        var door = server.Add("door", circle: new SyncCircle(Vector2.Zero, 10));
        using var player = new RemotePlayer(kind, port);
        Until(() => hero.Hits.Contains(RemotePlayer.Greeting));
        // The player's circle moves 1000 away from the door, whose circle has a radius of 10, so
        // the two no longer touch. Inf later brings the door back into view.
        server.Endpoint.SetClientSyncCircle(0, new SyncCircle(new Vector2(1000, 0), 10));
        Until(Passes(2));
        server.Endpoint.SetClientSyncCircle(0, SyncCircle.Inf);
        enemy.Object.Destroy();
        door.Hit(1);
        // This hit is the cue for the player to reconnect, which the next wait sees in the
        // counter.
        hero.Hit(RemotePlayer.ComeBack);
        Until(() => server.Endpoint.TryGetServerClient(0, out var client) && client.RTTStats.Reconnects == 1);
        Until(Passes(2));
        hero.BuildCommand(Piece.CmdCheer).WriteInt(3).Send();
        hero.Hit(9);
        int answers = Answers();
        Until(() => Answers() >= answers + 2);      // the second question came after all of this
        server.Endpoint.Close();

        string seen = player.Sees;
        Assert.Equal($"door: 1, 0 cheers\nhero: {RemotePlayer.Greeting} {RemotePlayer.ComeBack} 9, 3 cheers", seen);

        var observer = new ClientSide(0, new PlaybackClientTransport(new PlaybackClientTransport.ConnectArgs(new PlaybackFileReader(_file, 0))));
        // The replay needs no server; the end of the recording shows as a disconnect.
        Assert.True(_host.StepUntil(() =>
        {
            observer.Endpoint.UpdateNetwork();
            return observer.Endpoint.State == ClientEndpoint.ConnectState.Disconnected;
        }, frames: 5000));
        Assert.Equal(seen, observer.Sees);

        // Time runs faster here than on a clock, and a player has ten seconds to log in: while they are away, it stands still.
        void Until(Func<bool> done) => Assert.True(RealTime.Until(() =>
        {
            server.Endpoint.Update();
            // Only the battle's clock waits for the player; the server is still updated, or nobody
            // could log in again.
            if (server.Endpoint.TryGetServerClient(0, out var client) && client.Transport is not null) _host.Step(0.005f);
            Thread.Sleep(1);
            return done();
        }), player.Trouble);

        int Answers() => server.Endpoint.TryGetServerClient(0, out var client) ? client.RTTStats.RttSampleCount : 0;

        Func<bool> Passes(int count)
        {
            // The deadline is fixed when Passes is called, not at the first check. Two passes are
            // 0.4 seconds of battle time, or 80 steps of 0.005.
            double until = _host.Clock.Time + count * 0.2;
            return () => _host.Clock.Time >= until;
        }
    }
}
