/*
 * Starts the load, then ticks on while the shell is loading, the active scene has no `SceneRoot`,
 * or that root is `NotReady`; any other result ends the wait.
 */
using Game.Floor;

namespace Game.Ui;

/// Until the scene below stands.
public sealed class GameActionPopSceneStackAndLoadAndWait : GameActionBase
{
    public override void OnStart() => Shell.Instance!.PopSceneStackAndLoad();

    public override bool OnTick() =>
        Shell.Instance!.IsLoadingScene() || SceneRoot.Of(Host.Current.Scenes.Active) is not { } root
            || root.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.NotReady;
}
