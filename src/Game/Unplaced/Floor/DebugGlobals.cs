/*
 * Holds the switches and start values for developers' runs. They begin at the defaults given here
 * on each start, because Load just sets a flag and Save writes nothing. The fog settings are
 * gathered into one message when DevFow is first read, so set them before that.
 */
using FogOfWar = Proto.Orrish.AppConfiguration.Types.Game.Types.FogOfWar;

namespace Game.Floor;

public static partial class DebugGlobals
{
    public static int ShowRanges;
    public static bool LogPlayedSounds;
    public const string DefaultStartLevelId = "test_1";
    public static bool DisableInactivityTimeout, ForceFlagAsCheater, EnableAllAdPlacements;
    public static float NetworkLagOnClient;
    public static DevInteractionContext DevContext = DevInteractionContext.PlayLevel;
    /// <summary>
    /// The same index as GameTimeService.TIME_SCALE_CENTER_IDX, where TIME_SCALES holds normal
    /// speed, 1.
    /// </summary>
    public static int StartTimeScaleIndex = 5;
    public static string StartLevelId = DefaultStartLevelId, TutorialAppConfigKeys = "";
    public static CollectEngineStatsMode CollectEngineStats = CollectEngineStatsMode.Off;
    public static bool loaded;
    // The fog of developers' battles
    public static bool DevFoWEnabled;
    public static float FoWAspectRatioHeight = 16, FoWAspectRatioWidth = 8;
    /// <summary>
    /// Null until DevFow is first read.
    /// </summary>
    private static FogOfWar? _devFoW;

    /// Made once: later changes of its values don't show.
    public static FogOfWar DevFow =>
        _devFoW ??= new FogOfWar { Enabled = DevFoWEnabled, AspectRatioWidth = FoWAspectRatioWidth, AspectRatioHeight = FoWAspectRatioHeight };

    public enum DevInteractionContext { PlayLevel, Projectiles }
    public enum ServerMode { Internal, SessionServer }
    public enum CollectEngineStatsMode { Off, Save, SaveAndShow }
    public static void Load() => loaded = true;
    public static void Save() { }
}
