namespace Game.Battle;

/// Where a search for targets looks from, and which way.
public readonly record struct TargetSortingData(Vector2 referencePos, Vector2 referenceDir);
