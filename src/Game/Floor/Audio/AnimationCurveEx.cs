namespace Game.Floor;

/// An authored curve that its users may switch off, with a factor on what it gives.
[Authored]
public sealed class AnimationCurveEx
{
    public Curve? Curve;
    public bool Enabled = true;
    public float OutputScale = 1;

    public float Evaluate(float t) => Curve is { } curve ? curve.Evaluate(t) * OutputScale : 0;
}
