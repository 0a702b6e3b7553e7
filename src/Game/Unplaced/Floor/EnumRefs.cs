/*
 * Gives DataEnumRef a plain, non-generic class for several enum kinds, so that references to
 * different kinds can't be mixed up at compile time. The attribute ties a class to an asset by id.
 */
namespace Game.Floor;

[EnumAssetLink("000000000000000000000000000003ee")] public sealed class HeroTraitEnumRef : DataEnumRef<Game.Floor.EnumKinds.HeroTrait>;

[EnumAssetLink("000000000000000000000000000003ea")] public sealed class HomeBaseObjectEnumRef : DataEnumRef<Game.Floor.EnumKinds.HomeBaseObject>;

[EnumAssetLink("000000000000000000000000000003eb")] public sealed class PlayerIconEnumRef : DataEnumRef<Game.Floor.EnumKinds.PlayerIcon>;

[EnumAssetLink("000000000000000000000000000003ec")] public sealed class PlayerIconFrameEnumRef : DataEnumRef<Game.Floor.EnumKinds.PlayerIconFrame>;

/// <summary>
/// Carries no link, as the unspecified kind has no asset to point to.
/// </summary>
public sealed class UnspecifiedEnumRef : DataEnumRef<Game.Floor.EnumKinds.Unspecified>;

[EnumAssetLink("000000000000000000000000000003ef")] public sealed class VillagerEnumRef : DataEnumRef<Game.Floor.EnumKinds.Villager>;
