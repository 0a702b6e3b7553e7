/*
 * Closes DataEnumRef over the HomeBaseObject kind and links it to an asset id by attribute.
 */
namespace Game.Floor;

[EnumAssetLink("000000000000000000000000000003ea")] public sealed class HomeBaseObjectEnumRef : DataEnumRef<Game.Floor.EnumKinds.HomeBaseObject>;
