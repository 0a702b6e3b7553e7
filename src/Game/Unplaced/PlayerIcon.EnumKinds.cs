/*
 * Ties the marker type PlayerIcon to its game data enum, so generic code can get it from a type
 * argument.
 */
using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct PlayerIcon : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.PlayerIcon; }
