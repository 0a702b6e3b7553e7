namespace Game.Ui;

/// Draws its camera's picture with fewer pixels while frames take too long, and with all of them once there is time again.
public sealed class DynamicResolution : Component
{
    public enum Target { Disabled, FullFramerate, HalfFramerate, Framerate20 }

    private const float MaxScale = 1, MinScale = 0.5f, ScaleIncrement = 0.1f;
    private const float Spare = 0.5f;             // milliseconds of each frame
    private const float Comfort = 0.9f * 0.95f;    // of the time that a frame has
    private const float Stall = 0.25f;              // seconds: something was loaded
    private const int Samples = 4, CoolDown = -3;   // frames

    private const string AllowedKey = "coarse_when_slow";

    public static Target targetMode = Target.Framerate20;

    /// Until the player would rather wait than see less sharply.
    public static bool IsAllowed { get => Preferences.GetInt(AllowedKey, otherwise: 1) != 0; set => Preferences.Set(AllowedKey, value ? 1 : 0); }

    /// Without a graphics card, frames show a kept picture of the room, which fits the window: fewer pixels would take longer.
    public static bool IsSupported => !Host.Current.TryPart<IGraphics>(out var graphics) || graphics.SmoothsEdges;

    private Camera _camera = null!;
    private int _frameCount;
    private float _frameTimeSum, _scale = MaxScale;      // milliseconds

    protected override void OnCreated() => _camera = Get<Camera>()!;
    protected override void OnDestroyed() => _camera.Resolution = MaxScale;

    protected override void Update()
    {
        if (targetMode == Target.Disabled || !IsAllowed || !IsSupported) _camera.Resolution = _scale = MaxScale;
        else if (Clock.UnscaledDelta < Stall) Sample(TimeOf(Clock.UnscaledDelta));
    }

    /// Who keeps up with the display has waited for it: nobody knows how much of that time was work.
    private float TimeOf(float frame) => frame * Host.FramesASecond < 1.1f ? 0 : frame * 1000;

    private void Sample(float milliseconds)
    {
        if (++_frameCount < 0) return;
        _frameTimeSum += milliseconds;
        if (_frameCount < Samples) return;

        float average = _frameTimeSum / (_frameCount + 1), budget = 1000 / FramesASecond(Host.FramesASecond) - Spare, before = _scale;
        if (average > budget) _scale = MathF.Max(MinScale, _scale - ScaleIncrement);
        else if (average < budget * Comfort) _scale = MathF.Min(MaxScale, _scale + ScaleIncrement);
        (_frameCount, _frameTimeSum) = (_scale == before ? 0 : CoolDown, 0);
        _camera.Resolution = _scale;
    }

    private static float FramesASecond(float display) => targetMode switch
    {
        Target.HalfFramerate => display / 2,
        Target.Framerate20 => display / MathF.Max(1, MathF.Floor(display / 20)),
        _ => display,
    };
}
