namespace Game.Battle;

/// What a segment of a slingshot flight is.
[Flags]
public enum TrajectoryTags { None = 0, Bounce = 1, NonBounceImpact = 2, DefinedBySpeedAndAltitude = 4, LoopTheLoop = 8, Everything = -1 }
