namespace Game.Battle;

/// One simulation step of a character.
public abstract partial class CharacterGo
{
    public bool ShouldTick() => !IsDestroyed && _hasStarted && Object.IsActive;
    public void Tick() => throw new NotImplementedException();
    public virtual void TickPosition() => Offsets?.Update();
    public void SetInitialPosition(Vector2 pos) => _collision.Position = _serverPosition = pos;

    public void SetAngle(float angleDeg) => throw new NotImplementedException();
    public void SetTargetAngle(float angleDeg) => _targetAngle = angleDeg;
    public void SetElevationAngle(float angleDeg, bool immediate) => throw new NotImplementedException();
    public void EnableFacingAngleInterpolation(bool enable) => _enableFacingAngleInterpolation = enable;

    public void TriggerRecoverFromAttack(float timer) => throw new NotImplementedException();
    public bool IsRecovering() => _attackRecoveryTime > 0;
    public float GetAttackRecoveryProgress() => _attackRecoveryStartTime > 0 ? 1 - _attackRecoveryTime / _attackRecoveryStartTime : 0;
    public void AddChargeFromAttack() => throw new NotImplementedException();
    public void UpdateTargetDetectionRange() => throw new NotImplementedException();
    public float CalculateWalkSpeed() => CalculateWalkSpeedMultiplier() * _walkSpeedAnim.Value;
    public float GetCurrentBaseWalkSpeed() => _walkSpeedAnim.Value;
}
