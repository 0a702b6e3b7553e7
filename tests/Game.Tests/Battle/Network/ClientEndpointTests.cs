/*
 * Drives a ClientEndpoint through logins, silence, errors and the end of a battle without a real
 * network. The endpoint gets its transport from Wire, and each new connection adds another Wire to
 * the static list Made, so its last entry is the current one. A test queues events there with Say
 * or by hand, and the endpoint hears them only when Wait steps the host and updates the network.
 * The shared collection keeps other network tests from running at the same time.
 */
using Engine;
using Game.Battle;
using State = Game.Battle.ClientEndpoint.ConnectState;

namespace Game.Tests.Battle.Network;

/// The client on a transport that says what the test wants.
[Collection("Battle network")]
public sealed class ClientEndpointTests : IDisposable
{
    private readonly Host _host = new();
    private readonly ClientSide _client;

    /// <summary>
    /// Made outlives a test, so it is emptied before the first Wire enters itself.
    /// </summary>
    public ClientEndpointTests()
    {
        Wire.Made.Clear();
        _client = new ClientSide(0, new Wire());
    }

    public void Dispose() => _host.Dispose();

    private void Wait(float seconds)
    {
        // The small margin absorbs float rounding, so that Wait(0.1f) is exactly one step.
        for (float left = seconds; left > 0.001f; left -= 0.1f)
        {
            _host.Step(0.1f);
            _client.Endpoint.UpdateNetwork();
        }
    }

    private void Say<T>(T cmd) where T : struct, ICmd
    {
        var writer = new TypedBinaryWriter();
        writer.PackCmd(cmd);
        Wire.Made[^1].Events.Enqueue((EventType.DataEvent, writer.ArraySegment.ToArray()));
    }

    /// <summary>
    /// The connect event must come before the answer. The answer itself is written plain, even when
    /// it announces deflate for what follows.
    /// </summary>
    private void LogIn(bool useDeflate = false)
    {
        Wire.Made[^1].Events.Enqueue((EventType.ConnectEvent, []));
        Say(new LoginRespCmd(LoginRespCmd.ErrorCode.Success, 0, useDeflate));
        Wait(0.1f);
    }

    [Fact]
    public void Silence_is_answered_by_new_connections_and_then_by_giving_up()
    {
        LogIn();
        Assert.Equal(State.Connected, _client.Endpoint.State);
        // The limit lies near ten seconds: 9.8 after the login step the first connection still
        // stands, and 0.4 later it is closed and replaced. Two more silent spells of ten seconds
        // bring the third connection and then the failure.
        Wait(9.8f);
        Assert.Single(Wire.Made);
        Wait(0.4f);
        Assert.Equal((2, State.Connecting, true), (Wire.Made.Count, _client.Endpoint.State, Wire.Made[0].IsClosed));
        Wait(10);
        Assert.Equal(3, Wire.Made.Count);
        Wait(10);
        Assert.Equal((3, State.ConnectFailed), (Wire.Made.Count, _client.Endpoint.State));
    }

    [Fact]
    public void A_recording_may_pause_as_long_as_it_likes()
    {
        Wire.Made[0].IsObserver = true;
        LogIn();
        Wait(40);
        Assert.Equal((1, State.Connected, 0), (Wire.Made.Count, _client.Endpoint.State, Wire.Made[0].Sent.Count));
    }

    [Fact]
    public void A_server_that_keeps_hanging_up_is_asked_a_few_times_and_no_more()
    {
        int asked = 0;
        for (int i = 0; i < 200; i++)
        {
            // Matches only a fresh wire on which nothing is queued or sent, so each connection is
            // counted once. It then connects and fails at once, five times in all before the
            // endpoint gives up.
            if (Wire.Made[^1] is { IsClosed: false, Events.Count: 0, Sent.Count: 0 } wire && _client.Endpoint.State == State.Connecting)
            {
                asked++;
                wire.Events.Enqueue((EventType.ConnectEvent, []));
                wire.Events.Enqueue((EventType.ErrorEvent, []));
            }
            Wait(0.1f);
        }
        Assert.Equal((5, State.ConnectFailed), (asked, _client.Endpoint.State));
    }

