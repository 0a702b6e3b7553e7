using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct Villager : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.Villager; }
