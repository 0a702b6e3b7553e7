using System.Text.Json;
using System.Text.Json.Nodes;
using Economy;
using Engine;
using Google.Protobuf;
using Proto.Api.Game;

namespace LocalBackend;

/// Answers the client's operations for one player. Each works on a copy of the documents, which takes their place when it has come to its end and is saved.
/// What there is to ask stands in the chapters; here they come together.
public sealed partial class Backend
{
    private const int AnswersKept = 16;

    private readonly PlayerStore _store;
    private readonly BackendClock _clock;
    private readonly Lock _gate = new();
    private readonly Queue<(string Call, byte[] Reply)> _answers = [];      // to requests that may come again

    private string _player = "";
    private bool _isUnsaved;                   // the documents could not be written to the disk

    /// Makes a new player's luck repeatable.
    public ulong? Seed { init => _session.Seed = value; }

    /// Only developers have a store behind the client.
    public bool SellsForMoney { init => _session.SellsForMoney = value; }

    /// Nor does a video pay anybody else.
    public bool ShowsAdverts { init => _session.ShowsAdverts = value; }
    public bool IsForDevelopers { init => _session.IsForDevelopers = value; }
    public Func<bool> EditsMap { init => _session.EditsMap = value; }

    /// Proves the session; none before the first login.
    public string? Cookie => _entrance.Cookie;

    /// As they were saved last: for tests.
    internal Documents? Kept => _session.Held;

    /// For tests: what no operation does.
    internal void Change(Action<Documents> change)
    {
        lock (_gate) change(_session.Held!);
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
                if (!_session.Operations.TryGetValue(path, out var operation)) return (404, []);
                _session.Call = call;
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
        lock (_gate) return (TReply)Run(_session.Operations[path], request);
    }

    public bool IsToken(string token) => _entrance.IsToken(token);

    /// For the publisher's SDK, which doesn't speak the game's messages: `channels`, `messages`, `post`, `mark`, `marker` and `report`. `token` is that of the
    /// last login.
    public (int Status, byte[] Reply) Chat(string operation, byte[] body, string token)
    {
        lock (_gate)
        {
            if (_session.Held is null || !IsToken(token)) return (401, []);
            try
            {
                var request = body.Length > 0 ? JsonNode.Parse(body, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject ?? [] : [];
                Begin();
                var reply = _chat.Answer(operation, request);
                Keep();
                return (200, JsonSerializer.SerializeToUtf8Bytes(reply));
            }
            catch (Exception error) when (error is JsonException or Refusal or InvalidOperationException or FormatException) { return (400, []); }
            catch (StoreException) { return (504, []); }
        }
    }

    private IMessage Run(OperationWork operation, IMessage request)
    {
        if (request is HelloRequest) return operation.Work(request);      // nobody has logged in yet
        var login = request as LoginRequest;
        if (login is not null) Load(Entrance.KeyOf(login), Entrance.OffsetOf(login));
        Begin();
        if (login is not null && _timeZones.Travel(Entrance.OffsetOf(login))) Settle();
        IMessage reply;
        Refusal? refusal = null;
        try { reply = operation.Work(request); }
        catch (Refusal why)
        {
            Begin();
            (reply, refusal) = (operation.NewReply(), why);
        }
        Finish();
        _replies.Complete(reply, refusal);
        Keep();
        return reply;
    }

    private void Load(string player, int utcOffset)
    {
        if (_session.Held is not null && _player == player) return;
        SaveTheRest();
        _isUnsaved = false;
        _player = player;
        _session.Leave();
        _answers.Clear();
        var stored = _store.Load(player);
        _clock.StartFrom(stored?.Local.LatestMoment ?? 0, ClocksOf(stored?.Local));
        _session.Enter(player, _clock.Now);
        var documents = stored ?? _newPlayers.Make(utcOffset);
        documents.State.Fill(depth: 3);
        _catchingUp.CatchUp(documents);
        _session.Keep();
    }

    /// Files of before say only what the device's clock was at the latest moment.
    private static IEnumerable<long> ClocksOf(LocalState? local) =>
        local is { DeviceMoment: > 0 } && local.LatestMoment > local.DeviceMoment ? [local.LatestMoment - local.DeviceMoment] : local?.ClockAhead ?? [];

    private void Begin()
    {
        _session.Begin(_clock.Now);
        _replies.Begin();
        Settle();
    }

    /// Saved before it is answered, and only when something has changed. Who can't save is told so, and goes on: each call tries again, and so does the end.
    private void Keep()
    {
        if (_session.Documents != _session.Held || _isUnsaved) Save();
        _session.Keep();
        _replies.Keep();
    }

    private void Save()
    {
        (_session.Local.LatestMoment, _session.Local.DeviceMoment) = (_session.Now, 0);
        _session.Local.ClockAhead.Clear();
        _session.Local.ClockAhead.Add(_clock.Ahead);
        try
        {
            _store.Save(_player, _session.Documents);
            _isUnsaved = false;
        }
        catch (StoreException error) when (error.Trouble is StoreTrouble.Full or StoreTrouble.Unwritable) { _isUnsaved = true; }
    }

    /// What a full disk didn't take may fit now.
    public void SaveTheRest()
    {
        lock (_gate)
        {
            if (!_isUnsaved || _session.Held is null) return;
            _session.Use(_session.Held);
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
