using Proto;
using FogOfWar = Proto.Orrish.AppConfiguration.Types.Game.Types.FogOfWar;

namespace Game.Floor;

/// The switches of developers. All are off, and nothing remembers them.
public static partial class DebugGlobals
{
    public enum DevInteractionContext { PlayLevel, Projectiles }
    public enum ServerMode { Internal, SessionServer }
    public enum CollectEngineStatsMode { Off, Save, SaveAndShow }
    public enum GameDataSourceTypes { Server, Disk, DiskWithHotLoading }
    public enum NetworkLagLevel { None, Some, Severe, Antarctica, HighLatency, HighPackageDrop }
    public enum FrameRate { FPS60 = 60, FPS30 = 30, FPS20 = 20, FPS15 = 15 }

    public const string DefaultStartLevelId = "test_1";

    /// The game was started with the developers' tools: what only their builds have is there, too.
    public static bool HasTools;

    // How battles and tutorials behave
    public static bool PreserveDeadCharacters, KeepPlayingSameRoom, DisableHeroSpecialAbilities, MirrorMode, EnableTutorials, DisableInactivityTimeout,
        ForceFlagAsCheater, EnableAllAdPlacements;
    public static float SlingshotCooldownOverride = -1;      // seconds; negative: the rules' own
    public static GameDataSourceTypes GameDataSource = GameDataSourceTypes.Server;
    public static NetworkLagLevel NetworkLagSimulation = NetworkLagLevel.None;
    public static float NetworkLagOnClient;
    public static FrameRate SelectedFrameRate = FrameRate.FPS60;
    public static DevInteractionContext DevContext = DevInteractionContext.PlayLevel;
    public static DevLaunchMechanism DevLaunchMechanism = DevLaunchMechanism.Default;
    public static int StartTimeScaleIndex = 5;
    public static string StartLevelId = DefaultStartLevelId, TutorialAppConfigKeys = "";
    public static CollectEngineStatsMode CollectEngineStats = CollectEngineStatsMode.Off;
    public static bool loaded;

    public static void Load() => loaded = true;
    public static void Save() { }

    // The fog of developers' battles
    public static bool DevFoWEnabled;
    public static float FoWAspectRatioHeight = 16, FoWAspectRatioWidth = 8;
    private static FogOfWar? _devFoW;
}
