using System.Collections;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Turns the pages of picture stories, and tells the backend which ones the player knows now.
public sealed partial class StorySequencePlayer : Component
{
    private const float FadeTime = 0.3f, FadeInToStartTime = 1, FadeOutToEndTime = 0.7f, FadeOutWaitTime = 0.3f,
        TimeToGetContinueReminder = 2, HintOpacity = 0.6f;      // seconds

    public enum FadeState { None, FadingInStart, FadingIn, FadingOut, FadingInText, FadingOutText, FadingOutCleanUp, FadingOutWaitCleanUp, Done }
    public enum SetStepOption { FadePanel, FadeText, Instant }

    private readonly Dictionary<string, byte[]> _images = [];
    private int _currentStoryIndex, _currentStepIndex;
    private StorySequence[]? _storiesToPlay;
    private bool _isAsyncInitComplete, _hasCleanedUp;
    private FadeState _fadeState;
    private float _fadeTimer;
    private Texture? _texture2D;
    private Action? _onEndAction;

    public int CurrentStepIndex => _currentStepIndex;
    public int TotalSteps => Current?.Steps.Count ?? 0;
    public bool IsAsyncInitComplete => _isAsyncInitComplete;

    private StorySequence? Current => _storiesToPlay?.ElementAtOrDefault(_currentStoryIndex);

    public void Setup(StoryId storyId, Action? onFinishedAction, bool skipPreload)
    {
        Prepare([storyId], onFinishedAction);
        if (!skipPreload) StartRoutine(Preload());
    }

    public void Setup(StoryId[] storyIds, Action? onFinishedAction, bool skipPreload)
    {
        Prepare(storyIds, onFinishedAction);
        StartRoutine(Preload());
    }

    private void Prepare(StoryId[] ids, Action? onFinishedAction)
    {
        _storiesToPlay = [.. ids.Select(id => Rozaru.Player.Get()?.MetaGame?.GetStorySequence(id)).OfType<StorySequence>()];
        _onEndAction = onFinishedAction;
    }

    public static string GetAssetAddress(string prefix, string imageName) => $"{prefix}/{imageName}.bytes";
    private static string BankOf(StorySequence story) => $"sb_story_{story.Id}";

    public IEnumerator Preload()
    {
        foreach (var story in _storiesToPlay ?? [])
        {
            if (AudioWrapper.Instance is { } audio && !audio.IsBankLoadedOrFailed(BankOf(story)))
            {
                audio.LoadBank(BankOf(story));
                while (!audio.IsBankLoadedOrFailed(BankOf(story))) yield return null;      // its words go with the first page
            }
            foreach (var step in story.Steps)
            {
                if (_images.ContainsKey(step.ImageName)) continue;
                string address = GetAssetAddress(story.AddressableAddressPrefix, step.ImageName);
                using var load = Engine.Assets.Load<TextAsset>(address);
                while (!load.IsDone) yield return null;
                if (load.Result is { } file) _images[step.ImageName] = file.Bytes;
                else EngineConsole.Error($"failed to load story image {address}: {load.Error?.Message}");
            }
        }
        _isAsyncInitComplete = true;
        if (_storiesToPlay is not { Length: > 0 })
        {
            Finish();      // nothing to tell
            yield break;
        }
        SetFadeState(FadeState.FadingInStart);
        StartStory(0, true);
    }

    private void StartStory(int index, bool isInstant)
    {
        _currentStoryIndex = index;
        if (Current is not { } story) return;
        if (story.MusicId.Length > 0) GlobalAudioHandler.Instance?.PlayStoryMusic(story.MusicId);
        if (story.Id != 0) AudioWrapper.Instance?.PostEvent($"play_story_{story.Id}", 0.5f);
        SetStep(0, isInstant ? SetStepOption.Instant : SetStepOption.FadePanel);
    }

    private void SetStep(int index, SetStepOption option)
    {
        if (Current is null) return;
        if (index == _currentStepIndex) option = SetStepOption.Instant;
        _currentStepIndex = index;
        if (option == SetStepOption.Instant) ShowStep();
        else SetFadeState(option == SetStepOption.FadeText ? FadeState.FadingOutText : FadeState.FadingOut);
    }

    public void SetFadeState(FadeState fadeState) => (_fadeState, _fadeTimer) = (fadeState, 0);

