/*
 * Gives a battle's client the transport to its server. GetMatchTransport connects by TCP or UDP
 * when the match runs elsewhere, and otherwise starts a server scene in this process beside the
 * client's. That start is a coroutine on the client scene, so the caller holds the local transport
 * before it is connected; a failed start disconnects the client's endpoint instead. Clearing a
 * friendly match's invitations out of the clan chat stands apart from this.
 */
using System.Collections;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using MatchServer;
using Proto;
using Proto.Api.Game;
using Proto.Matchmaker;

namespace Game.Meta;

/// Brings a battle's scene to its server: one in this process, or one that the matchmaker has found.
public static partial class NetManager
{
    private const int BetweenReports = 100;      // frames

    /// Connects as soon as the server stands.
    public static IClientTransport StartEmbeddedServer(GameplayConfig config, out byte[] authCookie)
    {
        var startArgs = MatchServerStartArgsTools.CreateForGameplayConfig(config);
        // Taken from the same start arguments that the server gets, for the first player in them.
        authCookie = startArgs.Players[0].AuthCookie.ToByteArray();
        return StartEmbeddedServer(startArgs);
    }

    private static LocalClientTransport StartEmbeddedServer(StartArgs startArgs)
    {
        startArgs.ServerPort = 0;
        // Needs a current client scene, because the coroutine runs on it.
        var (transport, scene) = (new LocalClientTransport(), ClientLevelScene.FindCurrentClientScene()!);
        scene.StartRoutine(StartEmbeddedServerAsync(transport, startArgs));
        return transport;
    }

    public static IEnumerator StartEmbeddedServerAsync(IClientTransport clientTransport, StartArgs startArgs)
    {
        EngineConsole.Info("NetManager:StartSinglePlayerServerAsync started...");
        var client = ClientLevelScene.FindCurrentClientScene();
        var load = Scenes.Load(Globals.SERVER_LEVEL_SCENE_PATH, SceneMode.Beside);
        yield return load;
        // The scene may be missing, not loaded, or without a ServerLevelScene among its roots;
        // each of these ends the start.
        if (load.Scene is not { IsLoaded: true } scene
            || scene.Roots.Select(root => root.Get<ServerLevelScene>()).FirstOrDefault(found => found is not null) is not { } server)
        {
            EngineConsole.Error("server scene (ServerLevelScene) was not loaded properly");
            client?.ClientEndpoint?.Disconnect();
            yield break;
        }

        // The arguments and the kept run have to be there before StartLevel.
        server.SetStartArgs(startArgs);
        server.KeptRun = client?.ClientFlow?.KeptRun;
        server.StartLevel();
        for (int frames = 0; !server.IsAsyncInitComplete(); frames++)
        {
            if (server.HasFailed)
            {
                client?.ClientEndpoint?.Disconnect();      // the player would wait for half a minute
                yield break;
            }
            // Warns at frames 0, 100, 200 and so on, not at each one.
            if (frames % BetweenReports == 0) EngineConsole.Warning("Waiting for ServerLevelScene.IsAsyncInitComplete ...");
            yield return null;
        }
        // Only now is there an endpoint that is ready to be joined. A transport of another kind is
        // left unconnected.
        if (clientTransport is LocalClientTransport local)
            local.Connect(new LocalClientTransport.ConnectArgs(server.Endpoint.GetFirstTransport<LocalServerTransport>()!));
    }

    /// Without a port, the match is fought in this process.
    public static IClientTransport GetMatchTransport(PlayerAssignment assignment)
    {
        if (!assignment.IsElsewhere()) return StartEmbeddedServer(MatchServerStartArgsTools.CreateForMatch(assignment));
        var (host, port) = (assignment.Assignment.Addr.Host, assignment.Assignment.Addr.Port);
        // Without a save or its options, this is false and UDP is used.
        if (Rozaru.SaveGame.Get()?.Load().Options?.UseMultiPlayerTcpTransport == true)
        {
            var tcp = new QuorvelClientTransport();
            tcp.Connect(new QuorvelClientTransport.ConnectArgs(host, port));
            return tcp;
        }
        var udp = new UdpClientTransport();
        udp.Connect(new UdpClientTransport.ConnectArgs(host, port));
        return udp;
    }

    /// Invitations of a match that its host has left.
    public static void SendDeleteFriendlyMatchChatMessages()
    {
        var call = Rozaru.Player.Get()!.APIClient.Queue(Operations.DeleteFriendlyMatchMessages, new());
        // The clan's messages are read anew only after success, and only if the player is in a
        // clan by then.
        Ask.Backend(call, static _ =>
        {
            if (Rozaru.Player.Get()?.ClanInfo is { } clan) Rozaru.Chat.Get()?.ReadClanMessagesAnew(clan.ClanDbKey);
        }, static (error, _) =>
        {
            Log.MainMenu?.Warning($"Unable to delete friendly match messages: {error} ");
            return true;
        });
    }
}
