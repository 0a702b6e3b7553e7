using Core;
using Engine;
using Game.Battle;
using Game.Client;
using Game.Ui;
using LocalBackend;
using MatchServer;
using Proto;
using Proto.Config.Protoworld;
using Proto.GameData.Dungeons;
using Proto.Player;
using static Game.Battle.IPlacementStateHandler;
using Entry = Proto.EnemyLayout.Types.Entry;

namespace Battles;

/// A dungeon run on its server, without a window: its rooms with their states, lives and results. One step is 1/35 s.
///
///     using var run = new DungeonRun([CharacterTypeId.Orvik], [[DungeonRun.Foe(CharacterTypeId.ShieldlessPig, 4, 8)]]);
///     run.Fight();
///     run.StepUntil(() => run.State == State.RoomCompleted);
public class DungeonRun : IDisposable
{
    public const ulong StandardRules = 5001;
    private const ulong OwnRecords = 900_000;

    private readonly StartArgs _args;
    private readonly List<string> _errors = [];
    private readonly bool _hasOwnHost;
    private ClientLevelScene? _client;

    public static Entry Foe(CharacterTypeId type, int x, int y, float level = 1) =>
        new() { CharacterType = type, AbsolutePosition = new() { X = x, Y = y }, BaseFractionalLevel = level };

    /// A dungeon that players find, by the name of its file, with its foes' levels, boosts and loot.
    public static DungeonRun Through(string dungeon, IEnumerable<CharacterTypeId> heroes, float heroLevel, int seed = 1, Host? host = null,
        Action<StartArgs>? change = null) =>
        new(heroes, [[]], heroLevel, seed, (args, world) =>
        {
            var run = args.GameConfig.ParamsPlacementRpg;
            var record = world.Dungeons.First(known => string.Equals(Path.GetFileNameWithoutExtension(known.Header.Source), dungeon.Replace("_", ""),
                StringComparison.OrdinalIgnoreCase));
            var node = world.DungeonAreas.SelectMany(area => area.Nodes).FirstOrDefault(node => node.NodeAssetId == record.Header.Id);
            (run.DungeonId2, run.RoomFlow.RequiredNumberOfRooms) = (record.Header.Id, record.RoomFlow.RequiredNumberOfRooms);
            run.Difficulty = new GameplayConfigDifficultyMod { EnemyFractionalLevelAdd = node?.Difficulty?.EnemyFractionalLevelAdd ?? 0 };
            if (node is { BattleRulesOverride: not 0 and var rules }) run.BattleRulesId = rules;
            run.BoostPool = new BoostPool { Entries = { world.Boosts.Select(boost => new BoostInstance { BoostId = boost.Header.Id }),
                record.Boosts?.DungeonBoosts ?? [] } };
            DungeonLoot.Fill(run, record, world, Dice.Range);
            change?.Invoke(args);
        }, host);

    /// One that the backend has begun, with heroes as their player has them.
    public static DungeonRun Of(GameplayConfig begun, IReadOnlyCollection<Inventory.Types.Hero> heroes, int seed) =>
        new(heroes.Select(hero => hero.Id), [[]], 1, seed, (args, _) =>
        {
            args.GameConfig = begun.Clone();
            args.GameConfig.ParamsPlacementRpg.TeamSlot = SavedLoadout.Types.SavedLoadoutSlot.One;
            args.Players[0].Inventory.Heroes.Clear();
            args.Players[0].Inventory.Heroes.Add(heroes.Select(hero => hero.Clone()));
        });

