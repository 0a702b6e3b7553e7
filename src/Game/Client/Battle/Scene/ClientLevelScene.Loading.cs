using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto.Matchmaker;

namespace Game.Client;

/// The ways in: whoever wants a battle on the screen calls one of these.
public sealed partial class ClientLevelScene
{
    /// With a server in this process.
    public static void LoadScene(ClientLevelFlow flow, string matchId) =>
        LoadScene(new StartArgs { GameplayConfig = flow.GameplayConfig, MatchId = matchId, ClientFlow = flow });

    public static void LoadScene(StartArgs startArgs)
    {
        bool isNowhere = startArgs is { GameplayConfig: { } config, PlaybackReader: null } && Shell.IsMultiplayerMode(config.Mode);
        if (!isNowhere) StartLoading(startArgs);
        Rozaru.SmokeTest.DestroyService();
    }

    /// On a server somewhere else.
    public static void LoadScene(PlayerAssignment assignment, ClientLevelFlow flow, LoadingScreen.StartArgs? loadingScreenArgs)
    {
        var match = assignment.Assignment;
        EngineConsole.Info(
            $"LoadScene with Assignment: ts:{match?.Extensions?.CreatedTimestamp} matchId={match?.MatchId}, addr:{match?.Addr?.Host}:{match?.Addr?.Port}");
        var args = new StartArgs
        {
            ClientFlow = flow, GameplayConfig = match?.Extensions?.MatchConfig, MatchmakingMatch = assignment, MatchId = match?.MatchId ?? "",
            LoadingScreenArgs = loadingScreenArgs ?? new(),
        };
        (args.LoadingScreenArgs.IsCloudGame, args.LoadingScreenArgs.IsMatch) = (args.IsCloudGame(), match?.Players.Count > 1);
        StartLoading(args);
    }

    public void ReloadScene()
    {
        Rozaru.GameTime.Get()?.Clear();
        Shell.Instance!.PopSceneStack();
        StartLoading(_startArgs!);
    }

    private static void StartLoading(StartArgs startArgs)
    {
        _nextStartArgs = startArgs;
        _nextLevelLoader = new ClientLevelLoader(startArgs);
        _nextLevelLoader.StartLoadingLevel(Shell.Instance!, true);
    }

    /// For battles without the game around them: `endpoint` has a transport that connects.
    public void Join(StartArgs startArgs, ClientEndpoint endpoint)
    {
        startArgs.NetClient = endpoint;
        (_startArgs, _nextLevelLoader) = (startArgs, new ClientLevelLoader(startArgs));
    }

    public ILevelLoader TakeOwnershipOfLevelLoader()
    {
        var loader = _nextLevelLoader ?? throw new InvalidOperationException("The battle's level is taken already.");
        _nextLevelLoader = null;
        return loader;
    }
}
