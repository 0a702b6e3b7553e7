using Engine.Figures;

namespace Game.Client;

/// Lights a backdrop in its own way for as long as it is shown.
public sealed class OverrideRenderSettings : Component
{
    [Authored] private AmbientMode _ambientMode = AmbientMode.Flat;
    [Authored] private Color _ambientSky, _ambientEquator, _ambientGround;

    private AmbientColors _previous;

    protected override void OnEnabled()
    {
        var light = Host.Part<AmbientLight>();
        (_previous, light.Colors) = (light.Colors, new AmbientColors(_ambientMode, _ambientSky, _ambientEquator, _ambientGround));
    }

    protected override void OnDisabled() => Host.Part<AmbientLight>().Colors = _previous;
}
