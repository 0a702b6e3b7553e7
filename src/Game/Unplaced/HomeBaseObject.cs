/*
 * Ties a type argument to the HomeBaseObject enum type, so generic code can ask for it without an
 * instance.
 */
using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct HomeBaseObject : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.HomeBaseObject; }
