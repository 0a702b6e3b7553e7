using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed class GameActionMainMenu : GameActionBase
{
    private readonly LoadingScreen.StartArgs? _loadingScreenArgs;

    public GameActionMainMenu(LoadingScreen.StartArgs? loadingScreenArgs) => (_loadingScreenArgs, PrettyName) = (loadingScreenArgs, "Load main menu scene");

    public override void OnStart() => Shell.Instance!.LoadMainMenuScene(_loadingScreenArgs);
    public override bool OnTick() => Shell.Instance!.IsLoadingScene();
}
