/*
 * Turns the lists of a configuration's world into asset sets while the constructor runs, so
 * lookups can be answered as soon as the service exists. Each registration fills one set and adds
 * its records to the GUID and id tables kept in AssetService. Tools are built between the
 * registrations from sets already filled, and a settings list yields a handle built from its first
 * record. Some sets are also exposed as properties; records of the other lists are reached through
 * the lookups of the base class.
 */
using Proto.Config.Protoworld;
using Proto.GameData.Boosts;
using Proto.GameData.Features;
using Proto.GameData.GameMode;
using Proto.GameData.HeroTraits;
using Proto.GameData.HomeBase;
using Proto.GameData.Perks;
using Proto.GameData.PlayerSettings;
using Proto.GameData.Quests;
using Proto.GameData.Requirement;
using Proto.GameData.Timer;

namespace Game.Floor;

/// The static game data that came with the login, found by id, GUID or the value of a data-defined enumeration.
/// It takes the lists of the configuration itself, and empties them when it is destroyed.
public sealed partial class GameDataService : AssetService
{
    // Values
    private readonly Dictionary<Value, IAssetWrapper> _wrappersByValue = [];

    /// <summary>
    /// Initializers like this one run before the base constructor, so the empty sets already exist
    /// when the constructor body fills them.
    /// </summary>
    public GameDataEnumAssetSet Enums { get; } = new();
    public RoomAssetSet RoomAssets { get; } = new();
    public DungeonAssetSet DungeonAssets { get; } = new();
    public BoostAssetSet BoostAssets { get; } = new();
    public BoostDrawProbabilitiesAssetSet BoostDrawProbabilitiesAssets { get; } = new();
    public BoostSelectionAssetSet BoostSelectionAssets { get; } = new();
    public GenericAssetSet<BoostChain> BoostChainAssets { get; } = new();
    /// <summary>
    /// Assigned in the constructor instead of here, because the tool takes the boost sets as
    /// arguments.
    /// </summary>
    public BoostTools BoostTools { get; }
    public RoomLootAssetSet RoomLootAssets { get; } = new();
    public PlayerSpellAssetSet PlayerSpellAssets { get; } = new();
    public BattleInteractionTools BattleInteractionTools { get; }
    public CampaignChestsAssetSet CampaignChestsAssets { get; } = new();
    public GameoverContinueAssetSet GameoverContinueAssets { get; } = new();
    public GenericAssetSet<BattleRules> BattleRulesAssets { get; } = new();
    public GameModeAssetSet GameModeAssets { get; } = new();
    public GameModeTools GameModeTools { get; }
    public QuestAssetSet QuestAssetSet { get; } = new();
    public QuestGroupAssetSet QuestGroupAssetSet { get; } = new();
    /// <summary>
    /// Null when the configuration lists no quest config. The other nullable settings follow the
    /// same rule, so callers have to handle a missing one.
    /// </summary>
    public SettingsAsset<QuestConfigWrapper, QuestConfig>? QuestConfig { get; }
    public GenericSettingsAsset<HomeBaseSettings>? HomeBaseSettings { get; }
    public GenericSettingsAsset<RequirementsConfig>? RequirementsConfig { get; }
    public GenericSettingsAsset<PlayerProfileSettings>? PlayerProfileSettings { get; }
    public GenericSettingsAsset<TimersSettings>? TimersSettings { get; }
    public GenericSettingsAsset<FeaturesConfig>? FeaturesConfig { get; }
    public GenericAssetSet<HeroTrait> HeroTraitAssets { get; } = new();
    public GenericAssetSet<Perk> PerkAssets { get; } = new();

