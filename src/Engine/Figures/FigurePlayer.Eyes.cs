namespace Engine.Figures;

using System.Numerics;

/// Figures blink now and then, and shut their eyes when they are hit, fall or sleep.
public sealed partial class FigurePlayer
{
    private const float BlinkLength = 0.16f, ShutLength = 0.14f, LeastPause = 1.6f, MostPause = 5;      // seconds
    private const float ShutHeight = 0.12f;      // of an open eye

    private readonly int _eyes;
    private float _toBlink = NextPause, _sleepLeft;

    private static float NextPause => LeastPause + (MostPause - LeastPause) * Random.Shared.NextSingle();

    /// Between the eyes, or the head of a figure without.
    internal Engine.Vector3 Eyes => _eyes < 0 ? Point("head") : _joints[_eyes].Translation;

    /// Its eyes stay shut for so long while it stands.
    public void Sleep(float seconds) => _sleepLeft = seconds;

    private void Blink(float seconds)
    {
        _sleepLeft -= seconds;
        if ((_toBlink -= seconds) < -BlinkLength) _toBlink = NextPause;
    }

    private void PlaceEyes()
    {
        if (_eyes < 0) return;
        bool isShut = _impactTime < ShutLength || _sleepLeft > 0 && State.EndsWith("Stand") || _motion?.Info is { Name: "Death" } death && Time > death.Seconds * 0.4f;
        float open = isShut ? ShutHeight : _toBlink < 0 ? 1 - (1 - ShutHeight) * MathF.Sin(MathF.PI * Math.Clamp(-_toBlink / BlinkLength, 0, 1)) : 1;
        if (open < 1) _joints[_eyes] = Matrix4x4.CreateScale(1, open, 1) * _joints[_eyes];
    }
}
