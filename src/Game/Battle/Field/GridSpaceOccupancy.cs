namespace Game.Battle;

/// The cells that a character takes, and where it stands in them: 0 to 1 along each axis.
public readonly partial record struct GridSpaceOccupancy(RectInt Rectangle, Vector2 RelativePosition);
