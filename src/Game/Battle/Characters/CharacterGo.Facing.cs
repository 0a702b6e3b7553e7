/*
 * Turns a character step by step towards its target angles. Callers set a target, or an angle that
 * holds at once, and TickFacing moves the server's or the client's angle, whichever side this is,
 * along with the elevation.
 */
namespace Game.Battle;

/// Where a character looks. It closes a share of the way left in each step.
public abstract partial class CharacterGo
{
    public void SetAngle(float angleDeg)
    {
        if (IsServer) _serverAngle = angleDeg;
        else _clientAngle = angleDeg;
        // The target is set too, or the next tick would turn the character back.
        _targetAngle = angleDeg;
    }

    public void SetTargetAngle(float angleDeg) => _targetAngle = angleDeg;

    public void SetElevationAngle(float angleDeg, bool immediate)
    {
        _targetElevationAngle = angleDeg;
        if (immediate) _elevationAngle = angleDeg;
    }

    public void EnableFacingAngleInterpolation(bool enable) => _enableFacingAngleInterpolation = enable;

    private void TickFacing()
    {
        if (IsServer) _serverAngle = Turn(_serverAngle, _targetAngle, _turnSpeed);
        else _clientAngle = Turn(_clientAngle, _targetAngle, _turnSpeed);
        _elevationAngle = Turn(_elevationAngle, _targetElevationAngle, _elevateSpeed);
    }

    private static float Turn(float current, float target, float rate)
    {
        float way = target - current;
        // Brings the difference into 0 to 360, then takes the shorter way round. From 350 to 10 it
        // is -340, which becomes 20; from 10 to 350 it is 340, which becomes -20.
        way = Math.Clamp(way - MathF.Floor(way / 360) * 360, 0, 360);
        if (way > 180) way -= 360;
        // The share is capped at 1, so a turn never overshoots. The result isn't wrapped and may
        // pass 360.
        return current + way * Maths.Clamp01(rate * Dt.Fixed);
    }

    public virtual void TickPosition() => Offsets?.Update();
    public void SetInitialPosition(Vector2 pos) => _collision.Position = _serverPosition = pos;
}
