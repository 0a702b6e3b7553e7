/*
 * Draws the round rim of the island as rings of quads, 144 steps to a turn. Show takes over the
 * eye's tilt, yaw and zoom and marks the graphic dirty; Build then makes the geometry from those
 * stored values, with At turning a radius and a height into a flat place. As the island is round,
 * turning the eye changes only where the light falls, not the outline.
 */
using Engine.Ui;

namespace Game.Meta;

/// The island's edge as one sees it from anywhere: shallow water, foam, and the wall that stands in it.
public sealed class IslandShore : Graphic
{
    private const int Steps = 144;
    private const float ShoalHeight = -68, FoamHeight = -64;      // units of the land

    private static readonly Color Shoal = Color.Parse("#A6F6FF"), Foam = Color.White, Ink = Color.Parse("#4A2A2E");
    private static readonly Vector2 Sun = new Vector2(-0.62f, -0.36f).Normalized;

    /// From the water up: radius, height, and colour in the sun and in the shade.
    private static readonly (float Radius, float Height, Color Lit, Color Shaded)[] Wall =
    [
        (1110, -70, Ink, Ink), (1109, -67, Color.Parse("#EC9C70"), Color.Parse("#B06A5A")), (1114, -54, Color.Parse("#F4AC80"), Color.Parse("#C07C68")),
        (1110, -42, Color.Parse("#EFA478"), Color.Parse("#B87260")), (1108, -39, Color.Parse("#FFDFAE"), Color.Parse("#D2AA90")),
        (1097, 0, Color.Parse("#FFEABA"), Color.Parse("#EACBA6")), (1080, 0, Color.Parse("#FFEABA"), Color.Parse("#EACBA6")),
    ];

    /// <summary>
    /// `_soft` is the width of the faded rim in the graphic's own units. Divided by the world
    /// scale, it looks equally wide at any zoom: 1.2 at scale 1, 2.4 at scale 0.5. The floor of
    /// 0.01 keeps it from growing past 120.
    /// </summary>
    private float _flat, _upright, _yaw, _soft;

    public IslandShore() => TakesHits = false;

    public void Show(ScrollAndPinch eye)
    {
        (_flat, _upright, _yaw, _soft) = (eye.Flat, eye.Upright, eye.Yaw, 1.2f / MathF.Max(0.01f, Transform.WorldScale.X));
        MarkDirty();
    }

    protected override void Build(QuadList quads)
    {
        // Order matters, as later quads cover earlier ones: shallow water, foam, a dark line
        // around the foot, and the wall last.
        Ring(quads, 1040, 1300, ShoalHeight, Shoal);
        Ring(quads, 1040, 1152, FoamHeight, Foam);
        Ring(quads, 1040, Wall[0].Radius + 2, Wall[0].Height - 2, Ink);
        var sun = Quaternion.Euler(0, 0, _yaw) * (Vector3)Sun;
        for (int at = 0; at < Steps; at++)
            for (int i = 0; i + 1 < Wall.Length; i++) quads.Add(OnWall(at, i), OnWall(at, i + 1), OnWall(at + 1, i + 1), OnWall(at + 1, i));

        // The light depends on how far the wall faces the sun. A dot product of 0.28 or more gives
        // the full lit colour, -0.12 or less the full shade, and between them the two blend.
        DrawVertex OnWall(int at, int level)
        {
            var (sin, cos) = MathF.SinCos(at * MathF.Tau / Steps);
            var (radius, height, lit, shaded) = Wall[level];
            return Corner(At(at, radius, height), Color.Lerp(shaded, lit, Maths.Clamp01((cos * sun.X + sin * sun.Y) * 2.5f + 0.3f)));
        }
    }

    /// Lies flat, and ends softly.
    private void Ring(QuadList quads, float inner, float outer, float height, Color32 colour)
    {
        // Same colour with no alpha, so the rim fades out without shifting towards another hue.
        var clear = colour with { A = 0 };
        for (int at = 0; at < Steps; at++)
        {
            quads.Add(Corner(At(at, inner, height), colour), Corner(At(at, outer, height), colour), Corner(At(at + 1, outer, height), colour),
                Corner(At(at + 1, inner, height), colour));
            quads.Add(Corner(At(at, outer, height), colour), Corner(At(at, outer + _soft, height), clear),
                Corner(At(at + 1, outer + _soft, height), clear), Corner(At(at + 1, outer, height), colour));
        }
    }

    /// <summary>
    /// With `_flat` 0.5 and `_upright` 0.8, step 36 (a quarter turn) at radius 1110 and height -70
    /// lands at y = 555 - 56 = 499. Step 144 meets step 0 again, which closes the ring.
    /// </summary>
    private Vector2 At(int step, float radius, float height)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.Tau / Steps);
        return new Vector2(cos * radius, sin * radius * _flat + height * _upright);
    }

    private static DrawVertex Corner(Vector2 place, Color32 colour) => new(place, default, colour);
}
