/*
 * Measures distances either plainly or with a weight for each axis, behind one interface, so a
 * search can work with both. Each class measures between two characters by handing the target's
 * position to its point method, so a character and a point at the same spot are equally far. The
 * debug drawing has to match the measure of its class.
 */
namespace Game.Battle;

/// How far things are apart for a search of targets: between positions, not between shapes.
public interface ICharacterDistanceMeasurer
{
    float MeasureCharacterPointDistance(CharacterGo source, Vector2 point);
    float MeasureCharacterCharacterDistance(CharacterGo source, CharacterGo target);

    /// Draws all points of a distance.
    void DebugDrawCircle(Vector2 pos, float radius, Color color);
}

/// <summary>
/// Holds no state, so one instance can serve many searches.
/// </summary>
public sealed class EuclideanCharacterMeasurer : ICharacterDistanceMeasurer
{
    public float MeasureCharacterPointDistance(CharacterGo source, Vector2 point) => MathTools.Distance(source.Position, point);
    public float MeasureCharacterCharacterDistance(CharacterGo source, CharacterGo target) => MeasureCharacterPointDistance(source, target.Position);
    public void DebugDrawCircle(Vector2 pos, float radius, Color color) => DebugTools.DrawCircle(pos, radius, color);
}

/// Lets one axis count more than the other.
public sealed class ScaledEuclideanCharacterMeasurer : ICharacterDistanceMeasurer
{
    public float XScale { get; set; } = 1;
    public float YScale { get; set; } = 1;

    public void SetScales(float x, float y) => (XScale, YScale) = (x, y);

    /// <summary>
    /// With scales 1 and 2, deltas of 3 and 2 give the root of 9 + 16, which is 5. Squaring drops
    /// the signs, so the order of the two points doesn't matter.
    /// </summary>
    public float CalculateScaledEuclideanDistance(float xDelta, float yDelta) => MathF.Sqrt(MathTools.Sq(XScale * xDelta) + MathTools.Sq(YScale * yDelta));

    public float MeasureCharacterPointDistance(CharacterGo source, Vector2 point)
    {
        var way = point - source.Position;
        return CalculateScaledEuclideanDistance(way.X, way.Y);
    }

    public float MeasureCharacterCharacterDistance(CharacterGo source, CharacterGo target) => MeasureCharacterPointDistance(source, target.Position);
    /// <summary>
    /// Points at one scaled distance form an ellipse, because a larger scale uses the distance up
    /// sooner: radius 10 with a YScale of 2 reaches just 5 along Y. Both scales must differ from 0
    /// here, as they divide.
    /// </summary>
    public void DebugDrawCircle(Vector2 pos, float radius, Color color) => DebugTools.DrawEllipse(pos, radius / XScale, radius / YScale, color);
}
