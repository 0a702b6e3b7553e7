/*
 * Speaks to a ServerEndpoint over a raw connection, without a client endpoint, to check the bytes
 * and the rules of the connection itself. A test connects or logs in, pushes commands with Say,
 * lets the server update and takes its answers with Hear. Nothing is read or answered until the
 * server updates. The bytes are compared as text, so a change of the format shows up here.
 */
using Engine;
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// The server as a bare connection sees it, message by message.
[Collection("Battle network")]
public sealed class ServerEndpointTests : IDisposable
{
    private readonly Host _host = new();
    private readonly LocalServerTransport _transport = new();

    public void Dispose() => _host.Dispose();

    private LocalEndpointConnection Connect()
    {
        var connection = new LocalEndpointConnection();
        _transport.ConnectToClient(connection);
        return connection;
    }

    /// <summary>
    /// Updates the server once, so that the login has been handled and its answer waits in the
    /// connection on return.
    /// </summary>
    private LocalEndpointConnection LogIn(ServerSide server, int player, int prevStreamIndex = 0)
    {
        var connection = Connect();
        Say(connection, new LoginReqCmd(ServerSide.CookieOf(player), prevStreamIndex));
        server.Endpoint.Update();
        return connection;
    }

    private static void Say<T>(LocalEndpointConnection connection, T cmd, Action<TypedBinaryWriter>? payload = null) where T : struct, ICmd
    {
        var writer = new TypedBinaryWriter();
        writer.PackCmd(cmd);
        payload?.Invoke(writer);
        // Command and arguments go out as one uncompressed message. Without a payload the command
        // ends after its header, which some tests use on purpose.
        connection.PushClient2ServerSegment(writer.ArraySegment);
    }

    /// <summary>
    /// Empties the queue, so the next call returns only what was sent since. Each message becomes
    /// text such as 03-42.
    /// </summary>
    private static List<string> Hear(LocalEndpointConnection connection)
    {
        var heard = new List<string>();
        while (connection.PopServer2ClientSegment(out var data)) heard.Add(BitConverter.ToString(data.ToArray()));
        return heard;
    }

    private static void Pass(Host host, ServerSide server, int frames = 13)
    {
        for (int i = 0; i < frames; i++)
        {
            host.Step(1 / 60f);
            server.Endpoint.Update();
        }
    }

    /// <summary>
    /// Each of these first messages must end the connection within one update, without a reply and
    /// without an exception that would stop the server.
    /// </summary>
    [Theory]
    [InlineData("")]      // not even a number
    [InlineData("03")]
    [InlineData("06-00-00-80-3F")]      // a float in its place
    [InlineData("03-44-05-88-27-05-00")]      // a ping
    [InlineData("03-41-0B-FF-FF-FF-FF-0F-01")]      // a cookie longer than its message
    [InlineData("03-41-0B-03-01-02-03-03-00")]      // nobody's cookie
    public void Who_does_not_log_in_is_dropped_without_an_answer(string message)
    {
        var server = new ServerSide(false, _transport);
        var connection = Connect();
        connection.PushClient2ServerSegment(message.Length == 0 ? [] : Convert.FromHexString(message.Replace("-", "")));
        server.Endpoint.Update();
        Assert.Equal((false, 0, 0), (connection.Connected, Hear(connection).Count, server.Endpoint.ClientsConnected));
    }

    [Fact]
    public void Who_says_nothing_is_dropped_after_a_while()
    {
        var server = new ServerSide(false, _transport);
        var connection = Connect();
        // After about 0.2 s the silent connection must still be there, so a slow login has a
        // chance. The 15 s that follow are more than it gets.
        Pass(_host, server);
        Assert.True(connection.Connected);
        for (int i = 0; i < 30; i++)
        {
            _host.Step(0.5f);
            server.Endpoint.Update();
        }
        Assert.False(connection.Connected);
    }

    [Fact]
    public void A_login_is_answered_plainly_and_pings_go_past_the_compression()
    {
        var server = new ServerSide(true, _transport);
        var heard = Hear(LogIn(server, 0));
        // Compression is on, yet this answer can be read as it is, and it has no FF in front as
        // the ping after it has.
        Assert.Equal("03-42-03-00-03-00-00-01", heard[0]);
        Assert.StartsWith("FF-03-44-05-", heard[1]);
    }

    [Fact]
    public void No_stream_is_resumed()
    {
        var server = new ServerSide(true, _transport);
        LogIn(server, 0);
        // A stream index other than 0 asks to go on with an earlier stream. The server refuses
        // even though it knows the player, and the refusal is the only message before it hangs up.
        var second = LogIn(server, 0, prevStreamIndex: 5);
        Assert.Equal(["FF-03-42-03-02"], Hear(second));
        Assert.False(second.Connected);
    }

