/*
 * Ties a type argument to the HeroTrait enum type, read through the static Type without an
 * instance.
 */
using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct HeroTrait : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.HeroTrait; }
