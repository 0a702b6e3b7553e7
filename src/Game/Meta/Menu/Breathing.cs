namespace Game.Meta;

/// Grows and shrinks a little while it waits to be pressed.
public sealed class Breathing : Component
{
    private const float Most = 0.03f, Period = 1.2f;      // share of the size, seconds

    private float _time;

    protected override void Update()
    {
        _time = (_time + Clock.UnscaledDelta) % Period;
        float scale = 1 + Most * (0.5f - 0.5f * MathF.Cos(MathF.Tau * _time / Period));
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
