namespace Game.Battle.Definitions;

/// A field that the game fills itself; files can't set it.
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;
