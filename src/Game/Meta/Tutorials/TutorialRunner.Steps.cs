using System.Collections;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.Tutorial;
using ActionCase = Proto.Tutorial.ContinueAction.ActionOneofCase;
using ClearStack = Proto.MainMenuScene.Types.ClearStack;
using Tutorial = Proto.Tutorial.Tutorial;

namespace Game.Meta;

public sealed partial class TutorialRunner
{
    public IEnumerator RunTutorial(Tutorial tutorial)
    {
        if (tutorial.Id == TutorialId.PlayFirstCampaignLevel) DeviceNotifications.Active.RequestPermission();
        BeginLesson(tutorial);
        TutorialUI.Instance?.ShowTutorialAboveModals(true);
        if (tutorial.Trigger?.MainMenu is { } place) Clear(place.ClearStack);

        for (int index = 0; index < tutorial.Steps.Count; index++)
        {
            var step = tutorial.Steps[index];
            string name = $"{tutorial.Id}:{(step.Id.Length > 0 ? step.Id : index)}";
            _onClickHoldElementIdsDisabled.Clear();
            Block();
            yield return null;

            Log.Tutorials?.Log($"[tutorial] {name}: step");
            if (IsOver(step, name)) Report(step.OnboardingStepIdStart);
            else yield return Explain(step, name);
            FinishStep(step, tutorial.Id);
            yield return new RemoveCleanupActions();
        }

        EndLesson();
        _onClickHoldElementIdsDisabled.Clear();
        InputModule.Instance.AllowAllTargets();
        TutorialUI.Instance?.HandAnim.ClearAnim();
        SetTutorialAsCompleted(tutorial.Id);
        Rozaru.Analytics.Get()?.TutorialCompleted(tutorial.Id);
    }

    /// Shows what is to be done, and waits until it is, or has come about otherwise.
    private IEnumerator Explain(Step step, string name)
    {
        if (step.Spot?.Target is not null) yield return WaitForRest(step);
        bool isDone = false;
        SceneObject? box = null;
        var action = step.ContinueAction;
        if (step.MessageBox is { } message)
        {
            var button = action?.ActionCase == ActionCase.MessageBoxButton ? action.MessageBoxButton : null;
            box = NewMsgBox(step, message, button?.ButtonText ?? "", button is null ? null : () => Finish("messagebox"));
            yield return (Action)(() => box?.Destroy());
        }
        Report(step.OnboardingStepIdStart);
        if (step.Focus is not null) yield return DoFocus(step);
        foreach (var element in step.EnabledUiElements)
            InputModule.Instance.AllowCallback(touched => TutorialHelper.FindSceneObject(element) is { } allowed && IsBelow(touched, allowed));
        _onClickHoldElementIdsDisabled.AddRange(step.OnClickHoldDisabled);
        if (box is not null)
        {
            InputModule.Instance.AllowTarget(box);
            if (step.EnabledUiElements.Count > 0 && box.GetInChildren<ButtonBase>() is { } later)
                later.OnlyWhenMeant = BattleLessons.Shown is not (BattleLesson.Move or BattleLesson.Fling);      // it puts the lesson off; but no key can drag
        }

        bool isHold = action?.ActionCase == ActionCase.UiClickHold;
        switch (action?.ActionCase)
        {
            case null: break;
            case ActionCase.MessageBoxButton:
                if (box is null) throw new FailTutorial("has messagebox action, but no message box");
                break;
            case ActionCase.UiClick or ActionCase.UiClickHold:
                yield return WatchButton(isHold ? action.UiClickHold.Element : action.UiClick.Element, isHold,
                    step.ContinueTrigger is null || step.ContinueTriggers.Count > 0 ? () => Finish("scaling button") : null, () => IsOver(step, name));
                break;
            case ActionCase.None: throw new FailTutorial("missing action");
            default: throw new ArgumentOutOfRangeException("ActionCase", action.ActionCase, "unknown action");
        }

        for (float stuck = 0; !isDone && !_isLessonDone && !IsOver(step, name);)
        {
            // Nothing else answers in the menu: the game would be locked.
            stuck = _isInBattle || IsBusy || action?.ActionCase == ActionCase.MessageBoxButton || CanTouchAny(step) ? 0 : stuck + Clock.UnscaledDelta;
            if (stuck > Patience) throw new FailTutorial($"{name}: what it asks for can't be touched any more");
            if (box is not null && _isInBattle) box.ActiveSelf = !IsHeroHeld;      // it would lie over where the hero will land
            if (!ShowInBattle())
            {
                UpdateSpot(step);
                UpdateHand(step, isHold);
            }
            yield return null;
        }
        LetGoOfButton();
        box?.Destroy();

        void Finish(string by)
        {
            Log.Tutorials?.Log($"[tutorial] {name}: on {by}");
            isDone = true;
        }
    }

    /// Battles go on while somebody explains them: nothing is blocked there.
    private void Block()
    {
        if (_isInBattle) InputModule.Instance.AllowAllTargets();
        else InputModule.Instance.BlockAllTargets();
    }

    private static bool IsOver(Step step, string name)
    {
        if (!(step.ContinueTrigger is { } trigger && TutorialHelper.IsTriggerTrue(trigger)) && !TutorialHelper.IsAnyTriggerTrue(step.ContinueTriggers))
            return false;
        Log.Tutorials?.Log($"[tutorial] {name}: on continue trigger");
        return true;
    }

