/*
 * Calls a Backend directly in the test's process and is itself that Backend's clock, so time
 * passes only through Wait and SetClockBack. The constructor sets the clock, picks the store and
 * logs in; a test can then call Start, and End with what Start answered. End has Report make up a
 * result from the dungeon's records, lets the time for it go by and sends it. A MemoryStore holds
 * the saved Documents, so that a Restart finds them again.
 */
using System.Text;
using System.Text.Json.Nodes;
using Engine;
using Google.Protobuf;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Level.GameResult;
using Proto.Player;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

/// A player who asks the backend without a line between, at a time that tests move.
public sealed class BackendPlayer : TimeProvider
{
    private const string Token = "ada.1";
    public const int SecondsARoom = 2;
    public const ulong Campaign = 207633551678201, DailyDamage = 207633551678203;

    /// All days are ordinary ones: doubled gems would change what tests count.
    public static readonly GameRecords Records = Read();

    /// With what is different on some days.
    public static GameRecords Dated => field ??= GameRecords.Read(Path.Combine(ContentIndex.Default.Folder!, "world"));

    private static GameRecords Read()
    {
        var records = GameRecords.Read(Path.Combine(ContentIndex.Default.Folder!, "world"));
        records.Modifiers = [];
        return records;
    }

    /// <summary>
    /// Captures the store, the records and this clock, so that Restart builds a new Backend on the
    /// very same ones.
    /// </summary>
    private readonly Func<Backend> _start;
    private Backend _backend;
    /// <summary>
    /// Time that has passed, as GetTimestamp tells it. SetClockBack leaves it alone, so measured
    /// spans stay right when the wall clock jumps back.
    /// </summary>
    private TimeSpan _running;
    private DateTimeOffset _now = new(2026, 12, 23, 9, 0, 0, TimeSpan.Zero);

    public BackendPlayer(ulong seed = 1, PlayerStore? store = null, GameRecords? records = null, bool showsAdverts = false, int daysLater = 0)
    {
        // Moves the clock before the Backend exists, so that its start and the login already fall
        // on the later day: 2 days are 48 hours.
        Wait(daysLater * 24);
        store ??= new MemoryStore();
        _start = () => new Backend(store, records ?? Records, this) { Seed = seed, ShowsAdverts = showsAdverts };
        _backend = _start();
        Login();
    }

    /// In a world that owners have changed.
    public static BackendPlayer In(Action<Proto.Config.Protoworld.RawWorld> change)
    {
        // Records is shared by all players made without records of their own, so the change goes
        // into a clone; made in place, it would reach other tests.
        var world = Records.World.Clone();
        change(world);
        return new(records: new GameRecords(world) { People = Records.People, NewAccount = Records.NewAccount });
    }

    public override DateTimeOffset GetUtcNow() => _now;
    public override long GetTimestamp() => _running.Ticks;
    /// <summary>
    /// Must match the unit of GetTimestamp, which is TimeSpan ticks: Wait(1) adds 36,000,000,000 of
    /// them, and at 10,000,000 a second that reads as 3600 s.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// Of the game that logs in.
    public string Build { get; set; } = "";

    public Documents Documents => _backend.Kept!;
    public Inventory Inventory => Documents.State.SnapshotUpdate.Inventory;
    /// <summary>
    /// Throws when the player has no entry for the currency, rather than answering 0.
    /// </summary>
    public int this[ulong currency] => Inventory.GameCurrencies.First(held => held.CurrencyEnumId == currency).Count;

    /// <summary>
    /// Each read sends a request, so the answer can change after a Wait; keep the result when
    /// comparing offers.
    /// </summary>
    public ShopInventoryInfo Shop => Ask<ShopInventoryResponse>("shop_inventory", new ShopInventoryRequest()).ShopInventory;

    public void Wait(double hours) => (_now, _running) = (_now + TimeSpan.FromHours(hours), _running + TimeSpan.FromHours(hours));
    public void SetClockBack(double hours) => _now -= TimeSpan.FromHours(hours);
    public LoginResponse Login(int utcOffset = 0) =>
        Ask<LoginResponse>("login", new LoginRequest { OrrishAccessToken = Token, UtcOffset = utcOffset, ServerTag = Build });

