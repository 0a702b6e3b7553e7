/*
 * Turns values of EnumType into types. A generic class such as DataEnumRef can read the static
 * Type of its type argument without needing an instance.
 */
using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct Unspecified : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.Unspecified; }
public readonly struct HomeBaseObject : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.HomeBaseObject; }
public readonly struct HeroTrait : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.HeroTrait; }
