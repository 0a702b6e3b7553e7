/*
 * Carries one event of a slingshot flight to whatever reacts to it, as a value that can't be
 * changed from outside. Each event type has a factory that fills in the properties belonging to it
 * and leaves the rest at their defaults. Readers should therefore look at Type, or at IsCollision,
 * before they use a property, because a zero or null may just mean that it doesn't apply.
 */
using static Game.Battle.SlingshotDef;

namespace Game.Battle;

/// One event of a flight.
public readonly record struct SlingshotTriggerParams
{
    /// <summary>
    /// FireSlingshot is the zero value, so a default instance passes for a shot with default
    /// FireParams. Putting another type first would change that.
    /// </summary>
    public enum TriggerType { FireSlingshot, CharacterCollision, LevelEdgeCollision, End, DistanceTravelled }

    public TriggerType Type { get; private init; }
    public SlingshotFireParams FireParams { get; private init; }
    public SlingshotTrajectorySegment? CurrentTrajectory { get; private init; }
    public float DistanceTravelled { get; private init; }
    /// <summary>
    /// Set for DistanceTravelled events, like both fractions. Together with the present distance it
    /// shows which marks a step has passed: going from 4.8 to 5.3 passes 5.
    /// </summary>
    public float PrevDistanceTravelled { get; private init; }
    public float DistanceFractionTravelled { get; private init; }
    public float PrevDistanceFractionTravelled { get; private init; }
    public int TotalCharactersHit { get; private init; }
    public int NumTrajectoriesCompleted { get; private init; }
    public HitBehavior? Behavior { get; private init; }
    public CharacterGo? CharacterHit { get; private init; }
    public Vector2 Velocity { get; private init; }
    public Vector2 CollisionPoint { get; private init; }

    /// Along the wall; a quarter turn counter-clockwise leads away from it.
    public Vector2 WallDir { get; private init; }
    public bool AllowBounces { get; private init; }
    public bool AllowNonBounceImpacts { get; private init; }

    /// <summary>
    /// When true, Behavior, Velocity, CollisionPoint and WallDir have been filled in. CharacterHit
    /// still depends on which of the two collisions it was.
    /// </summary>
    public bool IsCollision => Type is TriggerType.CharacterCollision or TriggerType.LevelEdgeCollision;

    /// <summary>
    /// There is no segment yet, so CurrentTrajectory is null, and the distances and counts are 0.
    /// </summary>
    public static SlingshotTriggerParams CreateOnFireSlingshot(SlingshotFireParams fireParams) =>
        new() { Type = TriggerType.FireSlingshot, FireParams = fireParams };

    /// <summary>
    /// The caller decides whether this hit may bounce the hero, stop him in another way, or both.
    /// The hit count is stored as passed; nothing is added for this character.
    /// </summary>
    public static SlingshotTriggerParams CreateOnCharacterCollision(SlingshotTrajectorySegment? segment, float distance, int hits, int completed,
        HitBehavior behavior, CharacterGo character, Vector2 velocity, Vector2 point, Vector2 wallDir, bool allowBounces, bool allowNonBounceImpacts) => new()
    {
        Type = TriggerType.CharacterCollision, CurrentTrajectory = segment, DistanceTravelled = distance, TotalCharactersHit = hits,
        NumTrajectoriesCompleted = completed,
        Behavior = behavior, CharacterHit = character, Velocity = velocity, CollisionPoint = point, WallDir = wallDir,
        AllowBounces = allowBounces, AllowNonBounceImpacts = allowNonBounceImpacts,
    };

    /// <summary>
    /// A level edge permits bounces without asking the caller. AllowNonBounceImpacts stays false
    /// and CharacterHit null.
    /// </summary>
    public static SlingshotTriggerParams CreateOnLevelEdgeCollision(SlingshotTrajectorySegment? segment, float distance, int hits, int completed,
        HitBehavior behavior, Vector2 velocity, Vector2 point, Vector2 wallDir) => new()
    {
        Type = TriggerType.LevelEdgeCollision, CurrentTrajectory = segment, DistanceTravelled = distance, TotalCharactersHit = hits,
        NumTrajectoriesCompleted = completed,
        Behavior = behavior, Velocity = velocity, CollisionPoint = point, WallDir = wallDir, AllowBounces = true,
    };

    /// <summary>
    /// Distance and counts are the totals at the end. Velocity stays zero here, so it can't be used
    /// to carry the movement on.
    /// </summary>
    public static SlingshotTriggerParams CreateOnEnd(SlingshotTrajectorySegment? segment, float distance, int hits, int completed) => new()
    {
        Type = TriggerType.End, CurrentTrajectory = segment, DistanceTravelled = distance, TotalCharactersHit = hits, NumTrajectoriesCompleted = completed,
    };

    /// <summary>
    /// The fractions come from the caller and aren't worked out or checked against the distances
    /// here.
    /// </summary>
    public static SlingshotTriggerParams CreateOnDistanceTravelled(SlingshotTrajectorySegment? segment, float distance, float prevDistance, float fraction,
        float prevFraction, int hits, int completed) => new()
    {
        Type = TriggerType.DistanceTravelled, CurrentTrajectory = segment, DistanceTravelled = distance, PrevDistanceTravelled = prevDistance,
        DistanceFractionTravelled = fraction, PrevDistanceFractionTravelled = prevFraction, TotalCharactersHit = hits, NumTrajectoriesCompleted = completed,
    };
}
