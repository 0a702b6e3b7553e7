/*
 * Closes DataEnumRef over the HeroTrait kind and links it to an asset id by attribute.
 */
namespace Game.Floor;

[EnumAssetLink("000000000000000000000000000003ee")] public sealed class HeroTraitEnumRef : DataEnumRef<Game.Floor.EnumKinds.HeroTrait>;
