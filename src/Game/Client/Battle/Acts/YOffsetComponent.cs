/*
 * Moves the drawn character up and down for the length of one bob. Run takes the shape and gives
 * its oscillators random phases, Tick writes the height and then advances the clocks, and End
 * takes the offset away. SetOffset writes only while `_currentOffset` is set, so the height must
 * go back to 0 before that field is cleared.
 */
using Game.Battle;
using static Game.Battle.YOffsetShapeDef;
using static Game.Client.CharacterRenderOffsets;

namespace Game.Client;

/// Lets a character bob along an authored curve.
public sealed class YOffsetComponent(CharacterGo character, ActBase actBase) : TriggeredActComponentBase(character, actBase)
{
    private YOffsetComponentDef? _currentOffset;
    private readonly List<(YOffsetOscillatorDef Def, float Timer)> _oscillators = [];
    private float _timer;                                   // seconds

    public override void Run(TriggeredActComponentDef trigger)
    {
        // A shape without time would divide by zero in CalculateShape, and one without height
        // would move nothing.
        if (trigger.YOffset is not { Shape: { Time: > 0 } shape } offset || shape.MaxYOffset == 0) return;
        // The old bob is taken back with its own health bar setting before the new one replaces
        // it.
        if (_currentOffset is not null) SetOffset(0);

        _timer = 0;
        _currentOffset = offset;
        // The random phase keeps equal curves from wobbling in step. A period of 0 would divide by
        // zero in the sine.
        foreach (var oscillator in shape.MultiplierOscillators ?? [])
            if (oscillator.Period > 0 && oscillator.Magnitude != 0) _oscillators.Add((oscillator, Rng.Range(0, oscillator.Period)));
        SetOffset(CalculateOffset(shape));
    }

    public override void Tick()
    {
        if (_currentOffset?.Shape is { } shape)
        {
            SetOffset(CalculateOffset(shape));
            if (_timer >= shape.Time)
            {
                SetOffset(0);
                _timer = 0;
                _currentOffset = null;
                _oscillators.Clear();
            }
        }
        _timer += Dt.Fixed;
        for (int i = 0; i < _oscillators.Count; i++) _oscillators[i] = (_oscillators[i].Def, _oscillators[i].Timer + Dt.Fixed);
    }

    public override void End()
    {
        SetOffset(0);
        _currentOffset = null;
    }

    private float CalculateOffset(YOffsetShapeDef shape)
    {
        // Starting at 1 leaves the shape as it is without oscillators. One of magnitude 0.2 swings
        // the factor between 0.8 and 1.2.
        float wobble = 1;
        foreach (var (def, timer) in _oscillators) wobble += def.Magnitude * MathF.Sin(2 * MathF.PI * timer / def.Period);
        return CalculateShape(shape, _timer) * wobble;
    }

    /// The height of a bob, `seconds` into it.
    public static float CalculateShape(YOffsetShapeDef shape, float seconds)
    {
        float length = shape.Time, height = shape.MaxYOffset, t = Math.Clamp(seconds, 0, length);
        switch (shape.ShapeType)
        {
            case Shape.Trapezoid:
                // With height 10 and RiseTime 0.5, the bob is at 5 after 0.25 seconds. A RiseTime
                // of 0 never gets to the division, as t is not below 0.
                if (t < shape.RiseTime) return height * t / shape.RiseTime;
                return length - t < shape.FallTime ? height * (length - t) / shape.FallTime : height;
            case Shape.Parabola: return 4 * height * (t / length) * (1 - t / length);
            case Shape.SemiSinusoid: return height * MathF.Sin(MathF.PI * t / length);
            case Shape.SemiEllipse:
                // At a quarter of the time u is -length / 4, so the square is 0.75 of height
                // squared and the result about 0.87 of the height. Rounding may bring the square
                // below 0 near the ends, where a root would be NaN.
                float u = t - length / 2, square = height * height * (1 - 4 * u * u / (length * length));
                return square < 0 ? 0 : height >= 0 ? MathF.Sqrt(square) : -MathF.Sqrt(square);
            default: throw new NotImplementedException($"A bob has no shape {shape.ShapeType}.");
        }
    }

    private void SetOffset(float y)
    {
        if (_currentOffset is { } offset)
            _character.Offsets?.SetOffset(new Vector3(0, y, 0), OffsetSource.Acts, CombinationMode.Additive, OffsetSpace.CharacterSpace, ScalingMode.None,
                offset.OffsetHealthBar);
    }
}
