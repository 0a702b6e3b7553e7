namespace Engine.Ui;

public sealed partial class Image
{
    private const int FewestSteps = 6;      // to a corner
    private const float StepLength = 7;      // logical units; larger ones show as edges

    private float _cornerRadius;

    /// Cuts the corners round, in logical units: portraits in their frames, dots. For plain areas and simple pictures.
    public float CornerRadius { get => _cornerRadius; set => Set(ref _cornerRadius, value); }

    /// A fan around the middle, and a rim one pixel wide that fades out.
    private void Round(QuadList quads, Rect area, Rect uv, int texture)
    {
        float radius = MathF.Min(_cornerRadius, MathF.Min(area.Width, area.Height) / 2);
        int steps = Math.Max(FewestSteps, Maths.CeilToInt(radius * MathF.PI / 2 / StepLength));
        float half = 0.5f / MathF.Max(0.01f, Host.Screen.Scale);
        Color32 color = Color;
        var clear = color with { A = 0 };
        var middle = At(area.Center, color);
        var (inner, outer) = (At(Rim(0, -half), color), At(Rim(0, half), clear));
        for (int i = 1; i <= 4 * (steps + 1); i++)
        {
            var (nextInner, nextOuter) = (At(Rim(i, -half), color), At(Rim(i, half), clear));
            quads.Add(middle, inner, nextInner, nextInner, texture);
            quads.Add(inner, outer, nextOuter, nextInner, texture);
            (inner, outer) = (nextInner, nextOuter);
        }

        Vector2 Rim(int index, float grow) => OnRim(area, radius, steps, index, grow);

        DrawVertex At(Vector2 place, Color32 tint) => new(new Vector3(place.X, place.Y, 0),
            new Vector2(uv.X + (place.X - area.X) / area.Width * uv.Width, uv.Y + (area.YMax - place.Y) / area.Height * uv.Height), tint);
    }

    /// Points around an area with round corners, clockwise from the upper end of the left side.
    internal static Vector2 OnRim(Rect area, float radius, int steps, int index, float grow)
    {
        int corner = index / (steps + 1) % 4;
        float angle = MathF.PI - (corner + index % (steps + 1) / (float)steps) * MathF.PI / 2;
        var center = new Vector2(corner is 0 or 3 ? area.X + radius : area.XMax - radius, corner is 0 or 1 ? area.YMax - radius : area.Y + radius);
        return center + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (radius + grow);
    }
}
