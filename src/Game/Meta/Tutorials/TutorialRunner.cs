using System.Collections;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto;
using Tutorial = Proto.Tutorial.Tutorial;

namespace Game.Meta;

/// Runs one tutorial at a time, step by step. The overlay moves it once a frame.
public sealed partial class TutorialRunner
{
    private const float SpotAlpha = 0.5f;
    private const int Attempts = 60;      // more than the first, one a frame
    private const float Patience = 5;     // seconds with nothing to touch

    private static readonly JsonFormatter _indented = new(JsonFormatter.Settings.Default.WithIndentation());

    private static bool tutorialCheckPending;

    private bool _inventoryEventListenerSet, _wasHandingOut, _waitsForStory, _hasLit;
    private IList<Tutorial>? _tutorials;
    private readonly Stack<IEnumerator> _runningTutorialEnumerator = new();
    private readonly List<Action> _cleanupActions = [];
    private readonly List<UIElementId> _onClickHoldElementIdsDisabled = [];

    // What a step changed of the button that it waits for
    private ButtonBase? _watchedButton;
    private Action? _buttonListener;

    // In battles
    private bool _isInBattle;
    private int _lastRoom = -1;

    /// Yielded by a step that has cleaned up itself.
    private sealed class RemoveCleanupActions;

    private sealed class FailTutorial(string message) : Exception(message);

    private TutorialRunner() => BattleLessons.Done += OnDone;

    public static TutorialRunner Instance => field ??= new TutorialRunner();

    /// Rewards come one after the other, and the menu is explained afterwards.
    private static bool IsHandingOut => Shell.Instance is { GameActions.IsRunning: true };

    /// Whoever was just beaten or has just joined speaks before anything is explained.
    private static bool IsStoryFirst => DialogueRunner.Instance is { IsAwaited: true };

    /// Nothing can be touched until the backend has answered, however long it takes.
    private static bool IsBusy => Shell.Instance is { BusySpinner.IsWaiting: true };

    public bool TutorialCheckPending => tutorialCheckPending;
    public bool TutorialInProgress => _runningTutorialEnumerator.Count > 0;
    public void SetTutorials(IList<Tutorial> tutorials) => _tutorials = tutorials;
    public void SetTutorialCheckPending() => tutorialCheckPending = true;
    public bool CanOnClickHold(UIElementId id) => !_onClickHoldElementIdsDisabled.Contains(id);

    public void SetInventoryEventListener()
    {
        if (Rozaru.Player.Get()?.MetaGame is not { } rules) return;
        if (_inventoryEventListenerSet) rules.InventoryChangedEvent -= SetTutorialCheckPending;
        rules.InventoryChangedEvent += SetTutorialCheckPending;
        _inventoryEventListenerSet = true;
    }

    /// The overlay goes.
    public void Release()
    {
        StopTutorial();
        if (_inventoryEventListenerSet && Rozaru.Player.Get()?.MetaGame is { } rules) rules.InventoryChangedEvent -= SetTutorialCheckPending;
    }

    public void Update()
    {
        FollowBattle();
        if (DialogueRunner.Instance is { IsShowingDialogue: true })
        {
            PutOutSpot();
            return;
        }
        if (_wasHandingOut && !IsHandingOut) SetTutorialCheckPending();
        _wasHandingOut = IsHandingOut;
        if (_waitsForStory && !IsStoryFirst) SetTutorialCheckPending();
        if (tutorialCheckPending && !TutorialInProgress)
        {
            TestTutorialTriggers();
            tutorialCheckPending = false;
            _waitsForStory = IsStoryFirst;
        }
        PutOutSpot();
        try { Advance(); }
        catch (FailTutorial failure)
        {
            Log.Tutorials?.Error($"Tutorial failed: {failure.Message}\n{failure.StackTrace}");
            StopTutorial();
        }
        catch
        {
            StopTutorial();
            throw;
        }
    }

