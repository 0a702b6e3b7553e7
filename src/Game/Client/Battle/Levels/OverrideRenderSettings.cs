namespace Game.Client;

/// The light that comes from everywhere in a battle.
public static class AmbientLight
{
    public enum AmbientMode { Sky, SkyEquatorGround, Flat }

    public readonly record struct Setting(AmbientMode Mode, Color Sky, Color Equator, Color Ground);

    public static Setting Current { get; set; } = new(AmbientMode.Flat, Color.White, Color.White, Color.White);
}

/// Lights a backdrop in its own way for as long as it is shown.
public sealed class OverrideRenderSettings : Component
{
    [Authored] private AmbientLight.AmbientMode _ambientMode;
    [Authored] private Color _ambientSky, _ambientEquator, _ambientGround;

    private AmbientLight.Setting _previous;

    protected override void OnEnabled()
    {
        _previous = AmbientLight.Current;
        AmbientLight.Current = new AmbientLight.Setting(_ambientMode, _ambientSky, _ambientEquator, _ambientGround);
    }

    protected override void OnDisabled() => AmbientLight.Current = _previous;
}
