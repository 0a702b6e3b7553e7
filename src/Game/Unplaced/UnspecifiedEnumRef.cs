namespace Game.Floor;

public sealed class UnspecifiedEnumRef : DataEnumRef<Game.Floor.EnumKinds.Unspecified>;
