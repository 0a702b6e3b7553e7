/*
 * Holds hitpoints and capacity as plain floats under the same limits as HealthDoublePrecision, so
 * a change to the rules of one belongs in both.
 */
namespace Game.Battle;

/// For most characters.
public sealed class HealthSinglePrecision : HealthBase
{
    private float _hitpoints, _capacity;

    public override float Hitpoints => _hitpoints;
    public override float Capacity => _capacity;
    public override float HitpointsNormalised => _capacity > 0 ? (_hitpoints / _capacity) : 0;

    public override void Set(float value) => _hitpoints = value;
    /// <summary>
    /// Lowering the capacity cuts hitpoints, but raising it heals nobody: 80 of 100 becomes 50 of
    /// 50, or 80 of 200.
    /// </summary>
    public override void SetNewCapacity(float value) => (_capacity, _hitpoints) = (value, MathF.Min(_hitpoints, value));
    public override void SetNewCapacityButKeepHealthFraction(float value) => (_capacity, _hitpoints) = (value, _hitpoints / _capacity * value);
    public override void SetFraction(float fraction) => _hitpoints = Maths.Clamp01(fraction) * _capacity;
    public override void SetToCapacity() => _hitpoints = _capacity;
    public override void Modify(float delta) => _hitpoints = MathF.Min(MathF.Max(_hitpoints + delta, 0), _capacity);
}
