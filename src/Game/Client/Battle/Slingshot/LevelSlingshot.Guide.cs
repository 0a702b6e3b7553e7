/*
 * Predicts the flight of an aimed hero and draws it as moving dots with a marker at the end.
 * AimCharacter sets up the altitude curve, lets Foresee trace the path from wall to wall, and
 * hands the result to MarkTargets. ScrollGuide then shifts the dots and places them on that path,
 * so it needs the _bounces, _endPos and lengths that AimCharacter has filled in. The class's
 * Update repeats both on each frame of aiming, so the line follows the player's input.
 */
using Game.Battle;
using static Game.Battle.CombatMaths;

namespace Game.Client;

/// The dotted line: it foresees the bounces off the room's edges.
public sealed partial class LevelSlingshot
{
    // World units
    private const float GUIDE_DOT_SPEED = 400, GUIDE_DOT_SEPARATION = 125, GUIDE_DOT_MIN_HEIGHT = 15, MAX_GUIDE_LENGTH = 2000;
    private const float GUIDE_DOT_MIN_SCALE = 0.2f, END_MARKER_SCALE = 1.5f, GUIDE_DOT_SCALE_MULTIPLIER_PER_BOUNCE = 0.9f;
    private const float GUIDE_DOT_TRAIL_OFF_FRACTION = 0.15f, GUIDE_DOT_COLLISION_HEIGHT_FRACTION = 0.75f;

    /// Where the way turns, how far that is, and what is left of the distance afterwards.
    private readonly record struct Bounce(Vector2 Position, float Distance, float Multiplier);

    private SingleVariableFunctionBase? _altitudeFunction;
    /// <summary>
    /// The calculated length runs along the bent path; the initial distance is the straight one to
    /// the target, before bounces shorten it.
    /// </summary>
    private float _guideDotDistanceOffset, _initialTotalDistanceToTravel, _guideLengthShown, _calculatedGuideLength, _collisionVolumeHeight;
    private Vector2 _startPos, _endPos;
    private readonly List<Bounce> _bounces = [];
    private readonly List<SceneObject> _guideDots = [];
    private SceneObject? _guideEndMarker;
    private bool _showGuideEndMarker;
    private Vector3 _guideDotInitialScale = Vector3.One;

    public void AimCharacter(CharacterGo character, SlingshotFireParams fireParams)
    {
        // A hero without a trajectory leaves the state and the guide as they were.
        if (character.Def.Slingshot is not { Trajectory: { } trajectory } def) return;

        SetState(State.AimingCharacter);
        _character = character;
        var target = LevelGo.FromGridSpaceTile(fireParams.GridSpaceTarget);
        _startPos = character.Position;
        _targetAngle = MathTools.AngleTowards(_startPos, target) * Maths.Rad2Deg;
        _initialTotalDistanceToTravel = (target - _startPos).Length;

        // Goes from one increase to the other with the stretch: 2 and 4 give 3 at a magnitude of
        // 0.5.
        float increase = Maths.Lerp(trajectory.AltitudeIncrease, trajectory.AltitudeIncreaseAtMaxStretch, fireParams.Magnitude);
        // The curve covers the whole unshortened distance, and at least 1, so that a target on top
        // of the hero does not give it an empty range.
        _altitudeFunction = SlingshotSubControllerBase.CreateAltitudeFunction(_altitudeFunction, _assignedPlayer!.Slingshot.GetSlingshotAltitude(), 0,
            0, Math.Max(_initialTotalDistanceToTravel, 1), trajectory.AltitudeProfile, increase);
        _collisionVolumeHeight = character.GetCollisionHeight();
        PullStrapTo(character);
        // Has to come before MarkTargets, which walks along the bounces and the end point found
        // here.
        Foresee(target, character.CollisionObject.Radius, def.OnHitLevelEdge?.BounceDistanceMultiplier ?? 0);
        MarkTargets(character, def);
    }

