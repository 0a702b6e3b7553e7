/*
 * Advances the camera by one fixed simulation step. Tick first refreshes the fog offset, since
 * CameraFocalPos is computed from it in the later stages, and then the framing of the room. Aim
 * turns the mode into a point to follow, and Move brings the position there by a snap, by the
 * interpolators or by easing. Zoom and the visible rectangle come last, so the rectangle describes
 * the step just made. In Mode.None the step ends before aiming.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Moves the camera, once in every simulation step.
public sealed partial class CameraController
{
    /// <summary>
    /// Squared, because it is compared with SqrLength, which spares a square root.
    /// </summary>
    private const float LongestStepSq = 2000 * 2000;      // world units; farther is a jump

    public void Tick()
    {
        LeaveRoomForFog();
        FollowShape();
        if (_mode == Mode.None) return;
        var oldTarget = _targetPos;
        Aim();
        Move(oldTarget);

        // The flag falls only in a step that finds the interpolator already arrived; until then
        // SetCameraState starts no other zoom.
        if (_zoomInterpolator.Arrived()) _isZooming = false;
        else
        {
            _zoomInterpolator.Update(Dt.Fixed);
            _currentCameraZoom = _zoomInterpolator.GetCurrentValue();
        }
        // Zoom 1 gives 900 x 1600 units and zoom 2 gives 450 x 800: the shape is fixed at 9:16,
        // whatever the window's.
        var size = new Vector2(ViewWidth, ViewWidth * ViewHeightOfWidth);
        _currentCameraRect = new Rect(CameraFocalPos - size * 0.5f, size);
    }

    /// What fog covers at the top doesn't count: the middle lies lower.
    private void LeaveRoomForFog()
    {
        // Zeroed first, so that fog switched off leaves no shift behind. With a fifth of the
        // height covered, 900 units of width and an aspect of 9/16, the shift is -0.5 * 0.2 * 1600
        // = -160.
        _currentCameraFocalPosOffset = Vector2.Zero;
        if (_fogOfWarSettings is { Enabled: true } fog && fog.ShouldEnable())
            _currentCameraFocalPosOffset = new Vector2(0, -0.5f * fog.CalcScreenHeightFractionCoveredByFow() * ViewWidth / Aspect);
    }

    private void Aim()
    {
        switch (_mode)
        {
            case Mode.Fixed or Mode.RelativeToRoom: break;
            // Must stand before the next case, which uses the character unchecked. One that is
            // gone leaves the camera fixed where it looks now.
            case Mode.FollowCharacter when _targetCharacter is not { } character || !character.Exists(): SetFixedMode(CameraFocalPos); break;
            case Mode.FollowCharacter:
                // Standing still keeps the last direction, so the lead doesn't collapse at each
                // stop.
                if (_targetCharacter.IsMoving() && _targetCharacter.GetVelocity() is var velocity && velocity != Vector2.Zero)
                    _leadingDir = velocity.Normalized;
                _followedPos = _targetCharacter.Position;
                break;
            case Mode.FollowSquad:
                // Without a bounding box the last followed point stays.
                if (_targetControlGroup?.GetCharacterBoundingBox(out var squad) == true) _followedPos = squad.Center;
                break;
            case Mode.FollowGroup: FollowGroup(); break;
            case Mode.FollowPath: FollowPath(); break;
            case Mode.Locked: GlideTo(_targetPos, float.MaxValue); break;
            case Mode.FollowSquadFixedX or Mode.FollowSquadFront or Mode.FollowSquadBack or Mode.FollowSquadBackAndTargets or Mode.SquadCamera:
                EngineConsole.Error($"Camera mode {_mode} not supported due to removal of HeroSquad");
                break;
            default: throw new ArgumentOutOfRangeException(nameof(_mode), _mode, "Cameras know no such mode.");
        }
    }

    private void FollowGroup()
    {
        // Until somebody counts, the bounds are meaningless; the first one replaces them, or the
        // origin would stretch the box. Bodies of radius 20 at x 100 and 300 span 80 to 320, so
        // the middle is 200. If nobody counts, the old point stays.
        bool any = false;
        Vector2 min = default, max = default;
        foreach (var character in _targetCharacters ?? [])
        {
            if (!character.Exists() || !character.IsActiveAndNotDead()) continue;
            var reach = Vector2.One * character.SizeComponent.GetCharacterAreaRadius();
            var (low, high) = (character.Position - reach, character.Position + reach);
            (min, max) = any ? (Vector2.Min(min, low), Vector2.Max(max, high)) : (low, high);
            any = true;
        }
        if (any) _followedPos = (min + max) * 0.5f;
    }

    private void Move(Vector2 oldTarget)
    {
        // The interpolators are set too, so that a path or a lock goes on from here and not from
        // an old place.
        if (_snap)
        {
            CameraFocalPos = _targetPos = _followedPos;
            _xInterpolator.SetPosition(_targetPos.X);
            _yInterpolator.SetPosition(_targetPos.Y);
            _snap = false;
        }
        else if (_mode is Mode.FollowPath or Mode.Locked)
        {
            _xInterpolator.Update(Dt.Fixed);
            _yInterpolator.Update(Dt.Fixed);
            CameraFocalPos = new Vector2(_xInterpolator.GetCurrentValue(), _yInterpolator.GetCurrentValue());
        }
        else Ease(oldTarget);
    }

    /// The lead is added to what is followed, never to itself: a squad that is dead would pull the camera away for good.
    private void Ease(Vector2 oldTarget)
    {
        _targetPos = _followedPos + _leadingDir * LeadingDist;
        // The camera is shifted by the same jump, so its distance to the target stays as it was
        // and the easing below goes on as before.
        if ((_targetPos - oldTarget).SqrLength > LongestStepSq)
        {
            var before = CameraFocalPos;
            _cameraPos += _targetPos - oldTarget;
            EngineConsole.Info($"Jumped camera from {before} to {CameraFocalPos} (target: {oldTarget}->{_targetPos})");
        }
        // The share is capped at 1, so a long frame can't overshoot. At factor 1.5 and 0.02
        // seconds, 3% of the gap closes.
        if (CameraFocalPos != _targetPos)
            _cameraPos += (_targetPos - CameraFocalPos) * Math.Min(_smoothFactor * (Rozaru.GameTime.Get()?.Smoothed ?? Clock.Delta), 1);
    }
}