    /// <summary>
    /// The configuration's World must be set, as its lists are read at once. A second service built
    /// from the same configuration after this one is destroyed would find empty lists and get null
    /// settings.
    /// </summary>
    public GameDataService(GameConfiguration gameConfiguration, bool useLocalFiles, StdChannel? logger) : base(useLocalFiles, logger)
    {
        // A tool sees the sets registered before it, and a later record wins an id that two share: the order matters.
        var world = gameConfiguration.World;
        // The property and the shared tables receive the same wrapper objects, not separate ones
        // for each way of looking up.
        RegisterAssetSet(Enums, world.Enums, GetAssetPath("enums"));
        RegisterAssetSet(RoomAssets, world.Rooms, GetAssetPath("rooms"));
        RegisterAssetSet(DungeonAssets, world.Dungeons, GetAssetPath("dungeons"));
        // The set made for this list is not kept in a property. Its records are found through
        // GetAssetRaw or GetAssetRawByGuid, and the base class holds the set so that it can
        // destroy it.
        RegisterAssetSet(world.DungeonAreas, GetAssetPath("dungeon_areas"));
        RegisterAssetSet(BoostAssets, world.Boosts, GetAssetPath("boosts"));
        RegisterAssetSet(BoostDrawProbabilitiesAssets, world.BoostProbabilities, GetAssetPath("boost_probabilities"));
        RegisterAssetSet(BoostSelectionAssets, world.BoostSelections, GetAssetPath("boost_selections"));
        RegisterAssetSet(BoostChainAssets, world.BoostChains, GetAssetPath("boost_chains"));
        // The four boost sets are filled by now, which matters because OnCacheAssetTools runs
        // inside this call. The assignment is evaluated first, so BoostTools is already set by
        // then.
        RegisterAssetTools(BoostTools = new BoostTools(BoostAssets, BoostDrawProbabilitiesAssets, BoostSelectionAssets, BoostChainAssets));
        RegisterAssetSet(RoomLootAssets, world.RoomLoot, GetAssetPath("room_loot"));
        RegisterAssetSet(PlayerSpellAssets, world.PlayerSpells, GetAssetPath("player_spells"));
        RegisterAssetTools(BattleInteractionTools = new BattleInteractionTools(PlayerSpellAssets));
        RegisterAssetSet(CampaignChestsAssets, world.CampaignChests, GetAssetPath("campaign_chests"));
        RegisterAssetSet(GameoverContinueAssets, world.GameoverContinues, GetAssetPath("gameover_continues"));
        RegisterAssetSet(BattleRulesAssets, world.BattleRules, GetAssetPath("battle_rules"));
        RegisterAssetSet(world.Maps, GetAssetPath("maps"));
        RegisterAssetSet(GameModeAssets, world.GameModes, GetAssetPath("game_modes"));
        // GameModeTools looks battle rules up at each call instead of caching them, so it depends
        // on the set staying filled and finds nothing once the set is destroyed.
        RegisterAssetTools(GameModeTools = new GameModeTools(BattleRulesAssets, GameModeAssets));
        RegisterAssetSet(world.Wheels, GetAssetPath("wheels"));
        RegisterAssetSet(world.Totalizers, GetAssetPath("totalizers"));
        RegisterAssetSet(world.DailySpins, GetAssetPath("daily_spins"));
        RegisterAssetSet(QuestAssetSet, world.Quests, GetAssetPath("quests"));
        RegisterAssetSet(QuestGroupAssetSet, world.QuestGroups, GetAssetPath("quest_groups"));
        // Passes its own set because these records need QuestConfigWrapper, which indexes them by
        // quest type. The overload without a set would wrap them in GenericAssetWrapper.
        QuestConfig = RegisterSettingsAssetSet(new QuestConfigAssetSet(), world.QuestConfig, GetAssetPath("quest_config"));
        RegisterAssetSet(world.QuestLines, GetAssetPath("quest_lines"));
        RegisterAssetSet(world.HomeBaseObjects, GetAssetPath("home_base/objects"));
        RegisterAssetSet(world.Recipes, GetAssetPath("home_base/recipes"));
        RegisterAssetSet(world.NavigationAreas, GetAssetPath("home_base/ambient_life/navigation"));
        RegisterAssetSet(world.Villagers, GetAssetPath("home_base/ambient_life/villagers"));
        // An empty list logs an error and leaves the property null, but the constructor goes on
        // with the next list.
        HomeBaseSettings = RegisterSettingsAssetSet(world.HomeBaseSettings, GetAssetPath("home_base/settings"));
        RegisterAssetSet(world.Requirements, GetAssetPath("requirements"));
        RequirementsConfig = RegisterSettingsAssetSet(world.RequirementsConfig, GetAssetPath("requirements_config"));
        RegisterAssetSet(world.Currencies, GetAssetPath("currencies"));
        PlayerProfileSettings = RegisterSettingsAssetSet(world.PlayerProfileSettings, GetAssetPath("player_settings/player_profile_settings"));
        RegisterAssetSet(world.PlayerIcons, GetAssetPath("player_icons"));
        RegisterAssetSet(world.PlayerIconFrames, GetAssetPath("player_icon_frames"));
        TimersSettings = RegisterSettingsAssetSet(world.TimersSettings, GetAssetPath("timer/settings"));
        FeaturesConfig = RegisterSettingsAssetSet(world.FeaturesConfig, GetAssetPath("features/features_config"));
        RegisterAssetSet(world.FeatureDefinitions, GetAssetPath("features/feature_definitions"));
        RegisterAssetSet(HeroTraitAssets, world.HeroTraits, GetAssetPath("hero_traits"));
        RegisterAssetSet(PerkAssets, world.Perks, GetAssetPath("perks"));
        // Stands last, when the shared tables already hold the records of the lists above.
        LinkValues(world.Enums);
    }

    /// <summary>
    /// Gives a path only when UseLocalFiles is set, otherwise null. The base constructor sets that
    /// flag, so the calls in the constructor can already rely on it.
    /// </summary>
    public string? GetAssetPath(string relPath) => UseLocalFiles ? GameDataHelpers.GetAssetPath(relPath) : null;
}
