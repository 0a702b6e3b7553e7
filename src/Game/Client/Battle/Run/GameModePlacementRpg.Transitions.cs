/*
 * Leads the picture from one room to the next. PresentTransition runs at each step of both
 * transition states: it darkens the screen, holds it covered until the run reports its turning
 * point, then shows the new room and uncovers it. The camera pans only after a win.
 * LeaveTransition puts fade and pan back and makes up for a new room that was not shown in time.
 */
using Game.Client;
using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// From room to room: the screen fills with colour while the camera moves on, and the next room opens.
public sealed partial class GameModePlacementRpg
{
    /// <summary>
    /// The cover is complete for 0.075 seconds on either side of _fadeOutTime, so the change of
    /// rooms falls inside it.
    /// </summary>
    private const float CoveredTime = 0.15f, FullAt = _fadeOutTime - CoveredTime / 2, OpensAt = _fadeOutTime + CoveredTime / 2;      // seconds
    private static readonly Color FadeColor = Color.Parse("#3B0E73");

    private bool _hasShownFirstRoomForFirstTimeOnClient, _hasTriggeredTransitionTurningPointOnClient;

    /// The room is won, and the next one has not been seen yet.
    public bool IsWayOpen => CurrentState == State.RoomCompleted || CurrentState == State.RoomTransitionAfterWin && !_hasReachedTransitionTurningPoint;

    private void PresentTransition()
    {
        float time = _clientStateTimer!.Value;
        bool isAfterWin = CurrentState == State.RoomTransitionAfterWin;
        // After a loss there is no camera here, so both speeds are zero and the same room returns
        // without a pan.
        var camera = isAfterWin ? _battleRules.Camera : null;
        Vector2 outSpeed = camera?.RoomFadeOutPanSpeed ?? Vector2.Zero, inSpeed = camera?.RoomFadeInPanSpeed ?? Vector2.Zero;
        // The way in starts behind its goal: with a speed of 4 and a fade-in of 0.5 seconds it
        // begins at -2 and ends at 0, where the camera belongs.
        Vector2 panOut = outSpeed * _fadeOutTime, panIn = inSpeed * -_fadeInTime;

        // Squaring makes the pan start slowly: halfway through the fade-out it has covered a
        // quarter of its way.
        if (time < _fadeOutTime)
            Cover(MathTools.RemapClamped(time, 0, FullAt, 0, 1), panOut * MathTools.Sq(MathTools.RemapClamped(time, 0, _fadeOutTime, 0, 1)));
        else if (!_hasReachedTransitionTurningPoint) Cover(1, panIn);
        else
        {
            // Repeated at each step because the scenery may still be loading; once it is in place
            // the call returns early.
            if (isAfterWin) SetBackdropForRoom();
            Cover(MathTools.RemapClamped(time, OpensAt, _fadeOutTime + _fadeInTime, 1, 0),
                panIn * MathTools.RemapClampedFn(time, _fadeOutTime, _fadeOutTime + _fadeInTime, 1, 0, Easing.QuadEaseOut));
            if (!_hasTriggeredTransitionTurningPointOnClient) ShowNewRoomAfterTransition();
        }
    }

    private void Cover(float fade, Vector2 pan)
    {
        LevelUi?.GameplayFadeOverlay?.SetFadeValue(fade, FadeColor);
        // Only the first camera is moved, and only after a win, so LeaveTransition has to reset no
        // more than that one.
        if (CurrentState == State.RoomTransitionAfterWin && _levelGo.LevelScene.Registry.AllCameras is [var first, ..])
            first.CameraController.GameModeCameraTranslation = pan;
    }

    private void ShowNewRoomAfterTransition()
    {
        _hasTriggeredTransitionTurningPointOnClient = true;
        OnClientShowNewRoom(CurrentState == State.RoomTransitionAfterLoss);
        CleanUpLeftoverVisuals();
    }

    private void LeaveTransition(State state)
    {
        if (state is not (State.RoomTransitionAfterWin or State.RoomTransitionAfterLoss)) return;
        if (state == State.RoomTransitionAfterWin && _levelGo.LevelScene.Registry.AllCameras is [var first, ..])
            first.CameraController.GameModeCameraTranslation = Vector2.Zero;
        LevelUi?.GameplayFadeOverlay?.SetFadeValue(0, FadeColor);
        // If the state ends before the step that shows the room, it is shown here. The flag is
        // cleared afterwards, ready for the next transition.
        if (!_hasTriggeredTransitionTurningPointOnClient) ShowNewRoomAfterTransition();
        _hasTriggeredTransitionTurningPointOnClient = false;
    }

    /// <summary>
    /// The first room is not reached through a transition, so the first entry into Placement
    /// announces it; later entries do nothing.
    /// </summary>
    private void ShowFirstRoom()
    {
        if (_hasShownFirstRoomForFirstTimeOnClient) return;
        _hasShownFirstRoomForFirstTimeOnClient = true;
        OnClientShowNewRoom(false);
    }

    public void OnClientShowNewRoom(bool retryPreviousRoom)
    {
        foreach (var player in Players) player.Autoplay?.OnChangeRoom();
        ClientScene?.ClientFlow?.OnRunMoved();
    }

    /// <summary>
    /// Runs while the screen is covered, so effects left from the old room end unseen, both those
    /// on characters and those tracked by the scene.
    /// </summary>
    public void CleanUpLeftoverVisuals()
    {
        foreach (var character in _levelGo.LevelScene.Registry.AllCharacters)
            character.SideEffectComponent.EndLingeringClientSideEffects(true, "Cleaning up leftover client room visuals");
        ClientScene?.Effects.StopTrackedEffects(EffectPool.TrackingCategory.Everything);
        ClientScene?.Shock.Clear();
    }
}
