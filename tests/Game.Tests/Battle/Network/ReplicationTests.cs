/*
 * Runs a server and its clients in one process and compares what the clients see with what
 * happened on the server. A test changes the server's pieces, lets Pass move time and both sides
 * forward, and then reads Sees of each client. Clients update after the server in each step, so
 * they can read what it has just sent. The tests cover late clients, interest, lost lines,
 * commands and memory use.
 */
using Engine;
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// What clients see of the server's objects.
[Collection("Battle network")]
public sealed class ReplicationTests : IDisposable
{
    private readonly Host _host = new();
    private readonly ServerSide _server = new(true, new LocalServerTransport());

    public void Dispose() => _host.Dispose();

    /// Long enough for one pass.
    private void Pass(params ClientSide[] clients)
    {
        // 13 steps of 1/60 s are about 0.217 s.
        for (int i = 0; i < 13; i++)
        {
            _host.Step(1 / 60f);
            _server.Endpoint.Update();
            foreach (var client in clients) client.Endpoint.UpdateNetwork();
        }
    }

    [Fact]
    public void Everybody_sees_the_same()
    {
        var (hero, door) = (_server.Add("hero", 0), _server.Add("door"));
        hero.Hit(1);
        var (first, second) = (ClientSide.Of(_server, 0), ClientSide.Of(_server, 1));
        Pass(first, second);
        Pass(first, second);
        hero.Hit(2);
        door.Hit(3);
        // This hit runs on the server's hero, after the 2 that is already there, and comes back to
        // both clients with the next update. Hence the order 1 2 4.
        first["hero"]!.BuildCommand(Piece.CmdHit, true).WriteInt(4).Send();
        hero.BuildCommand(Piece.CmdCheer).WriteInt(5).Send();
        Pass(first, second);

        Assert.Equal("door: 3, 0 cheers\nhero: 1 2 4, 5 cheers", first.Sees);
        Assert.Equal(first.Sees, second.Sees);
        Assert.Equal((true, false), (first["hero"]!.IsLocalPlayer, second["hero"]!.IsLocalPlayer));
        Assert.Equal(("SER", "CL0"), (hero.ProvideLogContext(), second["hero"]!.ProvideLogContext()));
    }

    [Fact]
    public void A_late_client_gets_the_whole_story_once()
    {
        var hero = _server.Add("hero");
        var first = ClientSide.Of(_server, 0);
        Pass(first);
        hero.Hit(1);
        Pass(first);
        // This hit is still news when the late client arrives. The spawn must hold only 1 and the
        // update bring 2; a spawn with both would end in 1 2 2.
        hero.Hit(2);
        var late = ClientSide.Of(_server, 1);
        Pass(first, late);
        Pass(first, late);
        Assert.Equal("hero: 1 2, 0 cheers", late.Sees);
        Assert.Equal(first.Sees, late.Sees);
    }

    [Fact]
    public void Objects_come_and_go_with_the_interest_in_them()
    {
        var near = _server.Add("near", circle: new SyncCircle(Vector2.Zero, 10));
        _server.Add("far", circle: new SyncCircle(new Vector2(1000, 0), 10));
        var client = ClientSide.Of(_server, 0);
        Pass(client);
        // A client that has not set a circle sees everything, however far away.
        Assert.Equal(2, client.Pieces.Count());

        // The circles of client and far piece reach 100 + 10 = 110, but their centres are 1000
        // apart, so only the near one stays.
        _server.Endpoint.SetClientSyncCircle(0, new SyncCircle(Vector2.Zero, 100));
        Pass(client);
        Assert.Equal("near: , 0 cheers", client.Sees);

        // A piece that is switched off leaves the clients as if it were out of sight, and it comes
        // back with a new spawn.
        near.Object.ActiveSelf = false;
        Pass(client);
        Assert.Equal("", client.Sees);
        near.Object.ActiveSelf = true;
        Pass(client);
        Assert.Equal("near: , 0 cheers", client.Sees);
    }