    /// Once, after the last lesson: the next one takes the spot over, for it would turn bright in between, and a battle's script lights things itself.
    private void PutOutSpot()
    {
        if (_hasLit && !TutorialInProgress) TutorialUI.Instance?.FadeOutSpot();
        _hasLit = TutorialInProgress;
    }

    private void Advance()
    {
        while (_runningTutorialEnumerator.TryPeek(out var top))
        {
            if (!top.MoveNext())
            {
                if (_runningTutorialEnumerator.Count > 0) _runningTutorialEnumerator.Pop();
                tutorialCheckPending = true;
                continue;
            }
            switch (top.Current)
            {
                case null: return;
                case Action cleanup: _cleanupActions.Add(cleanup); break;
                case RemoveCleanupActions: _cleanupActions.Clear(); break;
                case IEnumerator inner: _runningTutorialEnumerator.Push(inner); break;
                default: throw new InvalidOperationException($"tutorial enumerator returned unexpected value {top.Current}");
            }
        }
    }

    private void TestTutorialTriggers()
    {
        if (_tutorials is null || TutorialInProgress || !DebugGlobals.EnableTutorials
            || Rozaru.Player.Get() is not { IsLoggedIn: true, Inventory: { } inventory })
            return;
        RememberWhatIsKnown(inventory);
        foreach (var tutorial in _tutorials)
        {
            if (inventory.HasSeenTutorial(tutorial.Id) || IsStoryFirst || tutorial.Trigger?.MainMenu is not null && IsHandingOut || !IsDue(tutorial))
                continue;
            Log.Tutorials?.Log($"[tutorial] {tutorial.Id} starting");
            _runningTutorialEnumerator.Push(RunTutorial(tutorial));
            return;
        }
    }

    public void StopTutorial()
    {
        if (!TutorialInProgress) return;
        Log.Tutorials?.Warning("[tutorial] stop called");
        InputModule.Instance.AllowAllTargets();
        LetGoOfButton();
        EndLesson();
        _onClickHoldElementIdsDisabled.Clear();
        TutorialUI.Instance?.FadeOutSpot();
        TutorialUI.Instance?.HandAnim.ClearAnim();
        foreach (var cleanup in _cleanupActions) cleanup();
        _cleanupActions.Clear();
        _runningTutorialEnumerator.Clear();
    }

    /// For developers: whatever was seen before.
    public void DebugTryStartTutorial(Tutorial tutorial)
    {
        TutorialHelper.TryMoveToTriggerLocation(tutorial.Trigger);
        if (TutorialHelper.IsTriggerTrue(tutorial.Trigger))
        {
            _runningTutorialEnumerator.Push(RunTutorial(tutorial));
            return;
        }
        var text = new System.Text.StringBuilder(
            $"Could not start tutorial {tutorial.Id} due to not having the required gear/hero/spell etc.\n<b>Issues:</b>\n\n");
        foreach (var state in tutorial.Trigger.State)
        {
            var alone = new Trigger { State = { state } };
            if (tutorial.Trigger.SceneCase == Trigger.SceneOneofCase.ModalOpen) alone.ModalOpen = tutorial.Trigger.ModalOpen;
            Tell(alone, state);
        }
        var place = tutorial.Trigger.Clone();
        place.State.Clear();
        if (place.SceneCase != Trigger.SceneOneofCase.None) Tell(place, place);      // many wait for a battle or a chest
        var box = MessageBoxLargeModal.Open().SetMessage("Requirement not met", text.ToString());
        box.ButtonText.SetNonLocalizedText("Continue anyway");
        box.SetScrollable(true).SetClickHandler(() =>
        {
            box.Close();
            _runningTutorialEnumerator.Push(RunTutorial(tutorial));
        });

        void Tell(Trigger test, IMessage shown) =>
            text.Append(TutorialHelper.IsTriggerTrue(test) ? "<color=\"green\">OK:</color>\n" : "<color=\"red\">FAIL:</color>\n")
                .Append(_indented.Format(shown)).Append("\n\n");
    }
}
