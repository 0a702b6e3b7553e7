using Game.Floor;
using FogOfWar = Proto.Orrish.AppConfiguration.Types.Game.Types.FogOfWar;

namespace Game.Battle;

/// Fog covers what a narrow screen shows beyond the others.
public static class FogOfWarExtension
{
    public static float CalcDesiredAspectRatio(this FogOfWar fogOfWar) => fogOfWar.AspectRatioWidth / fogOfWar.AspectRatioHeight;

    /// Whether the screen is narrower than wanted. The settings' own switch is the caller's to ask.
    public static bool ShouldEnable(this FogOfWar fogOfWar) => Shell.SafeArea.Width / Shell.SafeArea.Height < fogOfWar.CalcDesiredAspectRatio();

    public static float CalcScreenHeightFractionCoveredByFow(this FogOfWar fogOfWar)
    {
        float screenHeight = Host.Current.Screen.Size.Y;
        var safeArea = Shell.SafeArea;
        return (screenHeight - safeArea.Y - safeArea.Width / fogOfWar.CalcDesiredAspectRatio()) / screenHeight;
    }

    public static void Serialize(this FogOfWar fogOfWar, TypedBinaryWriter w)
    {
        w.WriteBool(fogOfWar.Enabled);
        w.WriteFloat(fogOfWar.AspectRatioWidth);
        w.WriteFloat(fogOfWar.AspectRatioHeight);
    }

    public static FogOfWar Deserialize(TypedBinaryReader r) =>
        new() { Enabled = r.ReadBool(), AspectRatioWidth = r.ReadFloat(), AspectRatioHeight = r.ReadFloat() };
}
