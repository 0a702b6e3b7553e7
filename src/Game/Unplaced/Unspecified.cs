using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct Unspecified : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.Unspecified; }
