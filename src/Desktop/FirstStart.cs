using Engine;
using Engine.Desktop;
using Game.App;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using LocalBackend;

/// Starts the game once for nobody, without a window. What it makes of the content meanwhile goes beside the program, so that no player's first start has to
/// make it again.
internal static class FirstStart
{
    private const int FramesInMenu = 300, Most = 100_000;

    public static int Prepare()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("first-start-").FullName;
        GameFiles.Kept = GameFiles.Shipped;
        bool isDone = ReachMenu();
        Directory.Delete(GameFiles.Folder, true);
        return isDone ? 0 : 1;
    }

    private static bool ReachMenu()
    {
        using var server = BackendServer.Start(GameFiles.PathOf("backend"), Path.Combine(ContentIndex.Default.Folder!, "world")).GetAwaiter().GetResult();
        using var host = new Host();
        Window.ServeInterface(host);
        (Settings.DefaultServerUrl, Settings.DefaultServerKey) = (server.Address, server.Key);
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);

        int inMenu = 0;
        for (int frame = 0; inMenu < FramesInMenu && frame < Most && !host.IsQuitting; frame++)
        {
            host.Step(1 / 60f);
            Thread.Sleep(1);      // something is read in the background
            if (host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready) inMenu++;
        }
        for (; Sounds.Room.IsMaking; host.Step(1 / 60f)) Thread.Sleep(10);      // the song takes longest
        return inMenu == FramesInMenu;
    }
}
