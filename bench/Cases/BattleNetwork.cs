/*
 * Times one synchronisation pass of the battle network within a single process. Open fills a
 * server with walkers, connects the clients over a local transport and registers Play, which in
 * each frame moves the walkers, updates the server's endpoint and then lets the clients read. Each
 * client's CountingLine stands between its endpoint and the local transport and adds up the bytes,
 * from which What works out a rate. Direct writes the same walkers with MemoryPack and leaves the
 * size in _plainBytes, so What shows that figure only once Direct's action has run.
 */
using Engine;
using Engine.Desktop;
using Game.Battle;
using Game.Battle.States;
using MemoryPack;

namespace Bench;

/// A pass of the battle server in every frame: 400 characters packed once, compressed for each of 4 clients, and applied there.
/// Beside it the same state, written and read by MemoryPack.
public class BattlePass : Benchmark
{
    private const int Characters = 400, Clients = 4, PassesASecond = 5;

    private readonly Server _server = new();
    private readonly Client[] _clients = new Client[Clients];
    private Walker.State[] _states = [];
    private int _passes, _plainBytes;

    protected virtual bool IsMoving => true;

    /// <summary>
    /// Bytes and _passes both start at zero at the end of Open, so their quotient is the bytes of
    /// one pass. It means something only after at least one pass has been played since.
    /// </summary>
    public override string What =>
        $"{Characters} {(IsMoving ? "moving" : "resting")} characters, {Clients} clients: {KiloBytes(_clients.Average(client => client.Line.Bytes) / _passes)} KB/s each, MemoryPack {KiloBytes(_plainBytes)}";

    /// <summary>
    /// Turns bytes a pass into whole KB/s: 20,480 bytes at 5 passes a second give 20480 * 5 / 1024
    /// = 100. The fraction is cut off.
    /// </summary>
    private static int KiloBytes(double bytesAPass) => (int)(bytesAPass * PassesASecond / 1024);

    public override void Open(Host host)
    {
        // A scale of 60 / 5 = 12 lets a frame of 1/60 s stand for 0.2 s of game time, the span
        // between two passes.
        host.Clock.Scale = 60f / PassesASecond;
        for (int i = 0; i < Characters; i++) _server.Add();
        for (int i = 0; i < Clients; i++) _clients[i] = new Client(i, _server.Transport);
        for (int i = 0; i < 3; i++) Play();      // the logins
        // The logins and the first spawns would swell the rate, so counting starts again here,
        // together with _passes.
        foreach (var client in _clients) client.Line.Bytes = 0;
        _passes = 0;
        host.At(FramePhase.AfterUpdate, Play);
    }

    private void Play()
    {
        _passes++;
        if (IsMoving)
            foreach (var walker in _server.Walkers) walker.Walk();
        // The server goes before the clients, so that they can read in this pass what it has just
        // sent.
        _server.Endpoint.Update();
        foreach (var client in _clients) client.Endpoint.UpdateNetwork();
    }

    public override Action? Direct(Window window) => () =>
    {
        _states = [.. _server.Walkers.Select(walker => walker.Now)];
        // Written once and read once for each client, like the battle pass, which packs once and
        // is applied by each of the four.
        var bytes = MemoryPackSerializer.Serialize(_states);
        _plainBytes = bytes.Length;
        for (int i = 0; i < Clients; i++) MemoryPackSerializer.Deserialize(bytes, ref _states!);
    };

    private sealed class Server : INetServerEndpointDelegate
    {
        public ILevelScene? LevelScene => null;
        public readonly LocalServerTransport Transport = new();
        public readonly List<Walker> Walkers = [];
        public readonly ServerEndpoint Endpoint;

        public Server()
        {
            Endpoint = new ServerEndpoint(this, useDeflate: true);
            Endpoint.AddTransport(Transport);
        }

        public void Add()
        {
            Walkers.Add(new SceneObject("Walker").Add<Walker>());
            Endpoint.AddSyncedObject(ClientId.Nobody, Walkers[^1]);
        }

        /// <summary>
        /// The first byte of the cookie is the client's number and becomes its id. Client's
        /// constructor writes that byte, so numbers must stay below 256 to remain distinct.
        /// </summary>
        public ClientId OnClientConnected(byte[] authCookie, out string playerId, out string displayName, out string countryCode, out string geohash)
        {
            playerId = displayName = countryCode = geohash = "";
            return (ClientId)authCookie[0];
        }

