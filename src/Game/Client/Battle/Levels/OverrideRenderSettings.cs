using Engine.Figures;

namespace Game.Client;

/// Lights a backdrop in its own way for as long as it is shown.
public sealed class OverrideRenderSettings : Component
{
    public enum AmbientMode { Sky, SkyEquatorGround, Flat }

    [Authored] private AmbientMode _ambientMode = AmbientMode.Flat;
    [Authored] private Color _ambientSky, _ambientEquator, _ambientGround;

    private Color _previous;

    private Color Mean => _ambientMode == AmbientMode.SkyEquatorGround ? Color.Lerp(Color.Lerp(_ambientSky, _ambientGround, 0.5f), _ambientEquator, 0.5f) : _ambientSky;

    protected override void OnEnabled()
    {
        var light = Host.Part<AmbientLight>();
        (_previous, light.Color) = (light.Color, Mean);
    }

    protected override void OnDisabled() => Host.Part<AmbientLight>().Color = _previous;
}
