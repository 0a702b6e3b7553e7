/*
 * Gives names to closed forms of the generic asset sets and wrappers, so that other code can ask
 * for one kind of record by its type. A set ties a wrapper to the message it wraps, and the
 * behaviour of both comes from their base classes. A new kind takes a wrapper and a set over the
 * same message.
 */
using Proto.GameData;
using Proto.GameData.BattleInteractions;
using Proto.GameData.Boosts;
using Proto.GameData.Config;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.GameData.Quests;

namespace Game.Floor;

// The sets and wrappers that add nothing but their type.

public sealed class GameDataEnumAssetSet : EnumAssetSet<GameDataEnums.Types.EnumType>;

/// <summary>
/// The second argument must be the message that the wrapper in the first one holds, here Room.
/// </summary>
public sealed class RoomAssetSet : AssetSet<RoomWrapper, Room>;
/// <summary>
/// DungeonWrapper is declared apart, because it adds a typed id.
/// </summary>
public sealed class DungeonAssetSet : AssetSet<DungeonWrapper, Dungeon>;
public sealed class RoomLootAssetSet : AssetSet<RoomLootWrapper, RoomLoot>;
public sealed class CampaignChestsAssetSet : AssetSet<CampaignChestsWrapper, CampaignChests>;
public sealed class GameoverContinueAssetSet : AssetSet<GameoverContinueWrapper, GameoverContinue>;
/// <summary>
/// This and the next two go into the constructor of BoostTools; the chains reach it as a
/// GenericAssetSet.
/// </summary>
public sealed class BoostAssetSet : AssetSet<BoostWrapper, Boost>;
public sealed class BoostDrawProbabilitiesAssetSet : AssetSet<BoostDrawProbabilitiesWrapper, BoostDrawProbabilities>;
public sealed class BoostSelectionAssetSet : AssetSet<BoostSelectionWrapper, BoostSelection>;
public sealed class PlayerSpellAssetSet : AssetSet<PlayerSpellWrapper, PlayerSpell>;
public sealed class GameModeAssetSet : AssetSet<GameModeAssetWrapper, GameMode>;
public sealed class QuestAssetSet : AssetSet<QuestAssetWrapper, QuestDefinition>;
public sealed class QuestGroupAssetSet : AssetSet<QuestGroupWrapper, QuestGroup>;
public sealed class QuestConfigAssetSet : AssetSet<QuestConfigWrapper, QuestConfig>;

public sealed class RoomWrapper : AssetWrapper<Room>;
public sealed class RoomLootWrapper : AssetWrapper<RoomLoot>;
public sealed class CampaignChestsWrapper : AssetWrapper<CampaignChests>;
public sealed class GameoverContinueWrapper : AssetWrapper<GameoverContinue>;
public sealed class BoostWrapper : AssetWrapper<Boost>;
public sealed class BoostDrawProbabilitiesWrapper : AssetWrapper<BoostDrawProbabilities>;
public sealed class BoostSelectionWrapper : AssetWrapper<BoostSelection>;
public sealed class PlayerSpellWrapper : AssetWrapper<PlayerSpell>;
/// <summary>
/// Wraps the bare record of a mode. An ActiveGameModeWrapper has a slot id besides and gives the
/// record as its Asset.
/// </summary>
public sealed class GameModeAssetWrapper : AssetWrapper<GameMode>;
public sealed class QuestAssetWrapper : AssetWrapper<QuestDefinition>;
