/*
 * Replays on a client the flight segments and triggers that were received in queues. Both wait for
 * _distanceTravelled to reach their own distance, which keeps effects, sounds and turns tied to
 * the place on the path and not to the time of arrival. Each segment may bring one effect, which
 * is steered along and ended when the next segment starts.
 */
using Game.Floor;

namespace Game.Battle;

/// A client's copy of a flight: a moment behind the server, so that everything arrives in time.
public sealed partial class SlingshotActV2
{
    /// The hero doesn't jump to where a segment starts: it drifts there.
    private void PlayNextReceivedSegment()
    {
        // The first segment starts whatever its distance, as there is no player yet. Later ones
        // wait until the flight has come as far as their start.
        if (!_trajectorySegmentQueue.TryPeek(out var next) || _currentTrajectoryPlayer is not null && next.StartDistance > _distanceTravelled) return;

        PlayNewTrajectorySegment(_trajectorySegmentQueue.Dequeue());
        var player = _currentTrajectoryPlayer!;
        // The gap still to be made up: with the segment at (5,0) and the hero at (4,0) it is
        // (1,0). It must be taken after the new player is in place and before the hero moves.
        _clientPositionalError = player.GetPosition() - _character.Position;
        _character.SetAngle(player.GetAngle());
        _character.SetElevationAngle(player.GetElevationAngle(), true);
    }

    private void ShowSegment(SlingshotTrajectorySegment segment)
    {
        _character.SetVisible(segment.ShowCharacter);
        // Comes before the new effect is stored, because it clears both fields. A segment without
        // an effect thus leaves none running.
        EndSegmentVfx();
        if (segment.Effect is not { } effect) return;
        _currentSegmentVfxSetup = effect;
        _currentSegmentVfx = TriggerAndTrackVfx(effect, _currentTrajectoryPlayer!.GetDirection3D());
    }

    private void UpdateSegmentVfx(SlingshotTrajectorySegment.Player player)
    {
        if (_currentSegmentVfx.Playing is not { } effect) return;
        effect.SetDirection(player.GetDirection3D());
        // An effect that isn't attached to the character has to be moved by hand.
        if (_currentSegmentVfxSetup is { AttachToCharacter: false }) effect.SetPos(player.GetPosition3D());
    }

    private void EndSegmentVfx()
    {
        _currentSegmentVfx.RunToEnd();
        (_currentSegmentVfx, _currentSegmentVfxSetup) = (default, null);
    }

    private void EndShowing()
    {
        AudioWrapper.Instance?.PostEvent("play_sling_land", _character.Object);
        // The last segment may have hidden the hero.
        _character.SetVisible(true);
        EndSegmentVfx();
    }

    public void TickClientTriggers()
    {
        _character.AssertIsClient();
        // Looks only at the head, so it relies on the queue being sorted by distance. With 3, 5
        // and 9 waiting and 6 travelled, 3 and 5 play in turn and 9 stays.
        while (_syncTriggerQueue.Count > 0 && _syncTriggerQueue[0].TriggerAtDistance <= _distanceTravelled)
        {
            var trigger = _syncTriggerQueue[0];
            _syncTriggerQueue.RemoveAt(0);
            Play(trigger);
        }
    }

    private void Play(SlingshotSyncTrigger trigger)
    {
        switch (trigger.Type)
        {
            // A trigger whose data is missing fails its guard and does nothing; it has already
            // left the queue.
            case SlingshotSyncTrigger.TriggerType.TriggerVfx when trigger.Vfx is not null:
                var aim = trigger.PlayVfxAt;
                // Follows the character while it exists and otherwise falls back to the recorded
                // position.
                if (aim.Character.Exists()) TriggerAndTrackVfx(aim.Character, trigger.Vfx, aim.Direction);
                else TriggerAndTrackVfx(aim.Position3D, trigger.Vfx, aim.Direction3D);
                break;
            case SlingshotSyncTrigger.TriggerType.TriggerAnimation:
                _character.SetAnimation(trigger.PlayAnimation, 1, trigger.ForceAnimation);
                break;
            case SlingshotSyncTrigger.TriggerType.TriggerImpactAnimation:
                AudioWrapper.Instance?.PostEvent("play_sling_bounce", _character.Object);
                _character.Renderer?.TriggerHitImpact(trigger.ImpactAnimationSourcePosition, trigger.ImpactAnimationStrength, _character.HealthNormalised);
                break;
            case SlingshotSyncTrigger.TriggerType.FireProjectile when trigger.ProjectileTicket != Projectiles.INVALID_PROJECTILE_SPAWN_TICKET:
                _character.LevelGo?.Projectiles.FireProjectile(trigger.ProjectileTicket);
                break;
            case SlingshotSyncTrigger.TriggerType.SetFaceDirection when trigger.FaceDirection != Vector2.Zero:
                float angle = MathTools.AngleTowardsX(trigger.FaceDirection) * Maths.Rad2Deg;
                if (trigger.FaceImmediately) _character.SetAngle(angle);
                else _character.SetTargetAngle(angle);
                break;
        }
    }
}
