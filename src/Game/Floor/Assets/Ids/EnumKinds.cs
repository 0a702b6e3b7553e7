using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct Currency : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.Currency; }
public readonly struct GameModeSlot : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.GameModeSlot; }