        public void OnCreatedSyncedGo(NetworkBehaviour go) { }
        public void OnDeletedSyncedGo(SyncedObjectId id) { }
        /// <summary>
        /// One type serves for all objects, because OnCreateNewSyncedGo makes a Walker whatever
        /// number arrives.
        /// </summary>
        public int GetSyncedObjectType(NetworkBehaviour go) => 3;
    }

    private sealed class Client : INetClientEndpointDelegate
    {
        public ILevelScene? LevelScene => null;
        public readonly CountingLine Line = new();
        public readonly ClientEndpoint Endpoint;

        public Client(int number, LocalServerTransport server)
        {
            Endpoint = new ClientEndpoint(this) { AuthCookie = [(byte)number] };
            Line.Connect(new LocalClientTransport.ConnectArgs(server));
            Endpoint.SetTransport(Line);
        }

        public NetworkBehaviour OnCreateNewSyncedGo(int type) => new SceneObject("Copy").Add<Walker>();
        public void OnSpawnedNewSyncedGo(NetworkBehaviour go) { }
        public void OnDeletedSyncedGo(SyncedObjectId id, bool deleteNow) { }
    }

    /// Counts what a client receives.
    private sealed class CountingLine : IClientTransport
    {
        private readonly LocalClientTransport _line = new();
        public long Bytes;

        public bool IsObserver => false;
        public bool LocalConnection => true;
        public IClientTransport.IConnectArgs? CurrentConnectArgs => _line.CurrentConnectArgs;
        public void Connect(IClientTransport.IConnectArgs connectArgs) => _line.Connect(connectArgs);
        public void Disconnect() => _line.Disconnect();
        public IClientTransport.UpdateResult Update() => _line.Update();
        public bool Send(ArraySegment<byte> data) => _line.Send(data);
        public bool Flush() => _line.Flush();

        public bool GetNextMessage(out EventType eventType, out ArraySegment<byte> data)
        {
            bool isMore = _line.GetNextMessage(out eventType, out data);
            // Runs after each call, also the one that reports no further message; an empty segment
            // adds nothing.
            Bytes += data.Count;
            return isMore;
        }
    }
}

/// The same pass when nothing has changed.
public sealed class QuietBattlePass : BattlePass
{
    protected override bool IsMoving => false;
}

internal sealed partial class Walker : NetworkBehaviour
{
    private static readonly string[] Acts = ["idle", "walk", "attack"];
    /// <summary>
    /// The fixed seed repeats the same draws in each run as long as the order of calls stays the
    /// same. The copies made by clients draw from it too, in their field initialisers, so the
    /// number of clients changes what the server's walkers do.
    /// </summary>
    private static readonly Random Dice = new(1);

    private Vector2 _place = new(Dice.Next(900), Dice.Next(1400)), _way = new(Dice.NextSingle() - 0.5f, Dice.NextSingle() - 0.5f);
    private int _health = 1000;
    private readonly DeltaClientGO _act = new() { ActName = "idle" };

    public override SyncCircle SyncCircle => SyncCircle.Inf;
    public State Now => new(_place.X, _place.Y, _way.X, _way.Y, _health, _act.ActName);

    public void Walk()
    {
        // Each part of _way lies between -0.5 and 0.5, so a walker moves at most 10 units along
        // each axis in a pass.
        _place += _way * 20;
        if (Dice.Next(10) == 0) _health--;
        // About 20 of 400 walkers draw an act in a pass, and a third of those draw the one they
        // already have.
        if (Dice.Next(20) == 0) _act.ActName = Acts[Dice.Next(Acts.Length)];
    }

    public override void PackSpawn(TypedBinaryWriter writer) => _act.Pack(writer, true);
    public override void UnpackSpawn(TypedBinaryReader reader) => _act.Unpack(reader);

    /// <summary>
    /// UnpackUpdate must read the same fields in the same order and with the matching methods,
    /// since nothing in the stream names them. Its tuple is evaluated from left to right, which
    /// keeps that order.
    /// </summary>
    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteVector2AbsPos(_place);
        writer.WriteVector2RelPos(_way);
        writer.WriteInt(_health);
        _act.Pack(writer, false);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        (_place, _way, _health) = (reader.ReadVector2AbsPos(), reader.ReadVector2RelPos(), reader.ReadInt());
        _act.Unpack(reader);
    }

    [MemoryPackable]
    public partial record struct State(float X, float Y, float WayX, float WayY, int Health, string Act);
}
