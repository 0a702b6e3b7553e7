/*
 * Turns the switches, colors and numbers of a figure's material into the figure's look, ramp and
 * lean. Other code only writes to the material; LateUpdate notices a new version, has Read
 * translate the values, and then swings the figure each frame from the sway values Read has
 * stored.
 */
using Engine.Figures;

namespace Game.Client;

/// Shows on a figure what the values of its material say.
public sealed class FigureShading : Component
{
    // Switches
    public const string Normal = "_MODE_NORMAL", Frozen = "_MODE_FROZEN", Ghostly = "_MODE_GHOSTLY", Sways = "_SCAFFOLD_SWAY_ENABLED";

    // Values
    public const string FlashColor = "_FlashColor", OutlineColor = "_OutlineColor", FrozenFade = "_FrozenFade", DamageTint = "_DamageTint",
        SeeThrough = "_SeeThrough",
        ToonRamp = "_ToonRamp", Sway = "_Scaffold_Sway", HitSway = "_Scaffold_Sway_Hit";

    private FigureView _figure = null!;
    private Material _material = null!;
    private int _shown = -1;
    private bool _sways;
    private Vector4 _sway, _hitSway;

    protected override void OnCreated()
    {
        _figure = Get<FigureView>()!;
        // A material set beforehand is kept. The reference is held from here on, so change its
        // values rather than replace it.
        _figure.Material ??= new Material("Figure");
        _material = _figure.Material;
    }

    protected override void LateUpdate()
    {
        if (_shown != _material.Version) Read();
        if (!_sways) return;
        // X is the phase, Y the radians a second, Z the reach: (0, 2, 5) swings between -5 and 5,
        // once in about 3.14 seconds.
        float swing = _sway.Z * (float)Math.Sin(Clock.SinceSceneLoad * _sway.Y + _sway.X);
        _figure.Lean = new Vector2(swing + _hitSway.X, -_hitSway.Y);
    }

    private void Read()
    {
        _shown = _material.Version;
        float fade = _material[FrozenFade].X;
        var look = FigureLook.Plain with { Flash = _material[FlashColor], Tint = _material[DamageTint], Outline = _material[OutlineColor] };
        // Frozen wins over Ghostly when both are on, and either replaces the damage tint.
        if (_material.Switches.Contains(Frozen)) look = look with { Tint = Faded(FigureLook.Frozen.Tint, fade) };
        else if (_material.Switches.Contains(Ghostly))
            look = look with { Tint = Faded(FigureLook.Ghostly.Tint, fade), Fade = Maths.Lerp(1, FigureLook.Ghostly.Fade, fade) };
        // Multiplied, so see-through adds to a ghostly fade: 0.5 with _SeeThrough at 0.5 gives
        // 0.25.
        _figure.Look = look with { Fade = look.Fade * (1 - _material[SeeThrough].X) };
        _figure.Ramp = _material.Textures.GetValueOrDefault(ToonRamp);

        _sways = _material.Switches.Contains(Sways);
        (_sway, _hitSway) = (_material[Sway], _material[HitSway]);
        // LateUpdate stops early without sway, so the last lean would otherwise stay.
        if (!_sways) _figure.Lean = Vector2.Zero;
    }

    private static Vector4 Faded(Vector4 tint, float fade) => new(tint.X, tint.Y, tint.Z, tint.W * fade);
}
