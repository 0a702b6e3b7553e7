/*
 * Picks a random start angle and turning speed each time it is played, then sets the object's
 * rotation afresh every frame from the running time. Playing switches the object on and stopping
 * switches it off, so it shows only in between.
 */
namespace Game.Client;

/// Turns its object round while the effect plays.
public sealed class HackyTransformAnimationVfx : ScriptedVfx
{
    public enum Axis { X, Y, Z }

    [Authored] private FloatRange _randomRotateSpeed;          // degrees a second
    [Authored] private FloatRange _randomStartRotation;        // degrees
    [Authored] private Axis _rotationAxis;

    private float _runningTime, _startRotation, _rotateSpeed;

    protected override void OnPlay(bool wasAlreadyRunning)
    {
        Object.ActiveSelf = true;
        (_startRotation, _rotateSpeed) = (_randomStartRotation.Random(), _randomRotateSpeed.Random());
        Turn(_startRotation);
    }

    protected override void OnStop(bool wasRunning) => Object.ActiveSelf = false;

    protected override void Update()
    {
        base.Update();
        if (!IsRunning()) return;
        _runningTime += Clock.Delta;
        // The angle is worked out from the start, not added to the last one: a start of 30 and a
        // speed of 90 give 210 degrees at 2 seconds.
        if (_rotateSpeed != 0) Turn(_startRotation + _rotateSpeed * _runningTime);
    }

    private void Turn(float angle) => Transform.LocalRotation = Quaternion.AngleAxis(angle, _rotationAxis switch
    {
        Axis.X => Vector3.Right,
        Axis.Y => Vector3.Up,
        Axis.Z => Vector3.Forward,
        _ => throw new ArgumentOutOfRangeException("axis", _rotationAxis, null),
    });
}