    /// Compression is shared as long as clients hear the same; here they come, go and look elsewhere all the time.
    [Fact]
    public void Everybody_understands_whatever_others_hear()
    {
        // A fixed seed makes each run the same.
        var random = new Random(4);
        // Pieces stand 100 apart with radius 60. A client's circle of radius 100 overlaps those
        // less than 160 away, so clients hear different sets of messages.
        var pieces = Enumerable.Range(0, 10).Select(i => _server.Add($"piece {i}", circle: new SyncCircle(new Vector2(i * 100, 0), 60))).ToArray();
        var clients = Enumerable.Range(0, 4).Select(i => ClientSide.Of(_server, i)).ToArray();
        for (int i = 0; i < 200; i++)
        {
            int player = random.Next(4);
            // One round in five a client is replaced by a new one, which knows nothing of what was
            // sent before.
            if (random.Next(5) == 0)
            {
                clients[player].Endpoint.Disconnect();
                clients[player] = ClientSide.Of(_server, player);
            }
            else
                _server.Endpoint.SetClientSyncCircle((ClientId)player,
                    random.Next(3) == 0 ? SyncCircle.Inf : new SyncCircle(new Vector2(random.Next(1000), 0), 100));
            foreach (var piece in pieces) piece.Hit(random.Next(1000));
            Pass(clients);
        }
        // With everything in sight again, hits missed in the meantime have to arrive with the
        // spawns.
        for (int i = 0; i < 4; i++) _server.Endpoint.SetClientSyncCircle((ClientId)i, SyncCircle.Inf);
        Pass(clients);
        // The labels end in 0 to 9, so the pieces are already in the order in which Sees sorts
        // them.
        foreach (var client in clients) Assert.Equal(string.Join('\n', pieces.Select(piece => piece.ToString())), client.Sees);
    }

    [Fact]
    public void Destroyed_objects_leave_clients_and_registry_in_one_pass()
    {
        var pieces = "abcd".Select(name => _server.Add(name.ToString())).ToArray();
        var client = ClientSide.Of(_server, 0);
        Pass(client);
        pieces[0].Object.Destroy();
        pieces[2].Object.Destroy();
        Pass(client);
        Assert.Equal("b: , 0 cheers\nd: , 0 cheers", client.Sees);
        // The server reports the later piece first, although it was destroyed last.
        Assert.Equal([pieces[2].SyncedObjectId, pieces[0].SyncedObjectId], _server.Deleted);
        Assert.Equal(2, _server.Endpoint.SyncedObjects.Count);
    }

    [Fact]
    public void The_last_update_still_arrives()
    {
        var hero = _server.Add("hero");
        // Set before the first pass, because the flag travels only with the spawn.
        hero.StaysAfterDespawn = true;
        var client = ClientSide.Of(_server, 0);
        Pass(client);
        var copy = client["hero"]!;
        hero.Hit(9);
        // Asks for the despawn only after the next update, so the 9 is packed before the object
        // goes.
        hero.DeleteAfterNextPackUpdate = true;
        Pass(client);
        Pass(client);
        Assert.Equal([9], copy.Hits);
        // The copy refused to be deleted in UnpackDespawn. It lives on as a plain object, without
        // an id or an owner, and the endpoint no longer lists it.
        Assert.Equal((true, SyncedObjectId.Invalid, ClientId.Nobody), (copy.Exists(), copy.SyncedObjectId, copy.ClientId));
        Assert.Empty(client.Pieces);
    }

