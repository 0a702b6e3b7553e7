/*
 * Ties the marker type PlayerIconFrame to its game data enum for use as a type argument.
 */
using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct PlayerIconFrame : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.PlayerIconFrame; }
