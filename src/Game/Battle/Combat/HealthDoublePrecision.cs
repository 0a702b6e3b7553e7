/*
 * Does its sums in double and narrows to float only in the getters, so a change too small for a
 * caller to see is still kept and adds up with later ones.
 */
namespace Game.Battle;

/// For giants, whose hitpoints would swallow small hits in single precision.
public sealed class HealthDoublePrecision : HealthBase
{
    private double _hitpoints, _capacity;

    public HealthDoublePrecision() { }
    public HealthDoublePrecision(HealthBase copyFrom) => (_capacity, _hitpoints) = (copyFrom.Capacity, copyFrom.Hitpoints);

    public override float Hitpoints => (float)_hitpoints;
    public override float Capacity => (float)_capacity;
    public override float HitpointsNormalised => _capacity > 0 ? (float)(_hitpoints / _capacity) : 0;

    public override void Set(float value) => _hitpoints = value;
    public override void SetNewCapacity(float value) => (_capacity, _hitpoints) = (value, Math.Min(_hitpoints, value));
    /// <summary>
    /// The right side is worked out before either field changes, so the division still uses the old
    /// capacity: 50 of 100 becomes 100 of 200.
    /// </summary>
    public override void SetNewCapacityButKeepHealthFraction(float value) => (_capacity, _hitpoints) = (value, _hitpoints / _capacity * value);
    public override void SetFraction(float fraction) => _hitpoints = Maths.Clamp01(fraction) * _capacity;
    public override void SetToCapacity() => _hitpoints = _capacity;
    public override void Modify(float delta) => _hitpoints = Math.Min(Math.Max(_hitpoints + delta, 0), _capacity);
}