    /// `rooms` in their order, each with its foes. `arrange` changes what the battle is started with. Somebody else may step and end the `host`. `kept`: goes
    /// on with an earlier run.
    public DungeonRun(IEnumerable<CharacterTypeId> heroes, Entry[][] rooms, float heroLevel = 1, int seed = 1, Action<StartArgs, RawWorld>? arrange = null,
        Host? host = null, KeptRun? kept = null)
    {
        (Host, _hasOwnHost) = (host ?? new Host(), host is null);
        if (_hasOwnHost) Assets.Register(new PlainSprites());
        if (!Log.Initialized) Log.InitLogger();
        Log.LimitServerVerbosity(Channel.Verbosity.Warning);
        EngineConsole.Written += Listen;
        Dice.Seed(seed);
        Rng.Seed(seed);
        var team = heroes.ToArray();
        _args = new StartArgs
        {
            MatchId = "test",
            GameConfig = new GameplayConfig
            {
                Mode = GameplayConfig.Types.GameModeType.PlacementRpg,
                ParamsPlacementRpg = new()
                {
                    BattleRulesId = StandardRules, TeamSlot = SavedLoadout.Types.SavedLoadoutSlot.One,
                    RoomFlow = new RoomFlowInstance { RequiredNumberOfRooms = rooms.Length, NextRoom = InstanceNextRoomSelection.InSequence },
                },
            },
            Players =
            {
                new StartArgs.Types.Player
                {
                    PlayerId = "player", DisplayName = "Player", AuthCookie = Google.Protobuf.ByteString.CopyFromUtf8("cookie!"),
                    Inventory = new Inventory { Player = new() { Level = 1 },
                        Heroes = { team.Select(id => new Inventory.Types.Hero { Id = id, Level = (int)heroLevel, StarRank = 1 }) } },
                    BattleLoadout = new() { Heroes = { team.Select(id => new Proto.Level.Battle.Loadout.Types.Hero { HeroId = id }) } },
                },
            },
        };
        World.Open(world =>
        {
            _args.GameConfig.ParamsPlacementRpg.DungeonId2 = AddDungeon(world, rooms);
            arrange?.Invoke(_args, world);
        }, _args.Players[0].Inventory);

        Scene = new SceneObject("Server").Add<ServerLevelScene>();
        Scene.SetStartArgs(_args);
        Scene.KeptRun = kept;
        Scene.StartLevel();
        Step(2);
        if (Scene.LevelGo.GameMode is null) throw new InvalidOperationException("The battle did not start:\n" + Faults);
    }

    public Host Host { get; }
    public ServerLevelScene Scene { get; }
    public LevelGo Level => Scene.LevelGo;
    public GameModePlacementRpg Mode => (GameModePlacementRpg)Scene.GameMode;
    public State State => Mode.CurrentState;
    public LevelPhase.Phase Phase => Mode.LevelPhase.CurrentPhase;
    public PlayerGo Player => Scene.Registry.AllPlayers[0];
    public IReadOnlyList<CharacterGo> Heroes => Player.ControlledCharacters.Characters;
    public List<CharacterGo> Foes => Scene.Registry.AllCharacters.FindAll(character => character.Team == CombatMaths.TeamId.Enemies && character.Exists());

    public IReadOnlyList<string> Errors => _errors;

    /// What went wrong so far, each fault once; empty in a battle that is as it should be.
    public string Faults => string.Join("\n\n", _errors.Distinct().Take(5));

    public void Step(int steps = 1)
    {
        for (int i = 0; i < steps; i++) Host.Step(Battle.StepTime);
    }

    /// False when it has not come within so many seconds of the battle.
    public bool StepUntil(Func<bool> done, float seconds = 120) => Host.StepUntil(done, (int)(seconds / Battle.StepTime), Battle.StepTime);

    /// The player's client, from now on. A new one takes the place of the last. `told`: what it believes the battle is.
    public ClientLevelScene Watch(GameplayConfig? told = null)
    {
        Game.Battle.NewCharacterAssets.Instance!.StartPreloadCharacterResources();
        var client = new SceneObject("Client").Add<ClientLevelScene>();
        var endpoint = new ClientEndpoint(client) { AuthCookie = _args.Players[0].AuthCookie.ToByteArray() };
        client.Join(new ClientLevelScene.StartArgs { GameplayConfig = told ?? _args.GameConfig, MatchId = _args.MatchId }, endpoint);
        var transport = new LocalClientTransport();
        transport.Connect(new LocalClientTransport.ConnectArgs(Scene.Endpoint.GetFirstTransport<LocalServerTransport>()!));
        endpoint.SetTransport(transport);
        return client;
    }

