/*
 * Gives references to player icon values a non-generic type of their own, linked to an enum asset
 * by id.
 */
namespace Game.Floor;

[EnumAssetLink("000000000000000000000000000003eb")] public sealed class PlayerIconEnumRef : DataEnumRef<Game.Floor.EnumKinds.PlayerIcon>;
