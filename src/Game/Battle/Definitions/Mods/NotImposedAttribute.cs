namespace Game.Battle.Definitions;

/// A value that others read from the mod; it doesn't change the definition.
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotImposedAttribute : Attribute;
