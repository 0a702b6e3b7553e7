using Engine;
using Engine.Desktop;
using Game.App;
using Game.Floor;
using LocalBackend;

namespace Bench;

/// The game as players have it, with a backend of its own, from the first scene on.
internal static class RealGame
{
    public static BackendServer StartBackend() =>
        BackendServer.Start(GameFiles.PathOf("backend"), Path.Combine(ContentIndex.Default.Folder!, "world")).GetAwaiter().GetResult();

    public static Host Open(Window window, BackendServer server)
    {
        var host = new Host();
        window.Serve(host);
        (Settings.DefaultServerUrl, Settings.DefaultServerKey) = (server.Address, server.Key);
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);
        return host;
    }
}
