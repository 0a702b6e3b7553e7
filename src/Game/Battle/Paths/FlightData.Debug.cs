/*
 * Draws the path segment by segment, from the same flight points that Update moves along. A
 * straight segment becomes one arrow, the others 16 short lines. Half circles share OnHalfCircle
 * with the flight, but the curve formula stands here a second time, so a change to it in Fly has
 * to be made in At as well.
 */
using SegmentTypes = Game.Battle.PathPointDef.SegmentTypes;

namespace Game.Battle;

public sealed partial class FlightData
{
    private const int Samples = 16;             // of what isn't straight
    private const float CentreSize = 100;       // world units

    /// The whole way, as it will be flown.
    public void DebugDraw(Color color)
    {
        for (int i = 0; i < _points.Length; i++)
        {
            var (from, way) = (_flightPoints[i], _flightPoints[i + 1] - _flightPoints[i]);
            var type = _points[i].SegmentType;
            if (type == SegmentTypes.Linear)
            {
                DebugTools.DrawArrow(from, from + way, 10, color);
                continue;
            }
            // Must match Setup: a multiplier of 0.5 on a length of 200 gives 50.
            float amplitude = _points[i].AmplitudeMultiplier * way.Length / 2, start = MathF.Atan2(way.Y, way.X);
            if (type == SegmentTypes.HalfCircle) DebugTools.Draw2DCross(from + way / 2, CentreSize, color);
            var last = At(0);
            for (int sample = 1; sample <= Samples; sample++)
            {
                var next = At(sample / (float)Samples);
                DebugTools.DrawLine(last, next, color);
                last = next;
            }

            Vector2 At(float share) => type == SegmentTypes.Curve
                ? from + way * share + MathTools.PerpCcw(way.Normalized) * (amplitude * MathF.Sin(share * MathF.PI))
                : OnHalfCircle(from + way / 2, amplitude, start, share);
        }
    }
}
