/*
 * Holds a charge and a smoothed copy of it for display. AddCharge, SetCharge and ExpendCharge act
 * on the real value at once; UnpackUpdate also opens a time window, through which VisualCharge
 * interpolates.
 */
namespace Game.Battle;

/// The charge of a special ability, 0 to 1. A pair of heroes may share one.
public sealed class SpecialCharger
{
    private const float RiseTime = 0.25f;       // seconds in which the shown charge follows

    private float _chargeNormalized;
    private double _visualChargeStartAt, _visualChargeEndAt;
    private float _visualChargeStart;

    public float ChargeNormalized => _chargeNormalized;

    /// Rises smoothly and drops at once.
    public float VisualCharge
    {
        get
        {
            // With time all but stopped the window would not advance, so it is closed and the real
            // charge shown.
            if (Clock.Scale <= 0.01f)
            {
                (_visualChargeStartAt, _visualChargeEndAt, _visualChargeStart) = (0, 0, _chargeNormalized);
                return _chargeNormalized;
            }
            if (_visualChargeStartAt == _visualChargeEndAt) return _chargeNormalized;
            double share = (Clock.Time - _visualChargeStartAt) / (_visualChargeEndAt - _visualChargeStartAt);
            // From 0.2 to 0.6, half the window shows 0.4. The minimum also makes a charge spent
            // during the rise vanish at once.
            return MathF.Min(_chargeNormalized, Maths.Lerp(_visualChargeStart, _chargeNormalized, (float)share));
        }
    }

    public void AddCharge(float addChargeNormalized) => SetCharge(_chargeNormalized + MathF.Max(addChargeNormalized, 0));
    public void SetCharge(float chargeNormalized) => _chargeNormalized = Maths.Clamp01(chargeNormalized);
    public void ExpendCharge() => _chargeNormalized = 0;

    public void PackUpdate(TypedBinaryWriter writer) => writer.WriteFloat(_chargeNormalized);

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        float charge = reader.ReadFloat();
        double now = Clock.Time;
        (_visualChargeStart, _visualChargeStartAt, _visualChargeEndAt) =
            charge < _chargeNormalized ? (charge, now, now) : (VisualCharge, now, now + RiseTime);
        // Must come last: VisualCharge above still needs the old charge, so that a rise under way
        // continues from what is shown.
        _chargeNormalized = charge;
    }
}
