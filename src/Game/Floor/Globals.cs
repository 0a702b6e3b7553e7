/*
 * Gathers the scene paths, the shared gameplay numbers and the ids of two game mode slots, so that
 * the code using them agrees on one value. NameOf turns a path into the name that a scene is
 * created under, as the error screen does; a path without a slash comes back whole.
 */
namespace Game.Floor;

/// Fixed names and numbers of the client.
public static partial class Globals
{
    /// <summary>
    /// Written without an ending, because NameOf keeps all that follows the last slash:
    /// "Assets/Scenes/Init" gives "Init".
    /// </summary>
    public const string
        BOOTSTRAP_SCENE_PATH = "Assets/Scenes/Bootstrap",
        INIT_SCENE_PATH = "Assets/Scenes/Init",
        SWW_SCENE_PATH = "Assets/Scenes/SomethingWentWrong",
        LEVEL_SCENE_PATH = "Assets/Scenes/Level",
        MAINMENU_SCENE_PATH = "Assets/Scenes/MainMenu",
        STORY_SEQUENCE_PLAYER_SCENE_PATH = "Assets/Scenes/StorySequencePlayer",
        POST_RUN_SUMMARY_SCENE_PATH = "Assets/Scenes/PostRunSummary";

    // Of developers and battle servers
    public const string
        PARTICLE_PLAYGROUND_SCENE_PATH = "Assets/Scenes/Debug/ParticlePlayground",
        PERFORMANCE_TEST_SCENE = "Assets/Scenes/PerformancePlayground",
        BANNER_PLAYGROUND_SCENE_PATH = "Assets/Scenes/Debug/Banners",
        GALLERY_SCENE_PATH = "Assets/Scenes/Debug/Gallery",
        DRAWING_TEST_SCENE_PATH = "Assets/Scenes/Debug/Drawing",
        PATH_TEST_SCENE_PATH = "Assets/Scenes/Debug/Paths",
        SHAPE_TEST_SCENE_PATH = "Assets/Scenes/Debug/Shapes",
        MATCH_WATCH_SCENE_PATH = "Assets/Scenes/Debug/Matches",
        DEMO_LEVELS_SCENE_PATH = "Assets/Scenes/Debug/Demonstration",
        SERVER_LEVEL_SCENE_PATH = "Assets/Scenes/ServerLevel";

    /// The last word of a scene's path.
    public static string NameOf(string scenePath) => scenePath[(scenePath.LastIndexOf('/') + 1)..];

    /// <summary>
    /// All are floats, so dividing an int by one keeps the fraction: 50 /
    /// WORLD_UNITS_PER_ALTITUDE_UNIT is 0.5, not 0.
    /// </summary>
    public const float
        SPELL_CAST_DURATION = 1,                    // seconds
        WORLD_UNITS_PER_ALTITUDE_UNIT = 100,
        STAT_MULTIPLIER_PER_LEVEL = 1.1f;           // health, damage and healing, of everybody

    /// Where the campaign is played.
    public static readonly GameModeSlotEnum CampaignGameModeSlotId = 207633551678201, ArenaGameModeSlotId = 207633551678204;
}
