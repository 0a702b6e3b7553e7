/*
 * Draws a preview of flight paths out of line sprites, with a circle where a path's power goes
 * off. Setup is the only way in: it resets the counters, has Draw walk through the points of each
 * path, then hides the copies left over, puts the label on top and switches the templates off.
 * Lines and circles are kept between calls and taken in order through _lineIndex and _circleIndex,
 * which the drawing half shares.
 */
using Engine.Ui;
using Game.Battle;

namespace Game.Client;

/// Shows where something will fly, and what it will do on its way. Lengths count from the effect, y ahead.
public sealed partial class PathVfx : ScriptedVfx
{
    private const int CurvesSegments = 20;

    public Transform? LineSegmentTemplate;          // has a sprite
    public SpriteVfx? SpriteCircleTemplate;
    public Label? AbilityName;

    private readonly List<Transform> _lines = [];
    private readonly List<SpriteVfx> _circles = [];
    /// <summary>
    /// How many copies this Setup has used so far, which is also the index of the next free one.
    /// </summary>
    private int _lineIndex, _circleIndex;
    private float _highestY;

    public void Setup(IReadOnlyList<PathDef> pathDefs, float length, string name)
    {
        (_highestY, _lineIndex, _circleIndex) = (0, 0, 0);
        SetTemplatesActive(true);
        foreach (var path in pathDefs) Draw(path, length);

        // If the last Setup drew 41 lines and this one 21, the last 20 are hidden and wait for
        // reuse.
        for (int i = 0; i < _lines.Count; i++) _lines[i].Object.ActiveSelf = i < _lineIndex;
        for (int i = 0; i < _circles.Count; i++) _circles[i].Object.ActiveSelf = i < _circleIndex;
        // Only after all paths are drawn is the highest point known. It starts at 0, so paths that
        // lead backwards don't pull the label below the effect.
        if (AbilityName is not null) AbilityName.Transform.SetLocalY(_highestY + AbilityName.PreferredSize.Y);
        SetTemplatesActive(false);
    }

    private void SetTemplatesActive(bool active)
    {
        if (LineSegmentTemplate is not null) LineSegmentTemplate.Object.ActiveSelf = active;
        if (SpriteCircleTemplate is not null) SpriteCircleTemplate.Object.ActiveSelf = active;
    }

    private void Draw(PathDef path, float length)
    {
        var at = Vector2.Zero;
        // A path without points compares with null, which is false, and draws nothing.
        for (int i = 0; i < path.PathPoints?.Length; i++)
        {
            var point = path.PathPoints[i];
            var way = new Vector2(point.Coordinate![0], point.Coordinate[1]);
            // Each axis is stretched by the full length or by the path's fixed unit. A coordinate
            // of 0.5 with a unit of 50 and a length of 300 gives 150 if it can scale and 25 if
            // not.
            float scaleX = point.CanScale![0] ? length : path.MinSegmentLength, scaleY = point.CanScale[1] ? length : path.MinSegmentLength;
            // Coordinates are steps from the point before, not places.
            var next = at + new Vector2(way.X * scaleX, way.Y * scaleY);
            _highestY = MathF.Max(_highestY, next.Y);
            switch (point.SegmentType)
            {
                case PathPointDef.SegmentTypes.Linear: DrawSegment(at, next, point.PreviewWidth); break;
                // The bulge follows the sideways scale: 100 with a multiplier of 1 bends 50 to the
                // left, and a negative multiplier bends to the right.
                case PathPointDef.SegmentTypes.Curve: DrawCurve(at, next, scaleX * 0.5f * point.AmplitudeMultiplier, point.PreviewWidth); break;
                case PathPointDef.SegmentTypes.HalfCircle:
                    // Half of the unscaled way; the scales come in by axis below. A way of (1, 0)
                    // with a scale of 200 gets a radius of 100, which just spans it.
                    float half = way.Length * point.AmplitudeMultiplier * 0.5f;
                    DrawHalfCircle(at, next, half * scaleX, half * scaleY, point.PreviewWidth);
                    break;
                default: throw new ArgumentOutOfRangeException(nameof(path), point.SegmentType, null);
            }
            at = next;
            // Trigger points count from 1, so 2 means the end of the second segment and 0 matches
            // none.
            if (path.Power is { SpellId: not 0 } && i + 1 == path.PowerDefTriggerAtPoint) DrawCircle(path, at);
        }
    }

    /// Around what the spell will catch there.
    private void DrawCircle(PathDef path, Vector2 at)
    {
        if (SpriteCircleTemplate is null) return;
        if (_circleIndex == _circles.Count)
        {
            var made = SpriteCircleTemplate.Object.Copy(Transform).Get<SpriteVfx>()!;
            made.SetFunctionalRadius(SpriteCircleTemplate.FunctionalRadius);
            _circles.Add(made);
            OnInstantiateChildObject();
        }
        var circle = _circles[_circleIndex++];
        circle.Object.ActiveSelf = true;
        // An area given by the path goes before the one worked out from its power.
        var area = path.PowerCatchArea?.Convert() ?? Targeting.GetCatchAreaForPower(path.Power);
        circle.SetParameter(RootVfx.Parameter.General, area.GetEffectParameter());
        circle.Transform.SetLocalXY(at);
        circle.Play();
    }
}
