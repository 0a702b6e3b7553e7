/*
 * Keeps a single shock level that AddShock raises and Update lowers, and turns it into a shift and
 * a rotation. CalculateCameraShake only reads the level and the noise clock, so without Update the
 * picture would stay displaced and the shock would never fade.
 */
using Game.Floor;

namespace Game.Client;

/// Shakes the camera. Small shocks add up, and die away within a second.
public sealed class Shock
{
    public enum Magnitude { None, HardlyNoticeable, Slight, Moderate, Violent, Extreme }

    private readonly LevelCameraTweaks _cameraTweaks = GlobalAssets.Instance.LevelCameraTweaks;
    private float _currentCameraShock;      // 0 to 1
    private float _timer;                   // seconds, the clock of the noise

    public void AddShock(Magnitude amount) => AddShock(amount switch
    {
        Magnitude.None => 0,
        Magnitude.HardlyNoticeable => 0.28f,
        Magnitude.Slight => 0.43f,
        Magnitude.Moderate => 0.55f,
        Magnitude.Violent => 0.75f,
        Magnitude.Extreme => 0.9f,
        _ => throw new ArgumentOutOfRangeException(nameof(amount), amount, null),
    });

    /// <summary>
    /// Capped, so two moderate shocks give 1 and not 1.1.
    /// </summary>
    public void AddShock(float shock) => _currentCameraShock = MathF.Min(_currentCameraShock + shock, 1);
    public void Clear() => _currentCameraShock = 0;

    /// Every frame.
    public void Update()
    {
        float delta = _cameraTweaks.useUnscaledTime ? Clock.UnscaledDelta : Clock.Delta;
        _timer += delta;
        // At the default decay of 1.5 a full shock is gone after about 0.67 seconds.
        _currentCameraShock = MathF.Max(0, _currentCameraShock - delta * _cameraTweaks.shakeTimeDecayMultiplier);
    }

    /// World units, and degrees.
    public void CalculateCameraShake(out float x, out float y, out float rotation)
    {
        x = y = rotation = 0;
        if (_currentCameraShock <= 0 || DebugGlobals.RecordingModeHideScreenShake) return;
        // Each axis walks its own line through the noise at its own speed, so they don't sway in
        // step.
        x = Sway(_timer * 11.7989f, 28.4f, _cameraTweaks.shakeMaxXDisplacement);
        y = Sway(10, _timer * 10.137f, _cameraTweaks.shakeMaxYDisplacement);
        rotation = Sway(_timer * 14.6724f, 0, _cameraTweaks.shakeMaxRotation);
    }

    /// <summary>
    /// Noise from 0 to 1 becomes -1 to 1, so the camera sways to both sides.
    /// </summary>
    private float Sway(float x, float y, float most) => CalculateVibration() * (Noise.Perlin(x, y) * 2 - 1) * most * _cameraTweaks.shakeMultiplier;

    /// <summary>
    /// Squared, so weak shocks stay faint: 0.28 gives about 0.08, but 0.9 gives 0.81.
    /// </summary>
    public float CalculateVibration() => _currentCameraShock * _currentCameraShock;
}
