/*
 * Takes the scene from its start arguments to the first simulation step. SetStartArgs has to come
 * first, because it makes the endpoint that Add needs; StartLevel then fills the pools and creates
 * the loader. IsAsyncInitComplete is asked every frame, and the first call that finds the level
 * loaded runs SetUpBattle, which creates players and enemies in a fixed order.
 */
using Game.Floor;
using MatchServer;
using Proto.Config.Protoworld;

namespace Game.Battle;

/// From the start arguments to a running battle.
public sealed partial class ServerLevelScene
{
    private const string RecordFlag = "-record-playback";

    /// <summary>
    /// Keeps the caller's object rather than a copy, so a missing GameConfig is filled in there
    /// too. Port 0 means a server inside this process with a local transport; another port is
    /// opened by two network transports under the same number.
    /// </summary>
    public void SetStartArgs(StartArgs args)
    {
        _startArgs = args;
        _startArgs.GameConfig ??= new Proto.GameplayConfig();
        if (args.ServerPort != 0)
        {
            Log.ServerLevelScene?.Log($"Starting UDP server endpoint on port {args.ServerPort}");
            _netServer = new ServerEndpoint(this, true);
            _netServer.AddTransport(new UdpServerTransport((ushort)args.ServerPort));
            _netServer.AddTransport(new QuorvelServerTransport((ushort)args.ServerPort));
        }
        else
        {
            Log.ServerLevelScene?.Log("[server] Starting LocalServerEndpoint");
            _netServer = new ServerEndpoint(this, false);
            _netServer.AddTransport(new LocalServerTransport());
        }
        GameConfigurationForBattleServer = new GameConfigurationForBattleServer { SparseGameConfiguration = Rozaru.Player.Get()?.GameConfiguration };
        // A match against an Opponent is recorded without being asked for; a file named on the
        // command line takes precedence over it.
        string? match = Opponent is null ? null : BattleRecordings.Begin(args.MatchId);
        if ((EnvironmentTools.GetCommandLineArgumentValue(RecordFlag) ?? match) is { Length: > 0 } file)
            _netServer.RecordPlayback(file, new MatchServer.Playback.Meta { StartArgs = WithoutCookies(args) });
    }

    /// A recording is for anybody's eyes; with the cookie its reader could log in.
    private static StartArgs WithoutCookies(StartArgs args)
    {
        // The cookies are cleared in a deep copy, because OnClientConnected still compares against
        // those in _startArgs.
        var copy = args.Clone();
        foreach (var player in copy.Players) player.AuthCookie = Google.Protobuf.ByteString.Empty;
        return copy;
    }

    /// <summary>
    /// The pools are configured before the first Add takes an object out of them.
    /// </summary>
    public void StartLevel()
    {
        Log.ServerLevelScene?.Log("creating server synced object pools...");
        _syncedObjectPool.ConfigureBattleTypes(Transform, Transform);
        Log.ServerLevelScene?.Log("creating server synced object pools... done");
        Log.ServerLevelScene?.Log(_syncedObjectPool.GetDebugStats());
        _director = Add<DirectorGo>(SyncedObjectTypes.Type.Director, ClientId.Nobody);
        _levelGo = Add<LevelGo>(SyncedObjectTypes.Type.Level, ClientId.Nobody);
        _nextLevelLoader = new ServerLevelLoader(_startArgs);
    }

    /// <summary>
    /// More than a question: the call that first finds the level loaded also sets up the battle,
    /// within that same frame. Afterwards it returns true without further work.
    /// </summary>
    public bool IsAsyncInitComplete()
    {
        if (_asyncInitDone || _levelGo is null || _nextLevelLoader?.IsDoneLoading() != true) return _asyncInitDone;
        // A failed setup isn't tried again, as part of its objects may already have been added.
        if (HasFailed) return false;
        try { SetUpBattle(); }
        catch (Exception error)
        {
            HasFailed = true;      // the client is told, and takes the player back
            EngineConsole.Error(error, "The battle can't be set up");
            return false;
        }
        return _asyncInitDone = true;
    }

    private void SetUpBattle()
    {
        Log.ServerLevelScene?.Log("ServerLevelScene: Level loaded");
        Rozaru.Profiling.Get()?.AddEvent("SLS:AsyncDone", true);
        // The level takes over the loaded data before the loader is released. Clearing the field
        // keeps OnDestroyed from releasing it a second time.
        _levelGo!.SetLoadedLevel(_nextLevelLoader!);
        _nextLevelLoader!.Release("SERVER");
        _nextLevelLoader = null;

        var humans = new List<ClientId>();
        // The index becomes the client id, and OnClientConnected counts through the same list, so
        // its order mustn't change during a battle.
        for (int i = 0; i < _startArgs.Players.Count; i++)
        {
            CreatePlayer((ClientId)i, _startArgs.Players[i]);
            if (!_startArgs.Players[i].IsBot) humans.Add((ClientId)i);
        }
        // The order matters from here on: the game mode hears of the players once all of them
        // exist, and the director collects its resources only after the map's enemies have been
        // spawned.
        GameMode.OnServerPlayersCreated();
        _levelGo.ServerSpawnEnemiesFromMap();
        _director!.CollectLevelResources(this);
        _director.OnServerInitComplete(humans);
        _levelGo.OnServerInitComplete();
        // Goes by index and reads Count anew each time, so that a character added by OnServerReady
        // is reached too instead of breaking an enumeration.
        for (int i = 0; i < Registry.AllCharacters.Count; i++) Registry.AllCharacters[i].OnServerReady();
        foreach (var player in Registry.AllPlayers) player.CameraOperator?.ResetCameraController(player);
        // Without developer tools, a single player who isn't a developer is enough to leave the
        // cheat manager out.
        if (DebugGlobals.HasTools || Registry.IsEveryPlayerDeveloper()) Add<CheatManagerGo>(SyncedObjectTypes.Type.CheatManager, ClientId.Nobody);
    }

    /// Takes an object out of the pool and makes it known to everybody.
    private T Add<T>(SyncedObjectTypes.Type type, ClientId owner) where T : NetworkBehaviour
    {
        // The cast ties T to the template of that kind; a pair that doesn't match throws here.
        var taken = (T)_syncedObjectPool.Get(type);
        _netServer!.AddSyncedObject(owner, taken);
        return taken;
    }
}