    /// <summary>
    /// Follows the path in straight stretches until the distance is used up, no wall is in the way,
    /// or the guide is longer than it may be shown. With 1000 to go, a wall after 600 and a
    /// multiplier of 0.5, 200 are left after the bounce and the path is 800 long.
    /// </summary>
    private void Foresee(Vector2 target, float radius, float bounceMultiplier)
    {
        _bounces.Clear();
        _calculatedGuideLength = 0;
        var (from, to, left, travelled) = (_startPos, target, _initialTotalDistanceToTravel, 0f);
        var direction = (to - from).Normalized;
        var room = _assignedPlayer!.PlacementRpg?.GetCurrentRoomLayout();
        while (left > 0 && _calculatedGuideLength <= MAX_GUIDE_LENGTH)
        {
            if (room is null
                || !FindWall(from, to, radius, GridSpaceTileSize.X * room.GridSpaceWidth, GridSpaceTileSize.Y * room.GridSpaceHeight, out var hit,
                    out var normal))
            {
                _calculatedGuideLength += (to - from).Length;
                break;
            }
            float way = (hit - from).Length;
            // Mirrors the direction at the wall. As the direction has length 1, the length of the
            // result is the bounce multiplier itself.
            var reflected = (direction - normal * (2 * Vector2.Dot(direction, normal))) * bounceMultiplier;
            float multiplier = reflected.Length;
            _calculatedGuideLength += way;
            travelled += way;
            left = (left - way) * multiplier;
            _bounces.Add(new Bounce(hit, travelled, multiplier));
            direction = reflected.Normalized;
            (from, to) = (hit, hit + direction * left);
            // A stretch without length adds nothing to the guide, and with a multiplier of 1 uses
            // up nothing either, so the loop might never end.
            if (way <= 0) break;
        }
        _endPos = to;
        // A path that is too long is cut off at the maximum, so its end is not marked.
        _showGuideEndMarker = _calculatedGuideLength <= MAX_GUIDE_LENGTH;
        _guideLengthShown = Math.Min(_calculatedGuideLength, MAX_GUIDE_LENGTH);
    }

    /// <summary>
    /// Finds the wall that is hit first between the two points; false if there is none. The walls
    /// are moved inwards by the hero's radius because the path is that of its centre: in a room
    /// 1000 wide, a radius of 50 turns it at 50 and 950.
    /// </summary>
    private static bool FindWall(Vector2 from, Vector2 to, float radius, float width, float height, out Vector2 hit, out Vector2 normal)
    {
        (hit, normal) = (default, default);
        float nearest = float.MaxValue;
        ReadOnlySpan<(Vector2 Position, Vector2 Normal)> walls =
        [
            (new Vector2(radius, 0), Vector2.Right), (new Vector2(width - radius, 0), Vector2.Left),
            (new Vector2(0, height - radius), Vector2.Down), (new Vector2(0, radius), Vector2.Up),
        ];
        foreach (var wall in walls)
        {
            if (!GeomTools.RaySegmentOneWayMirrorIntersection(from, to, wall.Position, wall.Normal, out var point) || (point - from).SqrLength >= nearest)
                continue;
            (nearest, hit, normal) = ((point - from).SqrLength, point, wall.Normal);
        }
        return nearest < float.MaxValue;
    }

    private void ScrollGuide()
    {
        // Starting again after one separation is not visible, because each dot then stands where
        // the next one was: 120 plus a step of 10 gives 5.
        _guideDotDistanceOffset = (_guideDotDistanceOffset + Clock.Delta * GUIDE_DOT_SPEED) % GUIDE_DOT_SEPARATION;
        SetupGuideDots();
    }

