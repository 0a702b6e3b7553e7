/*
 * Closes the generic enum reference over PlayerIconFrame, with an asset link of its own.
 */
namespace Game.Floor;

[EnumAssetLink("000000000000000000000000000003ec")] public sealed class PlayerIconFrameEnumRef : DataEnumRef<Game.Floor.EnumKinds.PlayerIconFrame>;
