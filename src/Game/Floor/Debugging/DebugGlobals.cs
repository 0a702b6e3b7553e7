using Proto;

namespace Game.Floor;

/// The switches of developers. All are off, and nothing remembers them.
public static partial class DebugGlobals
{
    public enum GameDataSourceTypes { Server, Disk, DiskWithHotLoading }
    public enum NetworkLagLevel { None, Some, Severe, Antarctica, HighLatency, HighPackageDrop }
    public enum FrameRate { FPS60 = 60, FPS30 = 30, FPS20 = 20, FPS15 = 15 }

    /// The game was started with the developers' tools: what only their builds have is there, too.
    public static bool HasTools;

    // How battles and tutorials behave
    public static bool PreserveDeadCharacters, KeepPlayingSameRoom, DisableHeroSpecialAbilities, MirrorMode, EnableTutorials;
    public static float SlingshotCooldownOverride = -1;      // seconds; negative: the rules' own
    public static GameDataSourceTypes GameDataSource = GameDataSourceTypes.Server;
    public static NetworkLagLevel NetworkLagSimulation = NetworkLagLevel.None;
    public static FrameRate SelectedFrameRate = FrameRate.FPS60;
    public static DevLaunchMechanism DevLaunchMechanism = DevLaunchMechanism.Default;
}
