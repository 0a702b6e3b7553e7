namespace Game.Client;

/// Stretches what hangs down from it from one place to another: a flash, a chain, a beam.
public sealed class QuadVfx : ScriptedVfx
{
    [Authored] private float _scaleYMultiplier = 1;
    [Authored] private Curve _scaleYAnimationCurve = Curve.Constant(1);      // how wide, by the length

    private float _spriteHeight;
    private bool _hasBeenInitialized;

    public void SetEnds(Vector2 a, Vector2 b)
    {
        if (!_hasBeenInitialized) (_spriteHeight, _hasBeenInitialized) = (HeightOfPicture(), true);
        Play();
        float length = Vector2.Distance(a, b);
        if (length == 0) return;

        float t = length * _scaleYMultiplier / _spriteHeight;
        Transform.LocalScale = new Vector3(_scaleYAnimationCurve.Evaluate(t), t, 1);
        Transform.Position = a;
        Transform.LocalRotation = Quaternion.FromTo(Vector3.Down, b - a);
    }

    private float HeightOfPicture() => Object.GetInChildren<ParticleSystem>(inactiveToo: true) is { Sprites: [var first, ..] } ? first.Size.Y : 1;
}
