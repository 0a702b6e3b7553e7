using Engine.Ui;
using Game.Floor;

namespace Game.Meta;

/// Talks and chests are tapped away right above PLAY, and often with one tap too many.
public sealed partial class MainMenuScene
{
    private const float Rest = 0.8f, LongestRest = 2.5f;      // seconds without a finger, and altogether

    /// The page answers once the fingers have been off for a moment; what lies around it, at once.
    public void AwaitRest()
    {
        if (GetCurrentPanel() is not BattlePanel) return;
        (_restLeft, _longestRestLeft) = (Rest, LongestRest);
        _restCover.ActiveSelf = true;
    }

    private void BuildRestCover()
    {
        _restCover = _rootCanvas.Transform.AddRect("Rest").Fill().Object;
        _restCover.Add<HitArea>();
        _restCover.ActiveSelf = false;
    }

    /// For what opens by itself: speakers and the map come first, and whoever does something else meanwhile doesn't want it any more.
    internal void OpenOnceQuiet(Action open) => (_opensOnceQuiet, _opensOn) = (open, GetCurrentPanel());

    private void UpdateQuiet()
    {
        if (_opensOnceQuiet is not { } open || Shell.Instance is not { GameActions.IsRunning: false }) return;
        var top = Rozaru.Modals.Get()?.GetTopModal(true);
        bool isElsewhere = top is { IsClosing: false } || GetCurrentPanel() != _opensOn || TutorialRunner.Instance.TutorialInProgress;
        if (!isElsewhere && (top is not null || _restCover.ActiveSelf || TutorialRunner.Instance.TutorialCheckPending
            || DialogueRunner.Instance is { MayStillSpeak: true } || _opensOn is BattlePanel { IsMapAtRest: false }))
            return;
        _opensOnceQuiet = null;
        if (!isElsewhere) open();
    }

    private void UpdateRest()
    {
        if (!_restCover.ActiveSelf) return;
        _restLeft = Host.Input.Pointers.Count > 0 ? Rest : _restLeft - Clock.UnscaledDelta;
        _longestRestLeft -= Clock.UnscaledDelta;
        if (_restLeft <= 0 || _longestRestLeft <= 0) _restCover.ActiveSelf = false;
    }
}
