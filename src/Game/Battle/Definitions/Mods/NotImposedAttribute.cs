namespace Game.Battle;

/// Others read this value from the mod; it doesn't replace that of the definition.
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotImposedAttribute : Attribute;
