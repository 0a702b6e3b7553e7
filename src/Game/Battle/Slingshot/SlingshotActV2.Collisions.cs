/*
 * Finds on the server what a hero in flight strikes, and carries out the consequences.
 * TestCollisions checks the edges of the room first, then the characters along the stretch since
 * the last step. Both end in TriggerCollisionInternal, which resolves the powers, lets the
 * controller change the trajectory, and moves the hero to where the trajectory now stands. The
 * mask of edges, the list of characters already struck and the count of hits last from step to
 * step, and decide what may be struck again.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.SlingshotDef;

namespace Game.Battle;

/// What a flying hero runs into: characters, and the edges of the room.
public sealed partial class SlingshotActV2
{
    [Flags]
    public enum LevelEdge { None = 0, Left = 1, Right = 2, Top = 4, Bottom = 8, Everything = -1 }

    /// <summary>
    /// The room spans from (0, 0) to this size in world units. Without a room layout it is null,
    /// and no edge can be hit.
    /// </summary>
    private Vector2? RoomSize => _character.LevelScene.GameMode?.GetCurrentRoomLayout() is { } room
        ? new Vector2(GridSpaceTileSize.X * room.GridSpaceWidth, GridSpaceTileSize.Y * room.GridSpaceHeight) : null;

    public LevelEdge GetLevelEdgesColliding()
    {
        _character.AssertIsServer();
        if (RoomSize is not { } room) return LevelEdge.None;

        // An edge is touched when it is nearer than the hero's radius: with radius 50, an X of 30
        // touches the left one. In a corner two flags are set together.
        var (at, radius) = (_character.Position, _character.CollisionObject.Radius);
        return (at.X < radius ? LevelEdge.Left : 0) | (at.X > room.X - radius ? LevelEdge.Right : 0)
            | (at.Y < radius ? LevelEdge.Bottom : 0) | (at.Y > room.Y - radius ? LevelEdge.Top : 0);
    }

    public void TestCollisions(bool levelEdges, bool characters)
    {
        _character.AssertIsServer();
        // A hero that starts against the left edge has current = Left, so the mask gains all bits
        // but that one and the edge is ignored. As soon as the hero is clear of it, ~None sets
        // every bit, which equals Everything, and the edge counts.
        var current = GetLevelEdgesColliding();
        _levelCollisionMask |= ~current;        // an edge once left can be hit from then on
        // Once switched on here, it stays on: touching an edge later doesn't stop hits on
        // characters.
        _testCharacterCollisions |= _levelCollisionMask == LevelEdge.Everything;
        if (levelEdges) TestLevelEdgeCollisions(current, _levelCollisionMask);
        if (characters && _testCharacterCollisions) TestCharacterCollisions();
    }

    /// Only the nearest one.
    public bool TestLevelEdgeCollisions(LevelEdge currentCollisions, LevelEdge levelEdgeMask)
    {
        _character.AssertIsServer();
        // Edges touched but not yet in the mask are left out, so a launch from beside a wall
        // doesn't hit that wall.
        var edges = currentCollisions & levelEdgeMask;
        if (edges == LevelEdge.None || RoomSize is not { } room) return false;

        var at = _character.Position;
        float nearest = float.MaxValue;
        Vector2 point = default, wallDir = default;
        // Each direction runs along its wall with the room on its left, the same sense that
        // FindCollisionPoint gives for characters.
        Consider(LevelEdge.Left, new Vector2(0, at.Y), Vector2.Down);
        Consider(LevelEdge.Right, new Vector2(room.X, at.Y), Vector2.Up);
        Consider(LevelEdge.Bottom, new Vector2(at.X, 0), Vector2.Right);
        Consider(LevelEdge.Top, new Vector2(at.X, room.Y), Vector2.Left);

        // The hero is passed as the one hit, which marks this as an edge and keeps it out of the
        // count of characters. Bounces are allowed here, other impacts are not.
        TriggerCollisionInternal(_def.OnHitLevelEdge, point, wallDir, _character, true, false, out _, out _, out _);
        // After touching an edge the hero may strike the same characters again.
        _charactersCollidedWith.Clear();
        return false;

        void Consider(LevelEdge edge, Vector2 collisionPoint, Vector2 alongWall)
        {
            // Squared distances are enough to compare. With the left edge 20 away and the bottom
            // 30 away, 400 < 900 picks the left; on a tie the one considered first stays.
            float distance = (collisionPoint - at).SqrLength;
            if ((edges & edge) == 0 || distance >= nearest) return;
            (nearest, point, wallDir) = (distance, collisionPoint, alongWall);
        }
    }

    /// Everyone on the way since the last step. Only the first can turn the hero aside.
    public bool TestCharacterCollisions()
    {
        _character.AssertIsServer();
        // Taken once, before any hit: a hit can move the hero, and the remaining targets must
        // still be judged by the path actually flown.
        var (position, previous) = (_character.Position, _prevPos);
        float radius = _character.CollisionObject.Radius;
        // Altitudes count in levels and collision heights in world units, hence the 100. A hero at
        // altitude 1 with a height of 150 reaches from 1 to 2.5.
        float bottom = _character.Altitude.SecondaryAltitude, top = bottom + _character.GetCollisionHeight() / 100;

        // Targets are gathered first and struck in a second loop, so that the powers resolved
        // there can't disturb the walk over all characters.
        _hitsCache.Clear();
        foreach (var other in _character.LevelScene.Registry.AllCharacters)
        {
            if (!other.IsActive()) continue;
            float otherBottom = other.Altitude.SecondaryAltitude;
            // The height ranges must overlap, and merely touching is enough. Against a hero
            // between 1 and 2.5, someone on the ground 120 high reaches 1.2 and can be hit, while
            // one 80 high is flown over.
            if (otherBottom <= top && otherBottom + other.GetCollisionHeight() / 100 >= bottom
                && SweptShape.Touches(other, previous, position, radius) && TargetIsValidToAimAt(other))
                _hitsCache.Add(other);
        }

        bool hitAny = false, turned = false, bounced = false;
        Vector2 velocity = _character.GetOverallDirectionAndSpeed();
        foreach (var target in _hitsCache)
        {
            if (!TargetCollisionIsAllowed(target, position, previous, velocity)) continue;

            // The scaffold's behavior applies only if the definition has one and the target acts
            // as a scaffold right now; otherwise it is hit like any character.
            var behavior = _def.OnHitScaffold is { } onScaffold && target.ScaffoldComponent.ActingAsScaffold ? onScaffold : _def.OnHitCharacter;
            FindCollisionPoint(target, previous, position, radius, out var point, out var wallDir);
            // Noted before the powers resolve. From then on TargetIsValidToAimAt refuses this
            // target until an edge clears the list, unless the controller says otherwise.
            _charactersCollidedWith.Add(target.SyncedObjectId);
            // Later targets in the same step still take their powers, but after a bounce there is
            // no second bounce, and after a new trajectory no impact of either kind.
            TriggerCollisionInternal(behavior, point, wallDir, target, !turned && !bounced, !turned, out bool bounce, out _, out bool change);
            hitAny = true;
            bounced |= bounce;
            turned |= change;
        }
        _hitsCache.Clear();
        return hitAny;
    }

    private static void FindCollisionPoint(CharacterGo target, Vector2 from, Vector2 to, float radius, out Vector2 point, out Vector2 wallDir)
    {
        // Widening the target by the hero's radius lets the hero be treated as a point on a line.
        // For a target at (100, 0) with radius 30, met by a hero of radius 20 at the touch (50,
        // 0), inwards is (1, 0), the point on the target's rim is (70, 0), and the wall runs
        // upright.
        var center = target.Position;
        float targetRadius = target.CollisionObject.Radius;
        var direction = (to - from).Normalized;
        // The swept test can report a hit although this line misses the widened circle; then a
        // point on the line serves as the touch.
        if (!GeomTools.CircleLineIntersection(center, radius + targetRadius, from, direction, out var touch, out _, out _, out _))
            GeomTools.ResolveLinePoint(center, from, direction, out touch, out _);

        // Here there is no direction from touch to center to work with, so a fixed one is given.
        if (touch == center)
        {
            (point, wallDir) = (center, Vector2.Right);
            return;
        }
        var inwards = (center - touch).Normalized;
        point = center - inwards * targetRadius;
        wallDir = MathTools.PerpCcw(inwards);
    }

    public bool TargetIsValidToAimAt(CharacterGo target)
    {
        // The controller's answer replaces all the rules below, including the one against striking
        // someone twice.
        if (_controller is not null && _controller.ShouldOverrideTargetIsValidToAimAt(target, out bool valid)) return valid;
        return IsOpenToHits(target) && !_charactersCollidedWith.Contains(target.SyncedObjectId);
    }

    /// A living opponent that isn't in the air itself.
    public bool IsOpenToHits(CharacterGo target) =>
        target.IsActiveAndNotDead() && target.PriorityType != CharacterDef.PriorityType.None
        && !target.SideEffectComponent.HasSideEffect(SideEffectId.Untargetable)
        && IsTeamInMask(target.Team, _character.GetOpponentTeamMask()) && !target.CollisionObject.Disabler.IsOpen();

    /// Whoever was already passed isn't hit any more.
    public bool TargetCollisionIsAllowed(CharacterGo target, Vector2 currPos, Vector2 prevPos, Vector2 velocity)
    {
        if (_controller is not null && _controller.ShouldOverrideTargetCollisionIsAllowed(target, out bool valid)) return valid;
        // Relative to the target, so a hero chasing someone faster doesn't count as closing in.
        velocity -= (Vector2)target.GetOverallDirectionAndSpeed();
        // A positive product means the target lies ahead. Flying from X 0 to 100 past a target at
        // 60, it is behind the new place but ahead of the old one, so the hit counts. In the next
        // step it is behind both, and is refused.
        return Vector2.Dot(velocity, target.Position - currPos) > 0 || Vector2.Dot(velocity, target.Position - prevPos) > 0;
    }

    /// An edge of the room hits the hero itself.
    private void TriggerCollisionInternal(HitBehavior? behavior, Vector2 collisionPoint, Vector2 wallDir, CharacterGo characterHit, bool allowBounces,
        bool allowNonBounceImpacts, out bool triggeredBounce, out bool triggeredNonBounceImpact, out bool triggeredOtherTrajectoryChange)
    {
        _character.AssertIsServer();
        // Set before the early return, so that a hit without a behavior or a trajectory reports no
        // effect to the caller.
        triggeredBounce = triggeredNonBounceImpact = triggeredOtherTrajectoryChange = false;
        if (behavior is null || _currentTrajectoryPlayer is not { } player) return;

        bool hitOther = characterHit != _character;
        if (hitOther) _numCharactersHit++;

        // The count was raised just above, so 1 means the first character struck. Without a
        // special first power, the usual one is used for that hit too.
        var power = hitOther && _numCharactersHit == 1 && behavior.FirstHitPower is { } firstPower ? firstPower : behavior.Power;
        if (power is not null) ResolvePower(power, characterHit);
        if (hitOther)
        {
            // Asked after the main power has resolved, so a target which that power killed doesn't
            // get this one.
            if (behavior.OnTargetStillAlivePower is { } alivePower && characterHit.IsActiveAndNotDead()) ResolvePower(alivePower, characterHit);
            ResolveOnFirstHitOrEndPower(characterHit);
        }

        // Comes after the powers, with the velocity and the contact from before any change of
        // course.
        var results = TriggerControllerEventAndReactToResults(hitOther
            ? SlingshotTriggerParams.CreateOnCharacterCollision(player.Segment, _distanceTravelled, _numCharactersHit, _numTrajectoriesCompleted, behavior,
                characterHit, player.GetVelocity(), collisionPoint, wallDir, allowBounces, allowNonBounceImpacts)
            : SlingshotTriggerParams.CreateOnLevelEdgeCollision(player.Segment, _distanceTravelled, _numCharactersHit, _numTrajectoriesCompleted, behavior,
                player.GetVelocity(), collisionPoint, wallDir));
        (triggeredBounce, triggeredNonBounceImpact) = (results.TriggeredBounce, results.TriggeredNonBounceImpact);
        triggeredOtherTrajectoryChange = results.NewTrajectorySegment is not null;

        // Read again, because the reaction may have put another trajectory in place. The hero
        // takes its place and angles at once, or it would stay on the old course until the next
        // step.
        player = _currentTrajectoryPlayer;
        _character.Position = player.GetPosition();
        _character.SetAngle(player.GetAngle());
        _character.SetElevationAngle(player.GetElevationAngle(), false);

        // A bounce takes precedence over another impact. Where neither happened, or the strength
        // is zero, no animation is sent.
        float impact = triggeredBounce ? behavior.BounceImpactAnimStrength : triggeredNonBounceImpact ? behavior.NonBounceImpactAnimStrength : 0;
        if (impact > 0)
            AddSyncTrigger(SlingshotSyncTrigger.CreateImpactAnimation(_distanceTravelled,
                new Vector3(collisionPoint.X, collisionPoint.Y, _character.Altitude.SecondaryAltitude * 100), impact));
        // The effect is sent for any hit with a behavior, whether or not the hero was turned
        // aside.
        if (behavior.Effect is { } effect)
            AddSyncTrigger(SlingshotSyncTrigger.CreateVfx(_distanceTravelled, effect, AimResult.Create(characterHit, CatchArea.None)));
    }
}
