/*
 * Supplies the type arguments for DataEnum. Each struct carries no data and serves only to make
 * its DataEnum a distinct type and to name the matching EnumType, which is read from the type
 * itself, so no instance is needed.
 */
using Proto.GameData;

namespace Game.Floor.EnumKinds;

public readonly struct Currency : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.Currency; }
public readonly struct PlayerIcon : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.PlayerIcon; }
public readonly struct PlayerIconFrame : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.PlayerIconFrame; }
public readonly struct GameModeSlot : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.GameModeSlot; }
public readonly struct Villager : IEnumKind { public static GameDataEnums.Types.EnumType Type => GameDataEnums.Types.EnumType.Villager; }