    [Fact]
    public void Commands_arrive_after_the_spawn_and_may_be_built_inside_each_other()
    {
        // Sent and passed while nobody is connected. Commands are not kept for later, so the
        // client finds 0 cheers.
        _server.Add("unseen", circle: new SyncCircle(Vector2.Zero, 1)).BuildCommand(Piece.CmdCheer).WriteInt(5).Send();
        Pass();
        var client = ClientSide.Of(_server, 0);
        Pass(client);

        var hero = _server.Add("hero");
        // Left open while another command is built and sent, so the two must not share a buffer.
        // 10 + 1 makes 11, and the cancelled 100 does not count.
        var outer = hero.BuildCommand(Piece.CmdCheer);
        hero.BuildCommand(Piece.CmdCheer).WriteInt(10).Send();
        outer.WriteInt(1).Send();
        hero.BuildCommand(Piece.CmdCheer).WriteInt(100).Cancel();
        Pass(client);
        Assert.Equal("hero: , 11 cheers\nunseen: , 0 cheers", client.Sees);      // what nobody heard is gone
    }

    [Fact]
    public void A_reference_waits_for_its_object_and_keeps_it()
    {
        var hero = _server.Add("hero");
        var client = ClientSide.Of(_server, 0);
        var reference = new NetworkBehaviourRef<Piece>(client.Endpoint, hero.SyncedObjectId);
        // The client has not heard of the hero yet. The reference looks it up again later and
        // needs no notice of the spawn.
        Assert.Null(reference.Get());
        Pass(client);
        Assert.Equal("hero", reference.Get()!.Label);
        hero.Object.Destroy();
        Pass(client);
        // The object has left the client, but the reference still gives the one it found before.
        Assert.Equal("hero", reference.Get()!.Label);
    }

    /// <summary>
    /// Circles overlap when the distance is less than the sum of the radii: 9.99 &lt; 5 + 5, but
    /// not 10 &lt; 10. Two points in the same place do not overlap either, as 0 is not less than 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, false)]
    [InlineData(10, 5, 5, false)]      // they only touch
    [InlineData(9.99f, 5, 5, true)]
    public void Circles_overlap(float distance, float radius, float other, bool overlap) =>
        Assert.Equal(overlap, new SyncCircle(Vector2.Zero, radius).Overlaps(new SyncCircle(new Vector2(distance, 0), other)));

    [Fact]
    public void A_full_line_delays_messages_and_a_broken_one_ends_the_connection()
    {
        var line = new NarrowLine();
        var server = new ServerSide(true, line);
        var pieces = Enumerable.Range(0, 20).Select(i => server.Add($"piece {i}")).ToArray();
        // The client connects to the inner transport, and only the server's sends go through the
        // narrow line.
        var client = new ClientSide(0, new LocalClientTransport(), new LocalClientTransport.ConnectArgs(line.Clients));
        Play(20);

        // One message a frame is too little for 20 hit pieces in 13 frames, so some have their hit
        // and others still wait.
        line.MessagesAFrame = 1;
        foreach (var piece in pieces) piece.Hit(7);
        Play(13);
        Assert.InRange(client.Pieces.Count(piece => piece.Hits.Count > 0), 1, 19);
        line.MessagesAFrame = 5;
        Play(60);
        // Exactly one 7 each: what the line refused is sent again, neither lost nor doubled.
        Assert.All(client.Pieces, piece => Assert.Equal([7], piece.Hits));

        line.IsBroken = true;
        Play(20);
        Assert.True(server.Endpoint.TryGetServerClient(0, out var known));
        // The server drops the connection but still knows the player.
        Assert.Null(known.Transport);

        void Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                _host.Step(1 / 60f);
                server.Endpoint.Update();
                client.Endpoint.UpdateNetwork();
            }
        }
    }

    [Fact]
    public void A_steady_pass_allocates_nothing()
    {
        for (int i = 0; i < 50; i++) _server.Add($"piece {i}");
        var client = ClientSide.Of(_server, 0);
        // Lets buffers and lists grow to their full size first, as only the steady state has to be
        // free of garbage.
        for (int i = 0; i < 20; i++) Pass(client);
        // 130 updates are ten times the 13 steps of a pass, so the work of whole passes is
        // measured and not just idle frames.
        Assert.Equal(0, Garbage.Of(_server.Endpoint.Update, times: 130, prepare: () =>
        {
            _host.Step(1 / 60f);
            client.Endpoint.UpdateNetwork();
        }));
    }
}
