/*
 * Moves a fireball from a point in the camera's view to a target and turns it along its path. Play
 * needs _playArgs to be set beforehand, works out both ends and starts the clock. Update then
 * calls Fly until the flight time is over, when RunToEnd lets the effect finish.
 */
namespace Game.Client;

/// Flies in from a place on the screen to its target, and ends there.
public sealed class FlyingFireballVfx : RootVfx
{
    private const float Flight = 1;      // seconds

    [Authored] private Curve _yCurve = Curve.Linear();                        // the share of the way up, over the flight
    [Authored] private Vector2 _startPosAnchor;                               // shares of what the camera sees
    [Authored] private bool _remotePlayerMirrorX, _remotePlayerMirrorY;       // when another player sent it

    private Vector2 _startPos, _endPos;
    private float _time;
    private bool _flying;

    public override void Play(Vector3 pos)
    {
        var args = _playArgs ?? throw new InvalidOperationException($"{Name} needs its play arguments before it flies.");
        var anchor = _startPosAnchor;
        // A shot from another player can start on the opposite side: with mirroring on, an anchor
        // of 0.2 becomes 0.8.
        if (args.InitiatingClient != args.LocalClient)
        {
            if (_remotePlayerMirrorY) anchor.Y = 1 - anchor.Y;
            if (_remotePlayerMirrorX) anchor.X = 1 - anchor.X;
        }
        _startPos = new Vector2(args.CameraRect.X + anchor.X * args.CameraRect.Width, args.CameraRect.Y + anchor.Y * args.CameraRect.Height);
        (_endPos, _time, _flying) = (pos, 0, true);
        Transform.SetLocalXY(_startPos);
        base.Play(_startPos);
    }

    protected override void Update()
    {
        if (_flying) Fly();
        base.Update();
    }

    private void Fly()
    {
        _time += Clock.Delta;
        float t = Maths.Clamp01(_time / Flight);
        // X moves evenly while Y follows the curve, which bends the path. A curve that doesn't end
        // at 1 would miss the target's height.
        var next = new Vector2(_startPos.X + t * (_endPos.X - _startPos.X), _startPos.Y + (_endPos.Y - _startPos.Y) * _yCurve.Evaluate(t));
        // Must be taken before the position is changed, or the step would be zero and the
        // direction lost.
        var step = next - (Vector2)Transform.LocalPosition;
        Transform.SetLocalXY(next);
        // Adding 90 degrees means a picture drawn pointing down faces its flight: a step straight
        // down is -90 and gives no turn.
        Transform.LocalRotation = Quaternion.AngleAxis(MathF.Atan2(step.Y, step.X) * Maths.Rad2Deg + 90, Vector3.Forward);
        if (t < 1) return;
        _flying = false;
        RunToEnd();
    }

    public override void Stop(bool alsoDisable)
    {
        // Without this, Update would go on moving a stopped effect.
        _flying = false;
        base.Stop(alsoDisable);
    }
}
