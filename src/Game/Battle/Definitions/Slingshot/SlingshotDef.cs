namespace Game.Battle;

/// How a hero flies when it is fired from the slingshot.
public sealed partial class SlingshotDef
{
    public FloatRange Distance;                     // world units, from the weakest pull to the strongest
    public TrajectoryDef? Trajectory;
    public HitBehavior? OnHitCharacter;
    public HitBehavior? OnHitScaffold;              // none: as for a character
    public HitBehavior? OnHitLevelEdge;
    public PowerDef? OnFirstHitOrEndPower;
    public EndBehavior? OnEnd;
    public SlingshotTriggerDef[]? Triggers;

    /// A segment of the flight; times in seconds, speeds in world units a second, heights in levels.
    public sealed class TrajectoryDef
    {
        public enum SpeedProfileType { Linear, PiecewiseLinear }
        public enum AltitudeProfileType { Linear, Parabola, SemiSinusoid }
        public enum DirectionalSpeedCompensationType { None, CompensateForCameraAngle, CompensateForCameraAngleAndLevelSize }

        public float StartSpeed, EndSpeed;
        public SpeedProfileType SpeedProfile;
        public float[]? PiecewiseLinearDistanceFractions, PiecewiseLinearSpeedFractions;
        public AltitudeProfileType AltitudeProfile;
        public float AltitudeIncrease, InitialTimeDelay, FinalTimeDelay;
        public bool CharacterCollisionsEnabled, LevelEdgeCollisionsEnabled;
        public DirectionalSpeedCompensationType DirectionalSpeedCompensation;
        public string? Pose;                        // none: picked up
        public bool ShowCharacter = true;
        public VfxSetupDef? Effect;
        public bool ShowElevationAngle;
        public TrajectoryTags[]? AdditionalTags;
        public float StartSpeedAtMaxStretch, EndSpeedAtMaxStretch;      // 0: as above
        public float AltitudeIncreaseAtMaxStretch;                      // 0 flattens the arc
    }

    /// What a hit does to both sides, and where the hero flies on to; times in seconds, angles in degrees.
    public sealed class HitBehavior
    {
        public enum BounceConditions { Never, Always, IfStillAlive }

        public PowerDef? Power, FirstHitPower, OnTargetStillAlivePower;
        public VfxSetupDef? Effect;
        public BounceConditions BounceWhen = BounceConditions.IfStillAlive;
        public float PauseBeforeBounceTime;
        public float BounceSpeedMultiplier = 1, BounceDistanceMultiplier = 1, BounceRandomAngleVariance, BounceImpactAnimStrength;
        public float NonBounceSpeedMultiplier = 1, NonBounceDistanceMultiplier = 1, NonBounceRandomAngleVariance, NonBounceImpactAnimStrength;
    }

    public sealed partial class EndBehavior
    {
        public enum InvalidPositionBehavior { None, WarpToValidPosition }

        public VfxSetupDef? Effect;
        public InvalidPositionBehavior IfPositionInvalid = InvalidPositionBehavior.WarpToValidPosition;
        public VfxSetupDef? WarpToValidPositionEffect;
    }
}
