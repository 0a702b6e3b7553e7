/*
 * Runs one tutorial step at a time. SetTutorialStep reports the step, sets game speed and skip
 * button, and calls UpdateTutorial, which then refreshes box, spot and hand every frame by the
 * type of step. Ending a step gives back the speed and hides the hand at once, but its box goes
 * with the next UpdateTutorial, which finds that the owner is no longer the current step. End
 * closes all boxes itself, since no further frame may come.
 */
using Game.Battle;
using Game.Floor;
using Proto;
using static Game.Floor.GameTimeService;

namespace Game.Client;

/// Shows what the tutorial asks of the player in a battle: a box with words, a spot on what to touch, and a hand that does it first.
public sealed partial class LevelTutorialRunner : Component
{
    private const float BlendTime = 0.25f;      // seconds

    private LevelUiMaster? _levelUi;
    private Camera? _gameCamera;
    private PlayerGo? _assignedPlayer;
    /// <summary>
    /// The value last passed to UpdateTutorial, kept so that SetTutorialStep can refresh between
    /// frames.
    /// </summary>
    private bool _isUiReady;
    private TutorialStep? _tutorialStep;
    public TutorialStep? CurrentTutorialStep => _tutorialStep;
    public bool SkipTutorialAllowed => _tutorialStep is { SkipTutorialAllowed: true };

    private static IClientInterface Overlay => Shell.ClientInterface;

    public void Setup(LevelUiMaster? levelUiMaster, Camera? gameCamera, PlayerGo assignedPlayer) =>
        (_levelUi, _gameCamera, _assignedPlayer) = (levelUiMaster, gameCamera, assignedPlayer);

    /// None ends the one before.
    public void SetTutorialStep(TutorialStep? move, bool onDestroy)
    {
        if (move is null)
        {
            // Without a running step null does nothing, so End may be called more than once.
            if (_tutorialStep is not null) EndStep(_tutorialStep, onDestroy);
            return;
        }
        Report(move.OnboardingStepIdStart);
        _tutorialStep = move;
        if (_levelUi?.SkipTutorialButton is { } skip) skip.Object.ActiveSelf = move.SkipTutorialAllowed;
        // EndStep cancels this under the same requester, so the two must stay alike or the speed
        // would remain.
        Rozaru.GameTime.Get()?.SetTimeScale(Requester.TutorialMove, move.GameSpeed, BlendTime);
        UpdateTutorial(_isUiReady);
    }

    private void EndStep(TutorialStep step, bool onDestroy)
    {
        Report(step.OnboardingStepIdEnd);
        Rozaru.GameTime.Get()?.CancelTimeScale(Requester.TutorialMove, BlendTime);
        if (step.ShowSpot) Overlay.FadeOutSpot();
        Overlay.HideHandAnim();
        _tutorialStep = null;
        // When the scene is going, the button is left alone.
        if (!onDestroy && _levelUi?.SkipTutorialButton is { } skip) skip.Object.ActiveSelf = false;
    }

    private static void Report(Proto.Tutorial.OnboardingStepId step) => Shell.Instance?.Onboarding?.OnGenericStepCompleted(step);

    /// The battle's scene goes.
    public void End()
    {
        SetTutorialStep(null, true);
        CloseAllMsgBoxes();
    }

    /// Once a frame.
    public void UpdateTutorial(bool isUiReady)
    {
        _isUiReady = isUiReady;
        // After a step ends, its box still has an owner while the current step is null; they
        // differ, so the box closes.
        if (_currentTutorialStepMsgBox is not null && _currentTutorialStepMsgBoxOwner != _tutorialStep) ShowTutorialStepMsgBox(null, null, null);
        // Without a step autoplay is allowed, hence the fallback to true.
        if (_levelUi is not null && isUiReady) _levelUi.AutoPlayUi?.SetInteractable(_tutorialStep?.AutoPlayAllowed ?? true);
        if (_tutorialStep is not { } step) return;

        // A step of any other type shows nothing here, though its speed and skip button still
        // apply.
        switch (step)
        {
            case ForcedSpell spell: ShowTutorialStepMsgBox(step, spell.MsgBox, null); break;
            case ForcedHeroAbility ability: ShowTutorialStepMsgBox(step, ability.MsgBox, null); break;
            case ForcedMsgBox box: Present(box); break;
            case ForcedAutoplay autoplay: Present(autoplay); break;
        }
    }

    private void Present(ForcedMsgBox step)
    {
        // The action is made anew each frame, but only the one from the frame that opens the box
        // is used. It looks up the player when the button is pressed.
        ShowTutorialStepMsgBox(step, step.MsgBox, () => _assignedPlayer?.CloseTutorialMsgBox());
        if (!step.ShowSpot) return;
        // Id 0 means that no element is named: the spot goes to the middle of the screen with no
        // size.
        if (step.SpotUiElementId == 0) Overlay.MoveSpotTo((Vector2)Host.Screen.Size / 2, Vector2.Zero, SpotAlpha, Round);
        else if (FindElement(step.SpotUiElementId) is { } element) ShowSpotOn(element, 0);
    }

    private void Present(ForcedAutoplay step)
    {
        ShowTutorialStepMsgBox(step, step.MsgBox, null);
        // This first look is silent. FindElement logs an error when it finds nothing, and would do
        // so every frame while the button isn't there.
        if (Overlay.FindSceneObjectWithId(UIElementId.ElementLevelAutoplayButton) is null
            || FindElement(UIElementId.ElementLevelAutoplayButton) is not { } button)
            return;
        ShowSpotOn(button, 0);
        Overlay.ShowHandClick(button.GetWorldAABox().Center, ClickDelay);
    }

    /// <summary>
    /// Null also when the object exists but its transform is not a UiRect; both cases log the same
    /// error.
    /// </summary>
    private static UiRect? FindElement(UIElementId id)
    {
        if (Overlay.FindSceneObjectWithId(id)?.Transform is UiRect element) return element;
        Log.Tutorials?.ErrorFormat("Tried to focus spot on UiElement, which could not be found: {0}", (int)id);
        return null;
    }
}
