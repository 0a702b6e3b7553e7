namespace Game.Battle;

/// An empty list of this mod replaces the definition's; other mods leave it alone.
[AttributeUsage(AttributeTargets.Field)]
public sealed class EmptyCountsAttribute : Attribute;