    /// The game was closed, and starts again.
    public void Restart(int utcOffset = 0)
    {
        // Whatever the old Backend held only in itself is gone; what it saved comes back from the
        // store at the login.
        _backend = _start();
        Login(utcOffset);
    }

    public JsonNode Chat(string operation, string request = "{}")
    {
        var (status, reply) = _backend.Chat(operation, Encoding.UTF8.GetBytes(request), Token);
        // Any status but 200 becomes an exception, so a test that expects a refusal has to catch
        // it.
        return status == 200 ? JsonNode.Parse(reply)! : throw new InvalidOperationException($"The chat answers {status} to {operation}.");
    }

    public TReply Ask<TReply>(string path, IMessage request) where TReply : class, IMessage => _backend.Ask<TReply>(path, request);

    /// The dungeon that comes next, or the first of all.
    public GameModeStartResponse Start(bool isFirst = false, ulong slot = Campaign) => Ask<GameModeStartResponse>("gamemode/start", new GameModeStartRequest
    {
        SlotId = slot, RequestType = GameModeStartRequest.Types.RequestType.BySlot,
        SelectUsage = isFirst ? GameModeStartRequest.Types.SelectedUsage.OverrideSelectedPointer : 0,
    });

    /// Reports what a client would after so many rooms, with everything that lay in them, as soon as anybody can have fought there.
    public GameModeEndResponse End(GameModeStartResponse start, int rooms = int.MaxValue, int livesLeft = 3)
    {
        var report = Report(start, rooms, livesLeft);
        // Counts the rooms in the report and not the `rooms` argument, which is int.MaxValue by
        // default. Five rooms take 10 s, which is 10 / 3600 of an hour.
        Wait(report.GameResult.PlacementRpgParams.CompletedRoomIds.Count * SecondsARoom / 3600d);
        return Ask<GameModeEndResponse>("gamemode/end", report);
    }

    public static GameModeEndRequest Report(GameModeStartResponse start, int rooms, int livesLeft)
    {
        var run = start.GameplayConfig.ParamsPlacementRpg;
        // The dungeon names its rooms by Guid, while loot and report go by Id, hence the lookup.
        // Only the first chain is walked. With 10 rooms required, `rooms` = 4 gives 4 rooms, Lost
        // and a kill count of 5; the default gives 10 and Won, unless the chain itself is shorter.
        var walk = Records.Find<Proto.GameData.Dungeons.Dungeon>(run.DungeonId2)!.RoomChains[0].Rooms
            .Select(room => Records.World.Rooms.First(record => record.Header.Guid == room.RoomId).Header.Id)
            .Take(Math.Min(rooms, run.RoomFlow.RequiredNumberOfRooms)).ToList();
        var loot = new Prize();
        foreach (ulong room in walk)
            foreach (var stack in run.GeneratedLoot[room].GameCurrencies) loot.AddCurrency(stack.CurrencyEnumId, stack.Count);
        return new GameModeEndRequest
        {
            MatchId = start.MatchId,
            GameResult = new GameResult
            {
                Outcome = walk.Count == run.RoomFlow.RequiredNumberOfRooms ? Outcome.Won : Outcome.Lost, MatchId = start.MatchId,
                PlacementRpgParams = new() { CompletedRoomIds = { walk }, LivesLeft = livesLeft, NetCurrenciesGained = { loot.GameCurrencies } },
                GameplayResult = new() { KillCounts = { new KillCount { EnemyTrait = { CharacterTrait.Spiders }, Count = walk.Count + 1 } },
                    TotalDamageDealt = 1000 },
            },
        };
    }
}

/// Keeps the documents while the test runs.
public sealed class MemoryStore() : PlayerStore("")
{
    /// <summary>
    /// One slot for whoever asks: the player's name is ignored, so a store serves one player. It is
    /// null until the first Save, and Load hands out the same object that was saved, not a copy.
    /// </summary>
    private Documents? _documents;

    public override Documents? Load(string player) => _documents;
    public override void Save(string player, Documents documents) => _documents = documents;
}