    private void SetupGuideDots()
    {
        // A length of 300 needs 3 dots. With an offset of 60 they are at 60, 185 and 310, and the
        // last is hidden for lying beyond the end.
        int count = Maths.CeilToInt(_guideLengthShown / GUIDE_DOT_SEPARATION);
        while (_guideDots.Count < count && MakeDot() is { } dot) _guideDots.Add(dot);
        // Goes through the surplus dots too, which a longer guide has left behind and which must
        // be switched off.
        for (int i = 0; i < _guideDots.Count; i++)
        {
            float at = i * GUIDE_DOT_SEPARATION + _guideDotDistanceOffset;
            _guideDots[i].ActiveSelf = i < count && at <= _guideLengthShown;
            if (_guideDots[i].ActiveSelf) PlaceDot(_guideDots[i], at);
        }

        if (_showGuideEndMarker && (_guideEndMarker ??= MakeDot()) is { } marker)
        {
            marker.ActiveSelf = true;
            marker.Transform.LocalScale = _guideDotInitialScale * END_MARKER_SCALE;
            Place(marker, _endPos, 0);
        }
        else if (_guideEndMarker is not null) _guideEndMarker.ActiveSelf = false;
    }

    /// <summary>
    /// Finds the stretch the dot is on, and how far the hero would have flown there without losses.
    /// In the example of a bounce at 600 with multiplier 0.5 and an end at 800, a dot at 700 is
    /// halfway along the second stretch and takes its altitude at 600 + 100 / 0.5 = 800.
    /// </summary>
    private void PlaceDot(SceneObject dot, float at)
    {
        // Bounces shorten the way that is left, and the arc with it: the altitude goes by the distance before that.
        var (from, start, flown, shrunk, scale) = (_startPos, 0f, 0f, 1f, 1f);
        var (to, end) = (_endPos, _calculatedGuideLength);
        foreach (var bounce in _bounces)
        {
            if (at <= bounce.Distance)
            {
                (to, end) = (bounce.Position, bounce.Distance);
                break;
            }
            flown += (bounce.Distance - start) / shrunk;
            // A multiplier of 0 ends the flight at the wall; counting it as 1 avoids dividing by
            // zero below.
            shrunk *= bounce.Multiplier > 0 ? bounce.Multiplier : 1;
            scale *= GUIDE_DOT_SCALE_MULTIPLIER_PER_BOUNCE;
            (from, start) = (bounce.Position, bounce.Distance);
        }
        float t = Maths.Clamp01(MathTools.GetLerp(at, start, end));
        flown += (end - start) * t / shrunk;
        // Without an end marker the line fades out over its last 15%: of 2000 shown, a dot at 1850
        // has half its size.
        if (!_showGuideEndMarker) scale *= MathTools.Remap(at, _guideLengthShown * (1 - GUIDE_DOT_TRAIL_OFF_FRACTION), _guideLengthShown, 1, 0);

        dot.Transform.LocalScale = _guideDotInitialScale * Math.Max(scale, GUIDE_DOT_MIN_SCALE);
        Place(dot, Vector2.Lerp(from, to, t), _altitudeFunction?.SampleAt(flown) ?? 0);
    }

    /// <summary>
    /// Up is negative Z. An altitude of 2 and a collision height of 40 give a Z of -230; the
    /// minimum keeps low dots off the floor.
    /// </summary>
    private void Place(SceneObject dot, Vector2 position, float altitude) =>
        dot.Transform.Position = new Vector3(position.X, position.Y,
            -Math.Max(altitude * 100 + GUIDE_DOT_COLLISION_HEIGHT_FRACTION * _collisionVolumeHeight, GUIDE_DOT_MIN_HEIGHT));

    /// <summary>
    /// Without a template it returns null, which also ends the loop that makes dots.
    /// </summary>
    private SceneObject? MakeDot() => _guideDotTemplate is null ? null : _guideDotTemplate.Copy(_guideDotRoot?.Transform ?? Transform);

    /// <summary>
    /// The dots stay in the list for the next time a hero is aimed.
    /// </summary>
    private void HideGuide()
    {
        foreach (var dot in _guideDots) dot.ActiveSelf = false;
        if (_guideEndMarker is not null) _guideEndMarker.ActiveSelf = false;
    }
}
