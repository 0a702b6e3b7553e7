namespace Game.Assets;

// The references to the values of each enumeration, with the record that defines it.

[EnumAssetLink("000000000000000000000000000003e9")] public sealed class CurrencyEnumRef : DataEnumRef<EnumKinds.Currency>;
[EnumAssetLink("000000000000000000000000000003ea")] public sealed class HomeBaseObjectEnumRef : DataEnumRef<EnumKinds.HomeBaseObject>;
[EnumAssetLink("000000000000000000000000000003eb")] public sealed class PlayerIconEnumRef : DataEnumRef<EnumKinds.PlayerIcon>;
[EnumAssetLink("000000000000000000000000000003ec")] public sealed class PlayerIconFrameEnumRef : DataEnumRef<EnumKinds.PlayerIconFrame>;
[EnumAssetLink("000000000000000000000000000003ed")] public sealed class GameModeSlotEnumRef : DataEnumRef<EnumKinds.GameModeSlot>;
[EnumAssetLink("000000000000000000000000000003ee")] public sealed class HeroTraitEnumRef : DataEnumRef<EnumKinds.HeroTrait>;
[EnumAssetLink("000000000000000000000000000003ef")] public sealed class VillagerEnumRef : DataEnumRef<EnumKinds.Villager>;
public sealed class UnspecifiedEnumRef : DataEnumRef<EnumKinds.Unspecified>;
