using Engine.Figures;

namespace Game.Battle;

/// How brightly a map lights the figures before it, for as long as it is shown.
public sealed class GlobalLight : Component
{
    public float Intensity = 1;

    private AmbientColors _previous;

    protected override void OnEnabled()
    {
        var (light, color) = (Host.Part<AmbientLight>(), new Color(Intensity, Intensity, Intensity));
        (_previous, light.Colors) = (light.Colors, new AmbientColors(AmbientMode.Flat, color, color, color));
    }

    protected override void OnDisabled() => Host.Part<AmbientLight>().Colors = _previous;
}