    [Fact]
    public void A_lost_connection_is_renewed_at_once_and_its_login_answer_is_plain()
    {
        LogIn(useDeflate: true);
        Wire.Made[0].Events.Enqueue((EventType.ErrorEvent, []));
        Wait(0.1f);
        Assert.Equal(2, Wire.Made.Count);
        // The first connection had switched to deflate. The plain answer is understood only if the
        // new connection starts without it.
        LogIn(useDeflate: true);
        Assert.Equal(State.Connected, _client.Endpoint.State);
    }

    [Fact]
    public void Only_messages_about_objects_count_as_stream_and_a_refused_stream_ends_the_battle()
    {
        LogIn();
        Say(new ObjCmdSpawnHeader((SyncedObjectId)7, 0, 3));
        Assert.Throws<EndOfStreamException>(() => Wait(0.1f));      // without its payload: the scene takes the connection for lost
        // The spawn header above counts although its payload was missing, and so does this update,
        // but the ping does not: hence a PrevStreamIndex of 2 in the next login.
        Say(new ObjCmdUpdate((SyncedObjectId)8));
        Say(new PingCmd(5, 0));
        Wait(0.1f);
        _client.Endpoint.Reconnect();
        Wire.Made[^1].Events.Enqueue((EventType.ConnectEvent, []));
        Wait(0.1f);
        var login = new TypedBinaryReader(Wire.Made[^1].Sent.Single());
        // The tuple is evaluated from left to right, so the leading number is read before the
        // command that follows it.
        Assert.Equal((65u, 2), (login.ReadUInt(), login.UnpackCmd<LoginReqCmd>().PrevStreamIndex));

        Say(new LoginRespCmd(LoginRespCmd.ErrorCode.FailedQuickConnect));
        Wait(0.1f);
        Assert.Equal((State.ConnectFailed, "LoginRespCmd error code FailedQuickConnect"), (_client.Endpoint.State, _client.Endpoint.Refusal));
    }

    [Fact]
    public void The_end_disconnects_and_nothing_is_sent_after_it()
    {
        LogIn();
        Say(new FinCmd());
        Wait(0.1f);
        _client.Endpoint.SendCmd(new PingCmd(1, 2));
        Assert.Equal((State.Disconnected, true, 1L), (_client.Endpoint.State, Wire.Made[0].IsClosed, _client.Endpoint.NetworkStats.RxTotalCommandCount));
    }

    public sealed class Wire : IClientTransport
    {
        public static readonly List<Wire> Made = [];
        public readonly Queue<(EventType, byte[])> Events = new();
        public readonly List<byte[]> Sent = [];
        public bool IsClosed;

        public Wire() => Made.Add(this);

        public bool IsObserver { get; set; }
        public bool LocalConnection => false;
        public IClientTransport.IConnectArgs? CurrentConnectArgs => null;
        /// <summary>
        /// Connecting has no effect of its own; a test reports success by queueing a ConnectEvent.
        /// </summary>
        public void Connect(IClientTransport.IConnectArgs connectArgs) { }
        public void Disconnect() => IsClosed = true;
        public IClientTransport.UpdateResult Update() => IClientTransport.UpdateResult.Ok;
        public bool Flush() => true;

        public bool GetNextMessage(out EventType eventType, out ArraySegment<byte> data)
        {
            // On an empty queue next is the default, whose array is null, so an empty one is
            // handed out with false.
            bool isMore = Events.TryDequeue(out var next);
            (eventType, data) = (next.Item1, next.Item2 ?? []);
            return isMore;
        }

        public bool Send(ArraySegment<byte> data)
        {
            // Keeps a copy, so that a later reuse of the sender's buffer can't change what was
            // recorded.
            Sent.Add(data.ToArray());
            return true;
        }
    }
}
