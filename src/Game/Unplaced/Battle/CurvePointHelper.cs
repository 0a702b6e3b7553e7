namespace Game.Battle;

/// Marks a point of a path in authored scenes.
public sealed class CurvePointHelper : Component;
