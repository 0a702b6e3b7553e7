namespace Game.Floor;

/// Fixed names and numbers of the client.
public static partial class Globals
{
    public const string
        BOOTSTRAP_SCENE_PATH = "Assets/Scenes/Bootstrap",
        INIT_SCENE_PATH = "Assets/Scenes/Init",
        SWW_SCENE_PATH = "Assets/Scenes/SomethingWentWrong",
        LEVEL_SCENE_PATH = "Assets/Scenes/Level",
        MAINMENU_SCENE_PATH = "Assets/Scenes/MainMenu",
        STORY_SEQUENCE_PLAYER_SCENE_PATH = "Assets/Scenes/StorySequencePlayer",
        POST_RUN_SUMMARY_SCENE_PATH = "Assets/Scenes/PostRunSummary",
        HOME_BASE_SCENE = "Assets/Scenes/HomeBase3D";

    // Of developers and battle servers
    public const string
        DEBUG_EMPTY_SCENE_PATH = "Assets/Scenes/Debug/Empty",
        PARTICLE_PLAYGROUND_SCENE_PATH = "Assets/Scenes/Debug/ParticlePlayground",
        PERFORMANCE_TEST_SCENE = "Assets/Scenes/PerformancePlayground",
        BANNER_PLAYGROUND_SCENE_PATH = "Assets/Scenes/Debug/Banners",
        GALLERY_SCENE_PATH = "Assets/Scenes/Debug/Gallery",
        DRAWING_TEST_SCENE_PATH = "Assets/Scenes/Debug/Drawing",
        PATH_TEST_SCENE_PATH = "Assets/Scenes/Debug/Paths",
        SHAPE_TEST_SCENE_PATH = "Assets/Scenes/Debug/Shapes",
        MATCH_WATCH_SCENE_PATH = "Assets/Scenes/Debug/Matches",
        DEMO_LEVELS_SCENE_PATH = "Assets/Scenes/Debug/Demonstration",
        DEBUG_LEVEL_BROWSER_SCENE_PATH = "Assets/Scenes/DebugLevelBrowser",
        DEBUG_LEVEL_VIEW_SCENE_PATH = "Assets/Scenes/DebugLevelView",
        CHARACTER_PLAYGROUND_SCENE_PATH = "Assets/Scenes/CharacterPlayground",
        MODAL_TEST_SCENE_PATH = "Assets/Scenes/ModalTest",
        AMBIENT_BASE_LIFE_SCENE_PATH = "Assets/Scenes/Debug/AmbientBaseLife",
        SERVER_INIT_SCENE_PATH = "Assets/Scenes/ServerInit",
        SERVER_LEVEL_SCENE_PATH = "Assets/Scenes/ServerLevel";

    public static readonly string[]
        SCENES_USED_BOOTSTRAP_TO_PLAY = [INIT_SCENE_PATH, MAINMENU_SCENE_PATH, LEVEL_SCENE_PATH, POST_RUN_SUMMARY_SCENE_PATH, STORY_SEQUENCE_PLAYER_SCENE_PATH,
            HOME_BASE_SCENE],
        DIRECT_SCENES_TO_PLAY = [DEBUG_LEVEL_BROWSER_SCENE_PATH, PARTICLE_PLAYGROUND_SCENE_PATH, CHARACTER_PLAYGROUND_SCENE_PATH, MODAL_TEST_SCENE_PATH];

    /// The last word of a scene's path.
    public static string NameOf(string scenePath) => scenePath[(scenePath.LastIndexOf('/') + 1)..];

    // Authored data
    public const string
        CHESTS_DESCRIPTOR = "World/chests",
        GAMEMODES_DESCRIPTOR = "World/gamemodes",
        SPELLS_DESCRIPTOR = "World/spells",
        BOOSTS_DIR = "World/Boosts",
        CLANRULES_DESCRIPTOR = "World/clanrules",
        FORMATIONS_DESCRIPTOR = "World/formations",
        ALL_CHARACTERS_ADDRESS = "All",
        ALL_CHARACTERS_ASSET_PATH = "Assets/Globals/All.characters",
        SfxPath = "Assets/Sound/Sfx";

    // Layers to draw in, and to sort by
    public const string
        TiledLayerName = "Tiled",
        TiledEffectsLayerName = "TiledEffects",
        UiLayerName = "UI",
        EffectsLayerName = "Effects",
        TiledBelowCharactersSortingLayer = "Tiled Below Characters",
        CharactersSortingLayer = "Characters",
        TiledAboveCharactersSortingLayer = "Tiled Above Characters";

    public const float
        SPELL_CAST_DURATION = 1,                    // seconds
        GO_Z = 0,
        GROUND_Z = 0,
        DEBUG_GROUND_Z = -1,
        CHARACTER_PIVOT_Y = 0.377f,
        WORLD_UNITS_PER_ALTITUDE_UNIT = 100,
        FALLBACK_EFFECT_HEIGHT = 50,                // world units
        HERO_PICKUP_HEIGHT_OFFSET = 80,
        ENEMY_CHARACTER_SIZE_MULTIPLIER = 1,
        CHARACTER_FRIENDLY_SIZE_FRACTION = 0.75f,
        STAT_MULTIPLIER_PER_LEVEL = 1.1f;

    public const int
        NOMINAL_HERO_COUNT = 5,
        NOMINAL_SPELL_COUNT = 5,
        DevLocalMultiplayerLauncherPort = 19000,
        DevLocalMultiplayerMatchPort = 19001;

    public const string DEV_LOCAL_MULTIPLAYER_URL = "http://127.0.0.1:19000/";

    /// Where the campaign is played.
    public static readonly GameModeSlotEnum CampaignGameModeSlotId = 207633551678201, ArenaGameModeSlotId = 207633551678204;
}
