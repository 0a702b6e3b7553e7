/*
 * Wraps a scene load as a game action: OnStart hands the path and the loading screen arguments to
 * the shell, and OnTick returns whether the shell is still loading.
 */
using Game.Floor;

namespace Game.Ui;

public sealed class GameActionLoadScene : GameActionBase
{
    private readonly string _scenePath;
    private readonly LoadingScreen.StartArgs? _loadingScreenArgs;

    public GameActionLoadScene(string scenePath, LoadingScreen.StartArgs? loadingScreenArgs) =>
        (_scenePath, _loadingScreenArgs, PrettyName) = (scenePath, loadingScreenArgs, $"Load scene {scenePath}");

    public override void OnStart() => Shell.Instance!.LoadScene(_scenePath, _loadingScreenArgs, false);
    public override bool OnTick() => Shell.Instance!.IsLoadingScene();
}
