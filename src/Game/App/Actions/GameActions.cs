/*
 * Small steps for the game's action queue: callbacks, waits, modals and scene changes. OnStart
 * begins the work, and OnTick is asked again until it returns false, which lets the queue go on.
 * Steps that have nothing to wait for return false straight away. PrettyName, where it is set,
 * describes the step in words.
 */
namespace Game.App;

/// Calls back, and is done.
public sealed class GameActionCallback(Action<GameActionBase> cb) : GameActionBase
{
    public override void OnStart() => cb(this);
    public override bool OnTick() => false;
}

/// Lets game time pass.
public sealed class GameActionWait(float seconds, bool blockInput, bool showBusySpinnerVisuals) : GameActionBase
{
    /// <summary>
    /// Starts at the full time and is used up by OnTick, so an instance serves for one wait.
    /// </summary>
    private float _left = seconds;

    public override void OnStart()
    {
        if (blockInput) Init.Instance!.BusySpinner.Show("wait", false, true, showBusySpinnerVisuals);
    }

    public override bool OnTick()
    {
        // The tick is subtracted before the test, so a wait of zero ends on the first tick and a
        // longer one ends up to one tick late.
        if ((_left -= Clock.Delta) > 0) return true;
        Init.Instance!.BusySpinner.Hide("wait");
        return false;
    }
}

public sealed class GameActionWaitForCondition(Func<bool> condition, bool blockInput) : GameActionBase
{
    public override void OnStart()
    {
        if (blockInput) Init.Instance!.BusySpinner.Show("condition", false, true, true);
    }

    public override bool OnTick()
    {
        // The condition is first asked on a tick, not in OnStart.
        if (!condition()) return true;
        Init.Instance!.BusySpinner.Hide("condition");
        return false;
    }
}

/// <summary>
/// Waits for a modal that is already open; the caller opens it before the action is queued.
/// </summary>
public sealed class GameActionWaitForModal : GameActionBase
{
    private readonly Modal? _modal;

    public GameActionWaitForModal(Modal? modal) => (_modal, PrettyName) = (modal, $"Modal {modal?.GetType().FullName}");

    public override void OnStart() { }
    public override bool OnTick() => _modal.Exists();
}

/// <summary>
/// Opens the modal when its turn in the queue comes, not when the action is made, so setupModal
/// sees the state that earlier steps left behind.
/// </summary>
public sealed class GameActionCreateModal(Func<Modal?> setupModal, bool waitForModal) : GameActionBase
{
    private Modal? _modal;

    public override void OnStart() => _modal = setupModal();
    /// <summary>
    /// With waitForModal false the queue goes on at once and the modal stays open beside it.
    /// </summary>
    public override bool OnTick() => waitForModal && _modal.Exists();
}

/// <summary>
/// Starts the load and does not wait for it; the next step may run while the scene is still
/// loading.
/// </summary>
public sealed class GameActionPopSceneStackAndLoad : GameActionBase
{
    public override void OnStart() => Init.Instance!.PopSceneStackAndLoad();
    public override bool OnTick() => false;
}

/// Until the scene below stands.
public sealed class GameActionPopSceneStackAndLoadAndWait : GameActionBase
{
    public override void OnStart() => Init.Instance!.PopSceneStackAndLoad();

    /// <summary>
    /// Three things must hold before the queue goes on: no load is running, the active scene has a
    /// SceneRoot, and its own setup reports something other than NotReady. The end of the load
    /// alone would be too early for steps that use the scene.
    /// </summary>
    public override bool OnTick() =>
        Init.Instance!.IsLoadingScene() || SceneRoot.Of(Host.Current.Scenes.Active) is not { } root || root.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.NotReady;
}

public sealed class GameActionLoadScene : GameActionBase
{
    private readonly string _scenePath;
    private readonly LoadingScreen.StartArgs? _loadingScreenArgs;

    public GameActionLoadScene(string scenePath, LoadingScreen.StartArgs? loadingScreenArgs) =>
        (_scenePath, _loadingScreenArgs, PrettyName) = (scenePath, loadingScreenArgs, $"Load scene {scenePath}");

    public override void OnStart() => Init.Instance!.LoadScene(_scenePath, _loadingScreenArgs, false);
    /// <summary>
    /// Ends with the load itself and does not ask whether the scene's SceneRoot has finished its
    /// setup.
    /// </summary>
    public override bool OnTick() => Init.Instance!.IsLoadingScene();
}

public sealed class GameActionMainMenu : GameActionBase
{
    private readonly LoadingScreen.StartArgs? _loadingScreenArgs;

    public GameActionMainMenu(LoadingScreen.StartArgs? loadingScreenArgs) => (_loadingScreenArgs, PrettyName) = (loadingScreenArgs, "Load main menu scene");

    public override void OnStart() => Init.Instance!.LoadMainMenuScene(_loadingScreenArgs);
    public override bool OnTick() => Init.Instance!.IsLoadingScene();
}

/// Counts down whatever the game's speed is.
public sealed class GameActionTimeout : GameActionBase
{
    private float _timeout;

    public GameActionTimeout(float timeout) => (_timeout, PrettyName) = (timeout, "Timeout");

    public override void OnStart() { }
    public override bool OnTick() => (_timeout -= Clock.UnscaledDelta) > 0;
}

public sealed class GameActionPopScene : GameActionBase
{
    public override void OnStart() => Init.Instance!.PopSceneStack();
    public override bool OnTick() => false;
}

/// For developers: does something after a while.
public sealed class GameActionDevTimeoutWithAction : GameActionBase
{
    private float _timeout;
    private Action? _action;

    public GameActionDevTimeoutWithAction(float timeout, Action afterTimeoutAction) => (_timeout, _action, PrettyName) = (timeout, afterTimeoutAction, "TimeoutWithAction");

    public override void OnStart() { }

    public override bool OnTick()
    {
        if ((_timeout -= Clock.UnscaledDelta) > 0) return true;
        // The field is emptied before the call, so the action can't run a second time, even if it
        // leads back here.
        var action = _action;
        _action = null;
        action?.Invoke();
        return false;
    }
}