    [Fact]
    public void The_end_is_told_without_compression()
    {
        var server = new ServerSide(false, _transport);
        var connection = LogIn(server, 0);
        // Takes the answers to the login away, so that only the farewell is left to compare.
        Hear(connection);
        server.Endpoint.Close();
        Assert.Equal(["FF-03-43"], Hear(connection));
    }

    [Fact]
    public void A_client_commands_its_own_objects_and_nobodys()
    {
        var server = new ServerSide(false, _transport);
        // Three owners: the client itself, nobody and player 1. Only the last one's piece is out
        // of the client's reach.
        var (own, nobodys, other) = (server.Add("own", 0), server.Add("nobody's"), server.Add("other", (ClientId)1));
        var connection = LogIn(server, 0);
        foreach (var piece in new[] { own, nobodys, other })
        {
            // Each piece gets the command in both forms, and 5 and 6 tell in Hits which of them
            // arrived.
            Say(connection, new ObjCmdCall(piece.SyncedObjectId, Piece.CmdHit), arguments => arguments.WriteInt(5));
            Say(connection, new ObjCmdCallWithNetworkTime(piece.SyncedObjectId, Piece.CmdHit), arguments => arguments.WriteInt(6));
        }
        // An unknown object and a despawn from a client must be passed over without ending the
        // connection.
        Say(connection, new ObjCmdCall((SyncedObjectId)999999, Piece.CmdHit));
        Say(connection, new ObjCmdDespawn(own.SyncedObjectId));
        server.Endpoint.Update();
        Assert.Equal([5, 6], own.Hits);
        Assert.Equal([5, 6], nobodys.Hits);
        Assert.Empty(other.Hits);
        // LastDelay is overwritten by each command, so this is the delay of the second form.
        Assert.Equal(0.2f, own.LastDelay);
        Assert.True(connection.Connected);
    }

    [Fact]
    public void A_message_that_ends_early_costs_only_its_sender_the_connection()
    {
        var server = new ServerSide(false, _transport);
        var piece = server.Add("piece");
        var (bad, good) = (LogIn(server, 0), LogIn(server, 1));
        // Has no strength, so reading it in OnCommand runs past the end of the message.
        Say(bad, new ObjCmdCall(piece.SyncedObjectId, Piece.CmdHit));
        Say(good, new ObjCmdCall(piece.SyncedObjectId, Piece.CmdHit), arguments => arguments.WriteInt(1));
        server.Endpoint.Update();
        // One hit comes from the good client. Its command is handled although the one before it
        // failed in the same update.
        Assert.Equal((false, true, 1), (bad.Connected, good.Connected, piece.Hits.Count));
    }

    [Fact]
    public void A_client_that_is_away_costs_nothing_and_hears_everything_when_it_comes_back()
    {
        var server = new ServerSide(false, _transport);
        server.Add("piece");
        var connection = LogIn(server, 0);
        // Cuts the line from the client's side without a word to the server, which has to notice
        // by itself.
        connection.Connected = false;
        Pass(_host, server, 60);
        Assert.True(server.Endpoint.TryGetServerClient(0, out var client));
        Assert.Null(client.Transport);

        connection = LogIn(server, 0);
        Pass(_host, server);
        Assert.Contains(Hear(connection), message => message.StartsWith("03-14-"));
        // The record fetched while the player was away is still the one in use: it counts the
        // return, and the player is not counted twice.
        Assert.Equal((1, 1), (server.Endpoint.ClientsConnected, client.RTTStats.Reconnects));
    }

    [Fact]
    public void Round_trips_are_measured_on_both_sides()
    {
        var server = new ServerSide(false, _transport);
        // A real client is needed here, as a bare connection does not answer pings.
        var client = ClientSide.Of(server, 0);
        while (PingCmd.Now < 5) Thread.Sleep(1);      // the very first millisecond counts as no time
        for (int i = 0; i < 90; i++)
        {
            _host.Step(1 / 60f);
            server.Endpoint.Update();
            client.Endpoint.UpdateNetwork();
        }
        Assert.True(server.Endpoint.TryGetServerClient(0, out var known));
        // The 90 steps are 1.5 s, enough for at least one ping and its answer.
        Assert.InRange(known.RTTStats.RttSampleCount, 1, 3);
        Assert.InRange(client.Endpoint.GetRoundtripTime(), 0, 60);
    }
}
