/*
 * Runs the transports over real sockets on the loopback address, and the local one in memory. The
 * larger tests put a ServerSide and some ClientSides on top: Listen opens a server on a free port,
 * Join connects a player to it, and Until updates them together until a condition holds. The
 * smaller ones talk to a single transport, the framing server or the ping timer directly, and
 * compare events and bytes.
 */
using System.Net;
using System.Net.Sockets;
using Engine;
using Game.Battle;
using EventType = Game.Battle.EventType;

namespace Game.Tests.Battle.Network;

[Collection("Battle network")]
public sealed class TransportTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Port 0 lets the system pick a free port, so tests don't collide; the real one is handed back
    /// for Join.
    /// </summary>
    internal static (IServerTransport Server, int Port) Listen(string kind)
    {
        if (kind == "tcp")
        {
            var tcp = new QuorvelServerTransport(0);
            return (tcp, tcp.Port);
        }
        var udp = new UdpServerTransport(0);
        return (udp, udp.Port);
    }

    internal static ClientSide Join(string kind, int player, int port) => kind == "tcp"
        ? new ClientSide(player, new QuorvelClientTransport(), new QuorvelClientTransport.ConnectArgs("127.0.0.1", port))
        : new ClientSide(player, new UdpClientTransport(), new UdpClientTransport.ConnectArgs("127.0.0.1", port));

    /// Steps everybody in real time until it is so.
    private void Until(Func<bool> done, ServerSide server, params ClientSide[] clients) => Assert.True(_host.RunUntil(() =>
    {
        // Only the clients passed in are updated. One that is left out falls silent, which the
        // tests use for players who have gone.
        server.Endpoint.Update();
        foreach (var client in clients) client.Endpoint.UpdateNetwork();
        return done();
    }, 0.01f));

    [Theory]
    [InlineData("tcp")]
    [InlineData("udp")]
    public void A_battle_runs_over(string kind)
    {
        var (transport, port) = Listen(kind);
        var server = new ServerSide(true, transport);
        var hero = server.Add("hero", 0);
        var (first, second) = (Join(kind, 0, port), Join(kind, 1, port));
        Until(() => first["hero"] is not null && second["hero"] is not null, server, first, second);

        // All of it is sent without a step in between. The 77 comes from a client through the
        // server to the other client, and must arrive behind the thousand hits.
        for (int i = 0; i < 1000; i++) hero.Hit(i);      // more than one packet
        first["hero"]!.BuildCommand(Piece.CmdHit).WriteInt(77).Send();
        Until(() => second["hero"]!.Hits.Count == 1001 && first.Sees == second.Sees, server, first, second);
        Assert.Equal([.. Enumerable.Range(0, 1000), 77], second["hero"]!.Hits);

        first.Endpoint.Disconnect();
        // The server keeps the entry of a player who has left and only drops its transport, so a
        // new client can join under the same number and catch up.
        Until(() => server.Endpoint.TryGetServerClient(0, out var away) && away.Transport is null, server, second);
        var back = Join(kind, 0, port);
        Until(() => back.Sees == second.Sees, server, back, second);

        server.Endpoint.Kick((ClientId)1);
        server.Endpoint.Close();
        // The server is closed and must not be updated any more, so this steps the host directly
        // rather than through Until.
        Assert.True(_host.RunUntil(() =>
        {
            back.Endpoint.UpdateNetwork();
            return back.Endpoint.State == ClientEndpoint.ConnectState.Disconnected;
        }, 0.01f));
    }

    [Fact]
    public void A_bad_line_changes_nothing_in_the_end()
    {
        var (transport, port) = Listen("udp");
        using var line = new BadLine(port);
        var server = new ServerSide(true, transport);
        var hero = server.Add("hero", 0);
        // The client connects to the port of the bad line instead of the server's, so its traffic
        // has to pass through the line.
        var client = Join("udp", 0, line.Port);
        Until(() => client["hero"] is not null, server, client);

        int frame = 0;
        Until(() =>
        {
            if (frame % 20 == 0) hero.Hit(frame);
            if (frame % 30 == 0) client["hero"]!.BuildCommand(Piece.CmdHit).WriteInt(-frame).Send();
            if (frame % 50 == 0) server.Add($"piece {frame}").Hit(frame);
            // Frames 0 to 600 are played. That gives 31 hits by the server, 21 by the client's
            // commands and 13 new pieces, which with the hero make 14.
            return ++frame > 600;
        }, server, client);
        // The exact count rules out lost and doubled hits alike, and the sequences must agree in
        // order too.
        Until(() => hero.Hits.Count == 31 + 21 && client.Pieces.Count() == 14 && client["hero"]!.Hits.SequenceEqual(hero.Hits), server, client);
        // Frame 0 leaves two zeros, one from the server and one from the client, since -0 is 0;
        // Distinct joins them. The rest must be 0, -30 and so on to -600, in the order sent.
        Assert.Equal(Enumerable.Range(0, 21).Select(i => -30 * i), hero.Hits.Where(hit => hit < 0 || hit == 0).Distinct());
        // Without a loss the test would have proved nothing.
        Assert.True(line.Lost > 0);
        client.Endpoint.Disconnect();
        server.Endpoint.Close();
    }

    [Theory]
    [InlineData("tcp")]
    [InlineData("udp")]
    public void A_client_hears_that_its_stream_is_not_resumed(string kind)
    {
        var (transport, port) = Listen(kind);
        var server = new ServerSide(true, transport);
        server.Add("hero");
        var client = Join(kind, 0, port);
        Until(() => client["hero"] is not null, server, client);
        // The server doesn't take the old stream up again. The client must end in ConnectFailed
        // with a reason in Refusal rather than wait on.
        client.Endpoint.Reconnect();
        Until(() => client.Endpoint.Refusal.Length > 0, server, client);
        Assert.Equal(ClientEndpoint.ConnectState.ConnectFailed, client.Endpoint.State);
        client.Endpoint.Disconnect();
        server.Endpoint.Close();
    }

    [Fact]
    public void Nobody_there_is_one_error()
    {
        // Opening and closing a listener yields a port on which nobody answers.
        var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        int port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Stop();

        var transport = new QuorvelClientTransport();
        transport.Connect(new QuorvelClientTransport.ConnectArgs("127.0.0.1", port));
        var events = new List<EventType>();
        Assert.True(RealTime.Until(Hear));
        // Keeps polling for some forty milliseconds after the first event, so that a second one,
        // such as a disconnect, would be caught.
        for (int i = 0; i < 20; i++, Thread.Sleep(2)) Hear();
        Assert.Equal([EventType.ErrorEvent], events);
        Assert.False(transport.Send(new byte[3]));

        bool Hear()
        {
            if (transport.GetNextMessage(out var type, out _)) events.Add(type);
            return events.Count > 0;
        }
    }

    [Fact]
    public void Frames_are_a_length_and_a_message()
    {
        var server = new Game.Battle.Quorvel.Server();
        Assert.True(server.Start(0));
        Assert.False(server.Start(0));
        using var peer = new TcpClient("127.0.0.1", server.Port);
        var stream = peer.GetStream();
        // A byte that never comes fails the test after a minute instead of hanging it.
        stream.ReadTimeout = 60_000;

        Assert.Equal("FF-FE", Read(2));      // a first ping
        // Lengths are two bytes, high byte first: 00-00 is an empty message and 00-02 announces
        // 08-09. FF-FE and FF-FF stand in the place of a length as ping and pong, and the pong
        // raises no event.
        stream.Write([0xFF, 0xFF, 0, 0, 0, 2, 8, 9]);      // its pong, an empty message and one of two bytes
        Assert.Equal((Game.Battle.Quorvel.EventType.Connected, Game.Battle.Quorvel.EventType.Data, Game.Battle.Quorvel.EventType.Data),
            (Next().EventType, Next().EventType, Next().EventType));
        Assert.InRange(server.GetRtt(1), 1e-6f, 60);

        Assert.True(server.Send(1, [1, 2, 3, 4, 5], flush: true));
        Assert.Equal("00-05-01-02-03-04-05", Read(7));
        stream.Write([0xFF, 0xFE]);
        Assert.Equal("FF-FF", Read(2));
        // The same size is refused in both directions: here Send returns false and the connection
        // lives on, while an incoming length of that size ends it.
        Assert.False(server.Send(1, new byte[16385], true));
        Assert.False(server.Send(2, [1], true));

        // 0x40 times 256 plus 1 is 16385. The length alone is enough for the disconnect; no
        // content has to arrive.
        stream.Write([0x40, 0x01]);      // 16385 bytes would follow
        Assert.Equal(Game.Battle.Quorvel.EventType.Disconnected, Next().EventType);
        Assert.False(server.Send(1, [1], true));
        server.Stop();

        Game.Battle.Quorvel.Message Next()
        {
            Game.Battle.Quorvel.Message message = default;
            Assert.True(RealTime.Until(() => server.GetNextMessage(out message)));
            return message;
        }

        string Read(int count)
        {
            // TCP may deliver a frame in pieces, so this reads until the count is full.
            var bytes = new byte[count];
            stream.ReadExactly(bytes);
            return BitConverter.ToString(bytes);
        }
    }

    [Fact]
    public void Round_trips_are_smoothed()
    {
        var timer = new Game.Battle.Quorvel.PingTimer();
        Assert.True(timer.ShouldSendPing());
        // Asked again at once, the timer wants no second ping. A pong without an open ping isn't
        // counted.
        Assert.False(timer.ShouldSendPing());
        timer.OnPongReceived();
        timer.OnPongReceived();      // nobody asked
        Assert.Equal(1, timer.ReceivedPongs);

        timer = new Game.Battle.Quorvel.PingTimer();
        // The first sample becomes the average, and each later one moves it by an eighth: 40000 +
        // (80000 - 40000) / 8 = 45000.
        timer.Add(40000);
        timer.Add(80000);
        Assert.Equal((80000, 45000), (timer.LastPingUS, timer.WeightedAvgPingUS));
    }

    [Fact]
    public void Local_clients_are_heard_one_after_the_other()
    {
        var transport = new LocalServerTransport();
        var (first, second) = (new LocalEndpointConnection("a"), new LocalEndpointConnection("b"));
        transport.ConnectToClient(first);
        transport.ConnectToClient(second);
        // The second client speaks first, yet the first is heard to its end before, because
        // clients are taken in the order they connected. Each one's ConnectEvent comes before its
        // data.
        second.PushClient2ServerSegment([3]);
        first.PushClient2ServerSegment([1]);
        first.PushClient2ServerSegment([2]);
        var heard = new List<string>();
        while (transport.GetNextMessage(out var type, out var from, out var data)) heard.Add($"{from} {type} {Convert.ToHexString(data)}");
        Assert.Equal(["Id:a ConnectEvent ", "Id:a DataEvent 01", "Id:a DataEvent 02", "Id:b ConnectEvent ", "Id:b DataEvent 03"], heard);

        second.Connected = false;
        Assert.True(transport.GetNextMessage(out var last, out _, out _));
        Assert.Equal(EventType.DisconnectEvent, last);
        transport.Close();
        Assert.False(transport.GetNextMessage(out _, out _, out _));
    }
}
