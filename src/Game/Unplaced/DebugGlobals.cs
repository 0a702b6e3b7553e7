using FogOfWar = Proto.Orrish.AppConfiguration.Types.Game.Types.FogOfWar;

namespace Game.Floor;

public static partial class DebugGlobals
{
    /// Made once: later changes of its values don't show.
    public static FogOfWar DevFow =>
        _devFoW ??= new FogOfWar { Enabled = DevFoWEnabled, AspectRatioWidth = FoWAspectRatioWidth, AspectRatioHeight = FoWAspectRatioHeight };
}
