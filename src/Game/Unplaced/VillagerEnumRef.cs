namespace Game.Floor;

[EnumAssetLink("000000000000000000000000000003ef")] public sealed class VillagerEnumRef : DataEnumRef<Game.Floor.EnumKinds.Villager>;
