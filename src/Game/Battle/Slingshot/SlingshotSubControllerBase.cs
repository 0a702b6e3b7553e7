/*
 * Base of the actions that triggers start during a flight, together with the sums they share for
 * building segments. Create picks the controller for a def; SlingshotControllerComponent then
 * calls OnTrigger on it with the results so far and goes on with what it returns.
 * CreateTrajectorySegment joins a speed function and an altitude function, both over distance
 * travelled, into one segment. The static functions hold no state, and CalculateSpeedMultiplier
 * also serves the segments made after a collision.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.SlingshotDef;
using Node = Game.Battle.SlingshotTrajectorySegment.Node;

namespace Game.Battle;

/// Carries out one thing that a trigger of a flight starts.
public abstract class SlingshotSubControllerBase(CharacterGo character, SlingshotActV2 slingshotAct)
{
    /// <summary>
    /// ShortestProfile is the least width of the speed and altitude functions, in distance
    /// travelled.
    /// </summary>
    private const float Clearance = 0.1f, SlowestCompensation = 0.1f, ShortestProfile = 0.01f;

    protected readonly CharacterGo _character = character;
    protected readonly SlingshotActV2 _slingshotAct = slingshotAct;

    /// <summary>
    /// A new kind of def needs its own line here, or building the component throws.
    /// </summary>
    public static SlingshotSubControllerBase Create(CharacterGo character, SlingshotActV2 act, ISlingshotTriggerSpecialization def) => def switch
    {
        SlingshotChainBounceDef chain => new SlingshotChainBounceController(character, act, chain),
        SlingshotAnimationDef animation => new SlingshotAnimationController(character, act, animation),
        SlingshotVfxDef vfx => new SlingshotVfxController(character, act, vfx),
        SlingshotRangedAttackDef attack => new SlingshotRangedAttackController(character, act, attack),
        SlingshotResolvePowerDef power => new SlingshotResolvePowerController(character, act, power),
        SlingshotLoopTheLoopDef loop => new SlingshotLoopTheLoopController(character, act, loop),
        _ => throw new ArgumentOutOfRangeException(nameof(def), def, null),
    };

    public virtual void OnStartSlingshotAct() { }
    public virtual void OnEndSlingshotAct() { }

    /// <summary>
    /// The assignment is also the return value: by default a controller gives no opinion, and
    /// `valid` is false without meaning a refusal.
    /// </summary>
    public virtual bool ShouldOverrideTargetIsValidToAimAt(CharacterGo target, out bool valid) => valid = false;
    public virtual bool ShouldOverrideTargetCollisionIsAllowed(CharacterGo target, out bool valid) => valid = false;

    /// <summary>
    /// An override has to return `resultsSoFar` with its own additions, or what earlier controllers
    /// added is lost. `triggerDef` is null when the fire event calls the fire controller directly.
    /// </summary>
    public abstract SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar);

    /// Clear of whatever was hit.
    protected Node CreateTrajectoryStartNode(in SlingshotTriggerParams triggerParams)
    {
        // After a collision the start is moved off the wall by the radius and a little more: a
        // radius of 0.5 puts it 0.6 from the collision point, so that the new segment does not
        // begin inside the wall.
        var position = triggerParams.IsCollision
            ? triggerParams.CollisionPoint + MathTools.PerpCcw(triggerParams.WallDir) * (_character.CollisionObject.Radius + Clearance)
            : _character.Position;
        return new Node(position, _character.Altitude.SecondaryAltitude);
    }

    /// `stretch` tells how far the slingshot was pulled, 0 to 1.
    protected SlingshotTrajectorySegment CreateTrajectorySegment(Node start, Node end, TrajectoryDef def, float startDistance, bool expectedLastSegment,
        float stretch)
    {
        var way = end.BestPosition - start.BestPosition;
        // When start and end are the same place the segment has no length, but its functions still
        // get a width of 0.01, as a slope over no width cannot be worked out. The segment itself
        // keeps the true end distance.
        float endDistance = startDistance + way.Length, endOfProfiles = Math.Max(endDistance, startDistance + ShortestProfile);
        float increase = Maths.Lerp(def.AltitudeIncrease, def.AltitudeIncreaseAtMaxStretch, stretch);
        return SlingshotTrajectorySegment.CreateWithSpeedAltitudeFunctions(start, end, startDistance, endDistance, def, expectedLastSegment,
                CreateSpeedFunction(def, startDistance, endOfProfiles, stretch),
                CreateAltitudeFunction(null, start.BestAltitude, end.BestAltitude, startDistance, endOfProfiles, def.AltitudeProfile, increase)!,
                TrajectoryTags.None)
            .SetSpeedMultiplier(CalculateSpeedMultiplier(_character, way.Normalized, def.DirectionalSpeedCompensation));
    }

    public static SingleVariableFunctionBase CreateSpeedFunction(TrajectoryDef def, float startDistance, float endDistance, float stretch)
    {
        // A speed at max stretch of 0 or less means that the pull does not matter. From 10 to 20,
        // a stretch of 0.25 gives 12.5.
        float start = def.StartSpeedAtMaxStretch > 0 ? Maths.Lerp(def.StartSpeed, def.StartSpeedAtMaxStretch, stretch) : def.StartSpeed;
        float end = def.EndSpeedAtMaxStretch > 0 ? Maths.Lerp(def.EndSpeed, def.EndSpeedAtMaxStretch, stretch) : def.EndSpeed;
        switch (def.SpeedProfile)
        {
            case TrajectoryDef.SpeedProfileType.Linear:
                return new LinearFunction().Setup(new Vector2(startDistance, start), new Vector2(endDistance, end));
            case TrajectoryDef.SpeedProfileType.PiecewiseLinear:
                // Fractions are placed between the two ends: over distances 0 to 20 and speeds 10
                // to 30, the pair 0.5 and 0.25 becomes the point (10, 15). Entries without a
                // partner in the other array are dropped.
                var (distances, speeds) = (def.PiecewiseLinearDistanceFractions ?? [], def.PiecewiseLinearSpeedFractions ?? []);
                var points = new Vector2[Math.Min(distances.Length, speeds.Length)];
                for (int i = 0; i < points.Length; i++)
                    points[i] = new Vector2(Maths.Lerp(startDistance, endDistance, distances[i]), Maths.Lerp(start, end, speeds[i]));
                return new PiecewiseLinearFunction().Setup(points);
            default:
                throw new ArgumentOutOfRangeException(nameof(def), def.SpeedProfile, null);
        }
    }

    /// Sets up `existing` where it is of the right kind.
    public static SingleVariableFunctionBase? CreateAltitudeFunction(SingleVariableFunctionBase? existing, float startAltitude, float endAltitude,
        float startDistance, float endDistance, TrajectoryDef.AltitudeProfileType profile, float altitudeIncrease)
    {
        // An `existing` of the right kind is set up anew and returned, so its old curve is gone;
        // one of another kind is left alone and a new function is made. An unlisted profile gives
        // back `existing`, which may be null.
        Vector2 start = new(startDistance, startAltitude), end = new(endDistance, endAltitude);
        // The increase counts from the higher end. From 0 to 2 with an increase of 1 the peak is
        // 3: the end lies 1 below it but 2 above the start, so SemiSinusoid falls back to the
        // parabola. From 1 to 2 both gaps are 1, and the half wave is used.
        float peak = Math.Max(startAltitude, endAltitude) + altitudeIncrease;
        return profile switch
        {
            TrajectoryDef.AltitudeProfileType.Linear => (existing as LinearFunction ?? new()).Setup(start, end),
            // No half wave that ends there starts lower than its centre line by more than its height.
            TrajectoryDef.AltitudeProfileType.SemiSinusoid when peak > endAltitude && endAltitude - startAltitude <= peak - endAltitude =>
                (existing as SinusoidFunction ?? new()).Setup(start, end, peak, 1),
            TrajectoryDef.AltitudeProfileType.Parabola or TrajectoryDef.AltitudeProfileType.SemiSinusoid =>
                (existing as QuadraticFunction ?? new()).Setup(start, end, peak, true),
            _ => existing,
        };
    }

    /// Cells are narrower than they are high: what flies across is slowed down, so that it seems as fast as what flies up.
    public static float CalculateSpeedMultiplier(CharacterGo character, Vector2 direction, TrajectoryDef.DirectionalSpeedCompensationType compensation)
    {
        if (compensation is not (TrajectoryDef.DirectionalSpeedCompensationType.CompensateForCameraAngle
            or TrajectoryDef.DirectionalSpeedCompensationType.CompensateForCameraAngleAndLevelSize))
            return 1;

        // If the ratio were 0.75, flying straight across would give 0.75, a direction with an X of
        // 0.6 would give 0.85, and straight up would give 1.
        float ratio = GridSpaceTileSize.X / GridSpaceTileSize.Y;
        // Without a room, or with one of no height, the tile ratio alone is used, which also
        // avoids dividing by 0.
        if (compensation == TrajectoryDef.DirectionalSpeedCompensationType.CompensateForCameraAngleAndLevelSize
            && character.LevelScene.GameMode?.GetCurrentRoomLayout() is { GridSpaceHeight: > 0 } room)
            ratio *= (float)room.GridSpaceWidth / room.GridSpaceHeight;
        // The floor keeps a very narrow ratio from bringing the flight almost to a stop.
        return Math.Max(1 + Math.Min(Math.Abs(direction.X), 1) * (ratio - 1), SlowestCompensation);
    }
}
