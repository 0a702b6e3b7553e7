/*
 * Builds a chain of flights, one segment for each trigger. OnTrigger counts the activation, deals
 * with whoever was hit, looks for the next target and lets FlyOn make the segment to him. When
 * nobody is left or enough were hit, FlyOn makes one more segment to a free place nearby, and the
 * trigger after that ends the chain. The two overrides tell the act whom it may aim at and collide
 * with in the meantime, from _currentTarget, _lastTarget and the state.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.SlingshotChainBounceDef;
using Node = Game.Battle.SlingshotTrajectorySegment.Node;

namespace Game.Battle;

/// Flies a hero from target to target, and at last to a free place.
public sealed class SlingshotChainBounceController(CharacterGo character, SlingshotActV2 slingshotAct, SlingshotChainBounceDef def)
    : SlingshotSubControllerBase(character, slingshotAct)
{
    private enum State { Ready, MovingToNextTarget, Ending, Ended }

    /// <summary>
    /// MostActivations bounds a chain without a maximum of hits. Only the last target is barred, so
    /// two heroes could otherwise pass him back and forth without end.
    /// </summary>
    private const int MostActivations = 50, EndBorder = 5;
    private const float EndDistance = 300;          // world units

    private readonly SlingshotChainBounceDef _def = def;
    private State _currentState;
    private int _numCharactersHit, _numActivations;
    private Vector2 _firstTargetPosition;
    private CharacterGo? _currentTarget, _lastTarget;
    private readonly List<CharacterGo> _targetsCache = [];

    public override void OnStartSlingshotAct()
    {
        Forget();
        _numCharactersHit = _numActivations = 0;
    }

    public override void OnEndSlingshotAct() => Forget();
    /// <summary>
    /// Called at both ends of the act, so no character is held on to between flights.
    /// </summary>
    private void Forget() => (_currentState, _currentTarget, _lastTarget) = (State.Ready, null, null);

    public override SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar)
    {
        _numActivations++;
        int most = _def.MaxCharactersHit;
        // Activations without a hit count too, which stops a chain that keeps missing. With a
        // maximum of 3 the sixth activation ends it, before its own hit is dealt with; with 0 it
        // is the fiftieth.
        if (most >= 1 && _numActivations >= most * 2 || most == 0 && _numActivations >= MostActivations) _currentState = State.Ended;
        if (_currentState == State.Ended) return resultsSoFar;

        var hit = triggerParams.CharacterHit.Exists() ? triggerParams.CharacterHit : null;
        // Set before the search, which must not choose the character just hit. A trigger without a
        // hit clears it.
        _lastTarget = hit;
        if (_currentState == State.Ending)
        {
            _currentState = State.Ended;
            return resultsSoFar;
        }
        if (hit is not null) Hit(hit, triggerParams.DistanceTravelled, ref resultsSoFar);

        var reference = hit ?? _character;
        // The centre for MaxDistanceFromFirstTarget, fixed once for the chain: the first character
        // hit, or the hero himself if the first trigger has none.
        if (_numActivations == 1) _firstTargetPosition = reference.Position;
        _currentTarget = most < 1 || _numCharactersHit < most ? FindNextTarget(reference) : null;
        // A segment from an earlier controller has precedence. FlyOn is then not called, and the
        // state stays as it is.
        if (resultsSoFar.NewTrajectorySegment is null) resultsSoFar.NewTrajectorySegment = FlyOn(triggerParams);
        return resultsSoFar;
    }

    private void Hit(CharacterGo target, float distance, ref SlingshotTriggerResults results)
    {
        _numCharactersHit++;
        // The dead have been counted above, so they use up the maximum, but get neither power nor
        // effects.
        if (!target.IsActiveAndNotDead()) return;

        if (_def.Power is { } power) _slingshotAct.ResolvePower(power, target);
        foreach (var vfx in _def.HitEffects ?? [])
            results.AddSyncTrigger(SlingshotSyncTrigger.CreateVfx(distance, vfx, AimResult.Create(target, CatchArea.None)));
    }

    private CharacterGo? FindNextTarget(CharacterGo reference)
    {
        var (position, altitude) = (reference.Position, reference.Altitude.FundamentalAltitude);
        var query = _character.LevelScene.Registry.QueryAllCharacters(true).Satisfies(TargetIsValid);
        // Infinity, and None for the minimum, stand for no limit and add no filter.
        if (_def.MaxDistanceBetweenTargets != RangeCategory.Infinity)
            query.AddSpatialFilter(new CircleFilter(position, RANGES[_def.MaxDistanceBetweenTargets]).Precise(true));
        if (_def.MinDistanceBetweenTargets != RangeCategory.None)
            query.AddSpatialFilter(new CircleFilter(position, RANGES[_def.MinDistanceBetweenTargets]).AcceptsContained(false));
        if (_def.MaxDistanceFromFirstTarget != RangeCategory.Infinity)
            query.AddSpatialFilter(new CircleFilter(_firstTargetPosition, RANGES[_def.MaxDistanceFromFirstTarget]).Precise(true));
        // The limits are relative: at altitude 200, -100 and 50 give 100 to 250. The extreme int
        // values mean no limit and are passed on as they are, since adding to them could overflow.
        query.BetweenAltitudes(_def.MinRelativeAltitudeBetweenTargets == int.MinValue ? int.MinValue : altitude + _def.MinRelativeAltitudeBetweenTargets,
            _def.MaxRelativeAltitudeBetweenTargets == int.MaxValue ? int.MaxValue : altitude + _def.MaxRelativeAltitudeBetweenTargets);

        _targetsCache.Clear();
        foreach (var candidate in query.Iterate()) _targetsCache.Add(candidate);
        Targeting.SortTargetList(_targetsCache, new TargetSortingData(position, Vector2.Zero), _def.TargetSelection);
        // The sort has put the preferred target first. The list is emptied again, so that the
        // cache keeps no characters alive.
        var next = _targetsCache.Count > 0 ? _targetsCache[0] : null;
        _targetsCache.Clear();
        return next;
    }

    private bool TargetIsValid(CharacterGo target) =>
        _slingshotAct.TargetIsValidToAimAt(target) && (_def.AimFilter is null || Targeting.DoesTargetFulfilBinaryAimFilter(_character, target, _def.AimFilter));

    private SlingshotTrajectorySegment? FlyOn(in SlingshotTriggerParams triggerParams)
    {
        if (_def.BounceTrajectory is not { } bounce) return null;

        float distance = triggerParams.DistanceTravelled;
        if (_currentTarget is not null)
        {
            _currentState = State.MovingToNextTarget;
            return CreateTrajectorySegment(CreateTrajectoryStartNode(triggerParams), new Node(_currentTarget), bounce, distance, false, 0);
        }
        // No target and no hop before it: the chain never began, so it ends here without a last
        // flight.
        if (_currentState != State.MovingToNextTarget)
        {
            _currentState = State.Ended;
            return null;
        }
        _currentState = State.Ending;
        var start = CreateTrajectoryStartNode(triggerParams);
        // Without a trajectory of its own the last flight uses that of the bounces.
        return CreateTrajectorySegment(start, new Node(FindRandomValidEndPos(start.BestPosition), 0), _def.EndTrajectory ?? bounce, distance, true, 0);
    }

    /// Whom the chain can go to next, also somebody that was hit before.
    public override bool ShouldOverrideTargetIsValidToAimAt(CharacterGo target, out bool valid)
    {
        // Being in the same cells as the last target rules somebody out as well. The answer
        // replaces the act's own in every state.
        valid = target != _lastTarget && !OverlapsLastTarget(target) && _slingshotAct.IsOpenToHits(target);
        return true;
    }

    public override bool ShouldOverrideTargetCollisionIsAllowed(CharacterGo target, out bool valid)
    {
        // The next target may be hit even if he shares a cell with the last one, as this is
        // decided before the restrictions.
        valid = _currentState == State.MovingToNextTarget && target == _currentTarget;
        if (valid) return true;
        // Here valid is false, so returning true forbids the collision, while returning false
        // leaves the decision to the act.
        return _currentState == State.MovingToNextTarget && _def.RestrictCharacterCollisions switch
        {
            CharacterCollisionRestrictionType.EverythingButNextTarget => true,
            CharacterCollisionRestrictionType.LastTargetAndAnythingInSameCell => target == _lastTarget || OverlapsLastTarget(target),
            _ => false,
        };
    }

    private bool OverlapsLastTarget(CharacterGo target) =>
        _lastTarget.Exists() && _lastTarget.LocatedGridSpaceShape.GetBoundingRect().Overlaps(target.LocatedGridSpaceShape.GetBoundingRect());

    private Vector2 FindRandomValidEndPos(Vector2 start)
    {
        // A random direction, 300 units away, pulled back into the play area. The search for a
        // free block then starts from there.
        var end = _character.LevelScene.GameMode!.LimitPositionToPlayArea(start + Dice.UnitVector * EndDistance);
        var map = _character.CreatePlacementMap(end, CharacterGo.PlacementMapBlocker.SlingshotEnd, EndBorder);
        // If no block is found, the limited point is kept.
        if (map is not null && map.FindClosestValidBlock(_character.GridSpaceShape.Size, out var block)) end = LevelGo.FromGridSpaceTile(block.Center);
        if (_character.LevelGo?.PathFinder is not { } pathfinder) return end;
        // The level's size in world units, tiles times tile size, is the last bound, also for a
        // block near the edge.
        return new Vector2(Math.Clamp(end.X, 0, GridSpaceTileSize.X * pathfinder.Width), Math.Clamp(end.Y, 0, GridSpaceTileSize.Y * pathfinder.Height));
    }
}