    /// The same, once it has loaded everything. Files take their time, however fast the battle is stepped.
    public ClientLevelScene Join()
    {
        _client = Watch();
        AwaitClient(() => _client.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready);
        return _client;
    }

    private void AwaitClient(Func<bool> done)
    {
        for (int naps = 0; !done(); naps++)
        {
            if (naps > 10_000) throw new InvalidOperationException($"The client does not get ready:\n{Faults}");
            Thread.Sleep(1);
            Step();
        }
    }

    /// The heroes and the foes of the room stand in their places.
    public void Place()
    {
        if (Phase == LevelPhase.Phase.Starting) Mode.LevelPhase.RequestPhase(LevelPhase.Phase.Preparing);
        StepUntil(() => State != State.NotStarted, 1);
        if (State == State.TeamSelection)
        {
            Mode.TriggerTeamSelectionPhaseEnd(State.TeamSelection);
            if (_client is not null) AwaitClient(() => State == State.Placement);      // it says itself when it has loaded
            else
            {
                Expect(State.LoadingHeroAssets);
                Mode.ReportPlayerAssetLoadingComplete(Player, State.LoadingHeroAssets);
            }
        }
        Expect(State.Placement);
    }

    /// Takes the first of what is offered, as often as the run asks.
    public void PickBoosts()
    {
        while (Mode.IsSelectingBoost()) Mode.SelectBoost(0, Player, false);
    }

    /// The battle of the room begins.
    public void Fight()
    {
        if (State != State.Placement) Place();
        Mode.TriggerInteractivePhaseEnd(State.Placement);
        Expect(State.Battle);
    }

    /// Out of lives, and not paying for more.
    public void GiveUp()
    {
        if (!StepUntil(() => Phase == LevelPhase.Phase.GameOver, 10))
            throw new InvalidOperationException($"The run asks nobody whether it goes on, in {State}:\n{Faults}");
        Mode.OnNotContinueFromGameover();
        Mode.LevelPhase.RequestPhase(LevelPhase.Phase.Completed);
    }

    private void Expect(State state)
    {
        if (!StepUntil(() => State == state, 10)) throw new InvalidOperationException($"The run is stuck in {State}:\n{Faults}");
    }

    private static ulong AddDungeon(RawWorld world, Entry[][] rooms)
    {
        var dungeon = world.Dungeons[0].Clone();
        (dungeon.Header, dungeon.RoomLoot, dungeon.BackdropMapId) = (Header(0), null, "");
        dungeon.RoomChains.Clear();
        dungeon.RoomChains.Add(new RoomChain());
        for (int i = 0; i < rooms.Length; i++)
        {
            var room = new Room { Header = Header((ulong)i + 1), EnemyLayout = new EnemyLayout { Entries = { rooms[i].Select(foe => foe.Clone()) } } };
            for (int foe = 0; foe < rooms[i].Length; foe++) room.EnemyLayout.Entries[foe].UniqueIndex = foe;
            world.Rooms.Add(room);
            dungeon.RoomChains[0].Rooms.Add(new RoomInstance { RoomId = room.Header.Guid });
        }
        world.Dungeons.Add(dungeon);
        return dungeon.Header.Id;
    }

    private static Proto.Vantor.AssetHeader Header(ulong number) =>
        new() { Id = OwnRecords + number, Guid = $"{OwnRecords + number:x32}", Source = $"tests/Stage{number}.asset" };

    private void Listen(string text, string stack, ConsoleKind kind)
    {
        if (kind is not (ConsoleKind.Info or ConsoleKind.Warning)) _errors.Add($"{text}\n{string.Join('\n', stack.Split('\n').Take(12))}");
    }

    public void Dispose()
    {
        if (_hasOwnHost) Host.Dispose();
        World.Close();
        EngineConsole.Written -= Listen;
    }
}
