namespace Game.Battle;

/// How hard a character is to push; the lower, the heavier.
public enum CollisionCategory { Immovable, Rooted, Heavy, Normal, Light }
