using Core;
using Engine;
using Game.App;
using Game.Assets;
using Game.Backend;
using Game.Battle;
using Game.Battle.Definitions;
using Game.Battle.Network;
using Game.Client;
using LocalBackend;
using MatchServer;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.Config.Protoworld;
using Proto.GameData.Dungeons;
using Proto.Player;
using static Game.Battle.IPlacementStateHandler;
using Entry = Proto.EnemyLayout.Types.Entry;
using Player = Game.Backend.Player;

namespace Game.Tests.Battle;

/// A battle on its server, without a window and without clients: set it up in a line, let it run, look.
///     using var battle = new BattleStage([CharacterTypeId.Healer], [BattleStage.Foe(CharacterTypeId.Brute, 4, 8)]);
///     battle.Fight();
public sealed class BattleStage : IDisposable
{
    private const ulong OwnRecords = 900_000, StandardRules = 5001;
    private const float FrameTime = 1 / 35f;        // one step of the simulation

    private static readonly RawWorld Authored = WorldReader.Read(Path.Combine(ContentIndex.Default.Folder!, "world"), []);
    private static readonly NewCharacterAssets Cast = NewCharacterAssets.Import(ContentIndex.Default);

    private readonly Host _host = new();
    private readonly RawWorld _world = Authored.Clone();
    private readonly List<string> _errors = [];

    public static Entry Foe(CharacterTypeId type, int x, int y, float level = 1, int index = 0) =>
        new() { CharacterType = type, AbsolutePosition = new() { X = x, Y = y }, BaseFractionalLevel = level, UniqueIndex = index };

    /// One room after the other, each with its foes. `arrange` changes what the battle is started with.
    public BattleStage(IEnumerable<CharacterTypeId> heroes, IEnumerable<IEnumerable<Entry>> rooms, float heroLevel = 1, int seed = 1, Action<StartArgs, RawWorld>? arrange = null)
    {
        if (!Log.Initialized) Log.InitLogger();
        Log.LimitServerVerbosity(Channel.Verbosity.Warning);
        EngineConsole.Written += Listen;
        Dice.Seed(seed);
        Cast.Init();

        var team = heroes.ToArray();
        var args = new StartArgs { MatchId = "test", GameConfig = new GameplayConfig { Mode = GameplayConfig.Types.GameModeType.PlacementRpg } };
        args.GameConfig.ParamsPlacementRpg = new()
        {
            DungeonId2 = AddDungeon(rooms.Select(foes => foes.ToArray()).ToArray()), BattleRulesId = StandardRules, TeamSlot = SavedLoadout.Types.SavedLoadoutSlot.One,
            RoomFlow = new RoomFlowInstance { RequiredNumberOfRooms = rooms.Count(), NextRoom = InstanceNextRoomSelection.InSequence },
        };
        args.Players.Add(new StartArgs.Types.Player
        {
            PlayerId = "player", DisplayName = "Player", AuthCookie = Google.Protobuf.ByteString.CopyFromUtf8("cookie!"),
            Inventory = new Inventory { Player = new() { Level = 1 }, Heroes = { team.Select(id => new Inventory.Types.Hero { Id = id, Level = (int)heroLevel, StarRank = 1 }) } },
            BattleLoadout = new() { Heroes = { team.Select(id => new Proto.Level.Battle.Loadout.Types.Hero { HeroId = id }) } },
        });
        arrange?.Invoke(args, _world);

        Rozaru.Time.SetService(new TimeService());
        Rozaru.GameTime.SetService(new GameTimeService());
        Rozaru.Player.SetService(new Player(), Rozaru.Orrish, Rozaru.SaveGame, Rozaru.Time);
        Rozaru.Player.Get()!.TakeDocuments(new GameConfiguration { World = _world, DynamicMetaGameSetup = _world.MetaGame?.Shared ?? new() },
            new ClientStateSnapshot { SnapshotUpdate = new() { Inventory = args.Players[0].Inventory } });
        Rozaru.GameData.SetService(new GameDataService(new GameConfiguration { World = _world.Clone() }, false, null));
        World.LoadWorld();

        AddTemplates();
        Scene = new SceneObject("Server").Add<ServerLevelScene>();
        Scene.SetStartArgs(args);
        Scene.StartLevel();
        Step();
        Step();
        if (Scene.LevelGo.GameMode is null) throw new InvalidOperationException("The battle did not start:\n" + string.Join("\n", _errors));
    }

    public BattleStage(IEnumerable<CharacterTypeId> heroes, IEnumerable<Entry> foes, float heroLevel = 1, int seed = 1) : this(heroes, [foes], heroLevel, seed) { }

