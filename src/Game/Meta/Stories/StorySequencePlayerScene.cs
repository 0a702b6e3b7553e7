using System.Collections;
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A story that has the screen for itself.
public sealed class StorySequencePlayerScene : SceneRoot
{
    private static StoryId StorySequenceToPlay;
    private static Action? OnStorySequenceFinishedAction;
    private static bool _argsSet;

    private StorySequencePlayer _storySequencePlayer = null!;
    private Action? _onFinishedAction;
    private bool _isAsyncInitComplete, _hasCleanedUp = true;

    /// Before each load of the scene.
    public static void SetSceneArgs(StoryId sequenceToPlay, Action onFinished)
    {
        (StorySequenceToPlay, OnStorySequenceFinishedAction) = (sequenceToPlay, onFinished);
        if (sequenceToPlay == 0) ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.ResourceError, "Unknown story sequence!");
        else _argsSet = true;
    }

    public override InitCompleteResult IsAsyncInitComplete() => _isAsyncInitComplete ? InitCompleteResult.Ready : InitCompleteResult.NotReady;

    protected override void OnFirstFrame()
    {
        if (!_argsSet)
        {
            ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.ResourceError, "Tried to load story sequence, but start args have not been set!");
            return;
        }
        Rozaru.TopBar.Get()?.SetSceneLayoutConfig(false, null);      // it would lie across "Skip"
        var canvas = Canvas.Create("Story", (int)UiSortingOrder.SceneRoot, Scene);
        _storySequencePlayer = StorySequencePlayer.Create(canvas.Transform);
        (_onFinishedAction, _hasCleanedUp) = (OnStorySequenceFinishedAction, false);
        (OnStorySequenceFinishedAction, _argsSet) = (null, false);      // from here on they are the next scene's
        _storySequencePlayer.Setup(StorySequenceToPlay, CleanUp, skipPreload: true);
        StartRoutine(PreloadStory());
    }

    private IEnumerator PreloadStory()
    {
        yield return _storySequencePlayer.Preload();
        yield return PreloadSchoolLevel();
        _isAsyncInitComplete = true;
    }

    /// A new player's first battle comes right after the story: building its map once leaves little to read then.
    private static IEnumerator PreloadSchoolLevel()
    {
        if (Rozaru.Player.Get() is not { MetaGameSetup.Tutorial.SchoolLevelPath: { Length: > 0 } path } player) yield break;
        if (!player.IsMapPakReady) yield return player.ReDownloadMapPak(false, false);
        if (!player.IsMapPakReady) yield break;

        EngineConsole.Info($"preloading {path}");
        var loader = new TiledMapLoader(path, buildMesh: true, previewMode: false);
        yield return loader.CreateMap(static backdrop => backdrop.SetActive(false));
        (loader.Map as ILevelBackdrop)?.Destroy();
        EngineConsole.Info($"preloading done {path}");
    }

    public override void OnBackPressed()
    {
        base.OnBackPressed();
        _storySequencePlayer.PlayerInitiatedSkipStep();
    }

    /// Steps that were skipped are reported too.
    private void CleanUp()
    {
        if (_hasCleanedUp) return;
        _hasCleanedUp = true;
        int total = _storySequencePlayer.TotalSteps;
        for (int step = _storySequencePlayer.CurrentStepIndex; step < total; step++) Shell.Instance?.Onboarding?.OnIntroStoryStep(step, total);
        _storySequencePlayer.CleanUp();
        _onFinishedAction?.Invoke();
    }

    protected override void OnDestroyed() => CleanUp();
}
