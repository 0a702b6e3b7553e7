namespace Game.Floor;

/// Says which enumeration definition a reference class selects from.
[AttributeUsage(AttributeTargets.Class)]
public sealed class EnumAssetLinkAttribute(string underlyingAssetGuid) : Attribute
{
    public string UnderlyingAssetGuid { get; } = underlyingAssetGuid;
}

// The references to the values of each enumeration, with the record that defines it.

[EnumAssetLink("000000000000000000000000000003e9")] public sealed class CurrencyEnumRef : DataEnumRef<Game.Floor.EnumKinds.Currency>;
[EnumAssetLink("000000000000000000000000000003ed")] public sealed class GameModeSlotEnumRef : DataEnumRef<Game.Floor.EnumKinds.GameModeSlot>;