    public ServerLevelScene Scene { get; }
    public LevelGo Level => Scene.LevelGo;
    public GameModePlacementRpg Run => (GameModePlacementRpg)Scene.GameMode;
    public PlayerGo Player => Scene.Registry.AllPlayers[0];
    public IReadOnlyList<CharacterGo> Heroes => Player.ControlledCharacters.Characters;
    public IEnumerable<CharacterGo> Foes => Scene.Registry.AllCharacters.Where(character => character.Team == CombatMaths.TeamId.Enemies && character.Exists());

    /// What went wrong so far. A battle that ends well has none.
    public IReadOnlyList<string> Errors => _errors;
    public void AssertNoErrors() => Assert.True(_errors.Count == 0, string.Join("\n\n", _errors.Distinct().Take(5)));

    public void Step(int steps = 1)
    {
        for (int i = 0; i < steps; i++) _host.Step(FrameTime);
    }

    /// False if it does not come to that in time. Seconds.
    public bool RunUntil(Func<bool> done, float within = 120)
    {
        for (float time = 0; time < within && !done(); time += FrameTime) _host.Step(FrameTime);
        return done();
    }

    /// The heroes and foes of the first room stand in their places.
    public BattleStage Place()
    {
        if (Level.GameMode.LevelPhase.CurrentPhase == LevelPhase.Phase.Starting) Level.GameMode.LevelPhase.RequestPhase(LevelPhase.Phase.Preparing);
        if (RunUntil(() => Run.CurrentState == State.TeamSelection, 1))
        {
            Run.TriggerTeamSelectionPhaseEnd(State.TeamSelection);
            RunUntil(() => Run.CurrentState == State.LoadingHeroAssets, 1);
            Run.ReportPlayerAssetLoadingComplete(Player, State.LoadingHeroAssets);
        }
        if (!RunUntil(() => Run.CurrentState == State.Placement, 10)) throw new InvalidOperationException($"The run is stuck in {Run.CurrentState}:\n" + string.Join("\n", _errors));
        return this;
    }

    /// The battle of the room begins.
    public BattleStage Fight()
    {
        if (Run.CurrentState != State.Placement) Place();
        Run.TriggerInteractivePhaseEnd(State.Placement);
        if (!RunUntil(() => Run.CurrentState == State.Battle, 10)) throw new InvalidOperationException($"The run is stuck in {Run.CurrentState}:\n" + string.Join("\n", _errors));
        return this;
    }

    private ulong AddDungeon(Entry[][] rooms)
    {
        var dungeon = Authored.Dungeons.First().Clone();
        dungeon.Header = Header(0);
        dungeon.RoomLoot = null;
        dungeon.BackdropMapId = "";
        dungeon.RoomChains.Clear();
        var chain = new RoomChain();
        for (int i = 0; i < rooms.Length; i++)
        {
            for (int foe = 0; foe < rooms[i].Length; foe++) rooms[i][foe].UniqueIndex = foe;
            var room = new Room { Header = Header((ulong)i + 1), EnemyLayout = new EnemyLayout { Entries = { rooms[i] } } };
            _world.Rooms.Add(room);
            chain.Rooms.Add(new RoomInstance { RoomId = room.Header.Guid });
        }
        dungeon.RoomChains.Add(chain);
        _world.Dungeons.Add(dungeon);
        return dungeon.Header.Id;
    }

    private static Proto.Vantor.AssetHeader Header(ulong number) =>
        new() { Id = OwnRecords + number, Guid = $"{OwnRecords + number:x32}", Source = $"tests/Stage{number}.asset" };

    private static void AddTemplates()
    {
        var shelf = new SceneObject("Templates", active: false).Transform;
        new SceneObject("Kinds").Add<SyncedObjectTypes>(kinds =>
        {
            kinds.LevelGoTemplate = Template<LevelGo>();
            kinds.PlayerGoTemplate = Template<PlayerGo>();
            kinds.CharacterServerGoTemplate = Template<CharacterServerGo>();
            kinds.CharacterClientGoTemplate = Template<CharacterClientGo>();
            kinds.PlayerMagicInstanceGoTemplate = Template<PlayerMagicInstanceGo>();
            kinds.OtherMagicInstanceGoTemplate = Template<OtherMagicInstanceGo>();
            kinds.DirectorTemplate = Template<DirectorGo>();
            kinds.CheatManagerTemplate = Template<CheatManagerGo>();
            kinds.CameraOperatorTemplate = Template<CameraOperatorGo>();
        });
        T Template<T>() where T : NetworkBehaviour, new() => new SceneObject(typeof(T).Name, shelf).Add<T>();
    }

    private void Listen(string text, string stack, ConsoleKind kind)
    {
        if (kind is ConsoleKind.Info or ConsoleKind.Warning) return;
        _errors.Add($"{text}\n{string.Join('\n', stack.Split('\n').Take(12))}");
    }

    public void Dispose()
    {
        _host.Dispose();
        Rozaru.DestroyAll();
        EngineConsole.Written -= Listen;
    }
}