    private static bool IsBelow(SceneObject what, SceneObject above)
    {
        for (var at = what.Transform; at is not null; at = at.Parent)
            if (at.Object == above) return true;
        return false;
    }

    /// What the step waits for, or else lets through. True where it names nothing: then it ends by itself.
    private bool CanTouchAny(Step step)
    {
        List<SceneObject?> allowed = _watchedButton is { } button
            ? [button.Exists() ? button.Object : null] : [.. step.EnabledUiElements.Select(TutorialHelper.FindSceneObject)];
        return allowed.Count == 0 || allowed.Exists(static target => target is { IsActive: true, Transform: UiRect rect }
            && Interface.Current.Pointers.Hit(rect.GetWorldAABox().Center) is { } hit && IsBelow(hit.Object, target));
    }

    /// Pages slide in, and a box beside something that moves would stay behind. The spot goes along: what the last lesson lit is over.
    private IEnumerator WaitForRest(Step step)
    {
        var last = new Rect();
        for (int left = Attempts; left > 0; left--)
        {
            if (GetSpotRect(step.Spot.Target, step.Spot.UseRect, out var now, out _))
            {
                if ((now.Center - last.Center).SqrLength < 1) yield break;
                if (!_isInBattle) UpdateSpot(step);
            }
            last = now;
            yield return null;
        }
    }

    /// Waits for the button, then for its press. Who has gone elsewhere meanwhile needs neither.
    private IEnumerator WatchButton(UIElement element, bool isHold, Action? pressed, Func<bool> isOver)
    {
        for (int left = Attempts; ; left -= IsBusy ? 0 : 1)
        {
            var target = TutorialHelper.FindSceneObject(element);
            string? fault = target is null ? $"unknown UiClickHold element {element}" : !target.IsActive ? $"inactive UiClickHold element {element}" : null;
            if (fault is null)
            {
                if (target!.Get<ButtonBase>() is not { } button) throw new FailTutorial($"UiClick object of unknown type: {target.Name}");
                if (button.Interactable)
                {
                    InputModule.Instance.AllowTarget(target);
                    button.ToggleClickAllowed(!isHold);
                    button.ToggleOnHoldAllowed(isHold);
                    (_watchedButton, _buttonListener) = (button, () =>
                    {
                        LetGoOfButton();
                        Block();
                        pressed?.Invoke();
                    });
                    (isHold ? button.OnHold : button.OnClick).AddListener(_buttonListener);
                    yield break;
                }
                fault = $"!Interactable UiClickHold element {element}";
            }
            if (isOver()) yield break;
            if (left == 0) throw new FailTutorial(fault);
            yield return null;
        }
    }

    /// Also when the step ended otherwise: a later press is nobody's business here.
    private void LetGoOfButton()
    {
        if (_watchedButton.Exists() && _buttonListener is { } listener)
        {
            _watchedButton!.OnClick.RemoveListener(listener);
            _watchedButton.OnHold.RemoveListener(listener);
            _watchedButton.ToggleClickAllowed(true);
            _watchedButton.ToggleOnHoldAllowed(true);
        }
        (_watchedButton, _buttonListener) = (null, null);
    }

    private static void Report(OnboardingStepId step) => Shell.Instance?.Onboarding?.OnGenericStepCompleted(step);

    public void FinishStep(Step step, TutorialId tutorial)
    {
        Report(step.OnboardingStepIdEnd);
        if (step.SetTutorialSeenWhenDone) SetTutorialAsCompleted(tutorial);
        if (step.OnDoneTransition is { } transition) TriggerStepDoneTransition(transition);
    }

    public void SetTutorialAsCompleted(TutorialId tutorial)
    {
        if (Rozaru.Player.Get() is not { Inventory: { } inventory } player) return;
        ulong bit = 1ul << ((int)tutorial % 64);
        if ((inventory.TutorialsSeen & bit) != 0) return;
        inventory.TutorialsSeen |= bit;
        var call = player.APIClient.Queue(Operations.CompletedTutorial, new() { Tutorial = tutorial });
        call.OnFailure = static _ => OnFailureResult.IgnoreError;      // it begins again another time
    }

    public static void TriggerStepDoneTransition(Step.Types.OnDoneTransition transition)
    {
        if (transition.MainMenu is not { } place) return;
        if (MainMenuScene.Instance is not { } menu)
        {
            Log.Tutorials?.Error("Unable to do main menu transition, because currently not in main menu scene!");
            return;
        }
        Clear(place.ClearStack);
        if (place.Panel is MenuPanel.Invalid or MenuPanel.Any) throw new ArgumentOutOfRangeException(nameof(transition));
        if (place.Panel == MenuPanel.Map) return;
        menu.GoToPanel(place.Panel);
        if (place.Panel == MenuPanel.Heroes && transition.CenterOnUiElement is { } element) menu.GetPanel(MenuPanel.Heroes)?.CenterOnTutorialElement(element);
    }

    private static void Clear(ClearStack which)
    {
        if (which is < ClearStack.ClearAll or > ClearStack.ClearOther) throw new ArgumentOutOfRangeException("ClearStack", which, "unknown value");
        if (MainMenuScene.Instance is not { } menu) return;
        if (which is ClearStack.ClearAll or ClearStack.ClearTarget) menu.ResetCurrentPanelStack();
        if (which is ClearStack.ClearAll or ClearStack.ClearOther) menu.ResetOtherPanelStacks();
    }
}
