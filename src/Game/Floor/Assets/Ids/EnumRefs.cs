namespace Game.Floor;

// The references to the values of each enumeration, with the record that defines it.

[EnumAssetLink("000000000000000000000000000003e9")] public sealed class CurrencyEnumRef : DataEnumRef<Game.Floor.EnumKinds.Currency>;
[EnumAssetLink("000000000000000000000000000003ea")] public sealed class HomeBaseObjectEnumRef : DataEnumRef<Game.Floor.EnumKinds.HomeBaseObject>;
[EnumAssetLink("000000000000000000000000000003eb")] public sealed class PlayerIconEnumRef : DataEnumRef<Game.Floor.EnumKinds.PlayerIcon>;
[EnumAssetLink("000000000000000000000000000003ec")] public sealed class PlayerIconFrameEnumRef : DataEnumRef<Game.Floor.EnumKinds.PlayerIconFrame>;
[EnumAssetLink("000000000000000000000000000003ed")] public sealed class GameModeSlotEnumRef : DataEnumRef<Game.Floor.EnumKinds.GameModeSlot>;
[EnumAssetLink("000000000000000000000000000003ee")] public sealed class HeroTraitEnumRef : DataEnumRef<Game.Floor.EnumKinds.HeroTrait>;
[EnumAssetLink("000000000000000000000000000003ef")] public sealed class VillagerEnumRef : DataEnumRef<Game.Floor.EnumKinds.Villager>;
public sealed class UnspecifiedEnumRef : DataEnumRef<Game.Floor.EnumKinds.Unspecified>;