    protected override void Update()
    {
        if (Current is null || !_isAsyncInitComplete) return;
        _fadeTimer += Clock.Delta;
        switch (_fadeState)
        {
            case FadeState.None:
                if (_fadeTimer >= TimeToGetContinueReminder)
                    _clickToContinueText.Alpha = MathF.Min((_fadeTimer - TimeToGetContinueReminder) / FadeTime, HintOpacity);
                break;
            case FadeState.FadingInStart: Fade(1 - _fadeTimer, FadeInToStartTime, 0, FadeState.None); break;
            case FadeState.FadingIn: Fade(1 - _fadeTimer / FadeTime, FadeTime, 0, FadeState.None); break;
            case FadeState.FadingOut:
                if (Fade(_fadeTimer / FadeTime, FadeTime, 1, FadeState.FadingIn)) ShowStep();
                break;
            case FadeState.FadingInText:
                _textBoxText.Alpha = Maths.Clamp01(_fadeTimer / FadeTime);
                if (_fadeTimer >= FadeTime) SetFadeState(FadeState.None);
                break;
            case FadeState.FadingOutText:
                _textBoxText.Alpha = Maths.Clamp01(1 - _fadeTimer / FadeTime);
                if (_fadeTimer < FadeTime) break;
                ShowStep();
                SetFadeState(FadeState.FadingInText);
                break;
            case FadeState.FadingOutCleanUp: Fade(_fadeTimer / FadeOutToEndTime, FadeOutToEndTime, 1, FadeState.FadingOutWaitCleanUp); break;
            case FadeState.FadingOutWaitCleanUp:
                if (_fadeTimer >= FadeOutWaitTime) Finish();
                break;
        }
    }

    private bool Fade(float opacity, float until, float end, FadeState next)
    {
        bool isOver = _fadeTimer >= until;
        _fadeOverlay.Alpha = isOver ? end : Maths.Clamp01(opacity);
        if (isOver) SetFadeState(next);
        return isOver;
    }

    public void PlayerInitiatedSkipStep()
    {
        if (_fadeState != FadeState.None || Current is not { } story) return;
        _clickToContinueText.Alpha = 0;
        _fadeTimer = 0;
        if (_currentStepIndex + 1 < story.Steps.Count)
        {
            AudioWrapper.Instance?.PostEvent($"play_story_{story.Id}", 0.2f);
            var (now, next) = (story.Steps[_currentStepIndex], story.Steps[_currentStepIndex + 1]);
            SetStep(_currentStepIndex + 1, now.ImageName == next.ImageName ? SetStepOption.FadeText : SetStepOption.FadePanel);
        }
        else if (_currentStoryIndex + 1 < _storiesToPlay!.Length) StartStory(_currentStoryIndex + 1, false);
        else SetFadeState(FadeState.FadingOutCleanUp);
    }

    private void AskToSkip()
    {
        if (_currentStepIndex + 1 >= TotalSteps && _currentStoryIndex + 1 >= _storiesToPlay!.Length)
        {
            Finish();      // nothing would be missed
            return;
        }
        var box = MessageBoxSmallModal.Open();
        box.SetLocalizedTitle(LocalizationEntries.UI_SKIP_QUESTION);
        box.SetLocalizedMessage(LocalizationEntries.UI_STORY_SKIP_GENERIC_QUESTION);
        box.SetLocalizedButtonText(LocalizationEntries.UI_NO);
        box.SetLocalizedButton2Text(LocalizationEntries.UI_YES);
        box.SetClickButton2Handler(() =>
        {
            box.Close();
            if (this.Exists()) Finish();
        });
    }

    private void Finish()
    {
        if (_fadeState == FadeState.Done) return;
        _fadeOverlay.Alpha = 1;
        SetFadeState(FadeState.Done);
        var end = _onEndAction;
        end?.Invoke();
        CleanUp();
    }

    public void CleanUp()
    {
        if (_hasCleanedUp) return;
        _hasCleanedUp = true;
        var stories = _storiesToPlay ?? [];
        foreach (var story in stories)
            if (AudioWrapper.Instance is { } audio && audio.IsBankLoadedOrFailed(BankOf(story))) audio.UnLoadBank(BankOf(story));
        if (Rozaru.Player.Get() is { Inventory: { } inventory } player && Shell.Instance is not null
            && stories.Where(story => !inventory.HasSeenStory(story.Id)).Select(story => story.Id).ToArray() is { Length: > 0 } seen)
            Ask.Quietly(player.APIClient.Queue(Operations.CompletedStory, new() { StoryIds = { seen } }), mustArrive: true);
        (_onEndAction, _storiesToPlay) = (null, null);
        _images.Clear();
        _texture2D?.Destroy();
        _texture2D = null;
        GlobalAudioHandler.Instance?.ExitStoryMusic(goesOn: Shell.Instance is not { LoadingScreen.IsShown: true });
    }

    protected override void OnDestroyed() => CleanUp();
}
