using System.Diagnostics.CodeAnalysis;
using Economy;
using Engine;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player;
using Proto.Player.Progress;

namespace LocalBackend;

/// Answers the client's operations for one player. Each works on a copy of the documents, which takes their place when it has come to its end and is saved.
/// A file for each chapter: operations are defined there, and read and change the documents through the properties below.
public sealed partial class Backend
{
    private const int AnswersKept = 16;

    private readonly PlayerStore _store;
    private readonly GameRecords _world;
    private readonly BackendClock _clock;
    private readonly Lock _gate = new();
    private readonly Dictionary<string, Operation> _operations = [];
    private readonly Queue<(string Call, byte[] Reply)> _answers = [];      // to requests that may come again

    private string _player = "", _token = "";
    private Documents? _held;                  // as they were saved last
    private Documents _documents = new();      // the copy that the running operation changes
    private bool _isUnsaved;                   // they could not be written to the disk

    private sealed record Operation(MessageParser Request, Func<IMessage, IMessage> Work, Func<IMessage> NewReply);

    public Backend(PlayerStore store, GameRecords world, TimeProvider? time = null)
    {
        (_store, _world, _clock) = (store, world, new BackendClock(time ?? TimeProvider.System));
        DefineSession();
        DefineBattles();
        DefinePlayer();
        DefineHeroes();
        DefineRewards();
        DefineSeasons();
        DefineQuests();
        DefineHomeBase();
        DefineShop();
        DefineWheel();
        DefineBoards();
        DefineMatches();
        DefineClans();
    }

    /// Makes a new player's luck repeatable.
    public ulong? Seed { private get; init; }

    /// Only developers have a store behind the client.
    public bool SellsForMoney { private get; init; }

    /// Nor does a video pay anybody else.
    public bool ShowsAdverts { private get; init; }

    /// Proves the session; none before the first login.
    public string? Cookie { get; private set; }

    /// As they were saved last: for tests.
    internal Documents? Kept => _held;

    /// For tests: what no operation does.
    internal void Change(Action<Documents> change)
    {
        lock (_gate) change(_held!);
    }

    /// The moment of the running operation.
    private long Now { get; set; }

    private DbPlayer Account => _documents.Account;
    private SnapshotUpdate State => _documents.State.SnapshotUpdate;
    private Inventory Inventory => State.Inventory;
    private GameProgress Progress => State.Progress;
    private LocalState Local => _documents.Local;

    /// Defines an operation. What it returns needs only what is its own: error, inventory, progress and snapshot update are filled in for it.
    private void On<TRequest, TReply>(Operation<TRequest, TReply> operation, Func<TRequest, TReply> work) where TRequest : IMessage<TRequest>, new() where TReply : class, IMessage<TReply>, new() =>
        // Fields that nobody knows would be stored along, and could make the documents unreadable.
        _operations[operation.Path] = new Operation(new MessageParser<TRequest>(() => new TRequest()).WithDiscardUnknownFields(true), request => work((TRequest)request), () => new TReply());

    /// For what doesn't exist offline.
    private void RefuseAlways<TRequest, TReply>(Operation<TRequest, TReply> operation) where TRequest : IMessage<TRequest>, new() where TReply : class, IMessage<TReply>, new() =>
        On(operation, _ => throw new Refusal(Error.TemporarilyDisabled, "This doesn't exist offline."));

    /// Ends the operation unless it is so.
    private static void Require([DoesNotReturnIf(false)] bool isMet, Error error, string otherwise)
    {
        if (!isMet) throw new Refusal(error, otherwise);
    }

    /// `call` names a request that may come again: it is answered twice, but done once.
    public (int Status, byte[] Reply) Answer(string path, byte[] body, string call = "")
    {
        lock (_gate)
        {
            foreach (var known in _answers)
                if (call.Length > 0 && known.Call == call) return (200, known.Reply);
            try
            {
                if (!_operations.TryGetValue(path, out var operation)) return (404, []);
                var reply = Framed(Run(operation, operation.Request.ParseFrom(body)));
                if (call.Length > 0) _answers.Enqueue((call, reply));
                if (_answers.Count > AnswersKept) _answers.Dequeue();
                return (200, reply);
            }
            catch (InvalidProtocolBufferException) { return (400, []); }
            catch (StoreException) { return (504, []); }      // clients try again
            catch (Exception error)
            {
                EngineConsole.Error(error, $"The local backend on {path}");
                return (500, []);
            }
        }
    }

    /// The same without a line between: for tests and simulations.
    public TReply Ask<TReply>(string path, IMessage request) where TReply : class, IMessage
    {
        lock (_gate) return (TReply)Run(_operations[path], request);
    }

    private IMessage Run(Operation operation, IMessage request)
    {
        if (request is HelloRequest) return operation.Work(request);      // nobody has logged in yet
        if (request is LoginRequest login)
        {
            Load(KeyOf(login), OffsetOf(login));
            _token = login.OrrishAccessToken;
        }
        Begin();
        IMessage reply;
        Refusal? refusal = null;
        try { reply = operation.Work(request); }
        catch (Refusal why)
        {
            Begin();
            (reply, refusal) = (operation.NewReply(), why);
            // The scene has moved or removed the building already: the next update puts it back.
            if (request is HomeBaseObjectUpdateRequest or HomeBaseObjectDeleteRequest) _showing.HomeBase = null;
        }
        Complete(reply, refusal);
        Keep();
        return reply;
    }

    private void Load(string player, int utcOffset)
    {
        if (_held is not null && _player == player) return;
        SaveTheRest();
        _isUnsaved = false;
        (_held, _player) = (null, player);
        _answers.Clear();
        var stored = _store.Load(player);
        _clock.StartFrom(stored?.Local.LatestMoment ?? 0, stored?.Local.DeviceMoment ?? 0);
        Now = _clock.Now;
        _held = stored ?? NewPlayer(utcOffset);
        _held.State.Fill(depth: 3);
        CatchUp(_held);
    }

    private void Begin()
    {
        _documents = (_held ?? throw new InvalidOperationException("Nobody has logged in.")).Copy();
        // What a call that fails would have shown, clients don't hold.
        _showing = new();
        foreach (var part in Parts)
            if (part.Accessor.GetValue(_shown) is { } shown) part.Accessor.SetValue(_showing, shown);
        Now = _clock.Now;
        Settle();
    }

    /// Saved before it is answered, and only when something has changed. Who can't save is told so, and goes on: each call tries again, and so does the end.
    private void Keep()
    {
        if (_documents != _held || _isUnsaved) Save();
        _held = _documents;
        _shown = _showing;
    }

    private void Save()
    {
        (Local.LatestMoment, Local.DeviceMoment) = (Now, _clock.DeviceThen);
        try
        {
            _store.Save(_player, _documents);
            _isUnsaved = false;
        }
        catch (StoreException error) when (error.Trouble is StoreTrouble.Full or StoreTrouble.Unwritable) { _isUnsaved = true; }
    }

    /// What a full disk didn't take may fit now.
    public void SaveTheRest()
    {
        lock (_gate)
        {
            if (!_isUnsaved || _held is null) return;
            _documents = _held;
            Save();
        }
    }

    private static byte[] Framed(IMessage reply)
    {
        var bytes = new byte[reply.CalculateSize() + 1];
        bytes[0] = 2;      // a plain message follows
        reply.WriteTo(bytes.AsSpan(1));
        return bytes;
    }
}
