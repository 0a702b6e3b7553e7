/*
 * Gives main scenes their common frame: readiness, preloading of pools and the back key. Update
 * looks for Escape in each frame and calls OnBackPressed only if CanTriggerBackPress agrees;
 * scenes override the virtual methods for what they need.
 */
using System.Collections;
using Game.Floor;

namespace Game.Ui;

/// The root of a main scene: says when the scene stands, and what the back key does there.
public abstract class SceneRoot : Component
{
    public enum InitCompleteResult { NotReady, Ready, Failed }

    /// <summary>
    /// May be missing; StartPreloading then does nothing.
    /// </summary>
    [Authored] private PoolSceneController? _poolRoot;

    /// The first root object of a scene that has one.
    public static SceneRoot? Of(Scene scene) => scene.Roots.Select(root => root.Get<SceneRoot>()).FirstOrDefault(root => root is not null);

    /// <summary>
    /// Ready at once unless a scene overrides it. With NotReady or Failed the back key stays
    /// without effect.
    /// </summary>
    public virtual InitCompleteResult IsAsyncInitComplete() => InitCompleteResult.Ready;

    /// <summary>
    /// An override has to call this one, or the scene loses its back key.
    /// </summary>
    protected override void Update()
    {
        if (Host.Input.WasPressed(Key.Escape) && CanTriggerBackPress()) OnBackPressed();
    }

    public virtual void OnBackPressed() { }
    public virtual void StartPreloading() => _poolRoot?.PreloadPoolsForScene();

    public virtual IEnumerator WaitForPreloading()
    {
        // Without a pool manager the wait ends at once.
        if (PoolManager.Instance is { } pools) yield return pools.WaitForPreloadCompletion();
    }

    /// <summary>
    /// A missing shell means no focus, while a missing dialog service counts as no dialog open.
    /// </summary>
    public static bool HasUiFocus => Shell.Instance is { GameActions.IsRunning: false } && Rozaru.Modals.Get()?.IsModalOpen() != true;

    public bool CanTriggerBackPress() =>
        HasUiFocus && IsAsyncInitComplete() == InitCompleteResult.Ready
        && !Shell.ClientInterface.TutorialInProgress() && !Shell.ClientInterface.DialogueInProgress()
        && Rozaru.Orrish.Get()?.AnyAdIsShowing() != true && !Shell.ClientInterface.IsMultiSalvageInProgress();

    /// The prompt before leaving the game.
    public static void ShowExitGameModal()
    {
        var box = MessageBoxSmallModal.Open();
        box.SetLocalizedTitle(LocalizationEntries.UI_QUIT_GAME);
        box.SetLocalizedMessage(LocalizationEntries.UI_WANT_TO_QUIT);
        box.SetLocalizedButtonText(LocalizationEntries.UI_QUIT);
        box.SetOkButtonColor(Color.Red);
        // Only sets the flag; the box itself ends nothing.
        box.SetClickHandler(() => Host.Current.IsQuitting = true);
        box.SetLocalizedButton2Text(LocalizationEntries.UI_CANCEL);
    }
}
