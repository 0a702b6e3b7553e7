/*
 * Draws a ring in two colours around the chosen control, on a canvas of its own. Create builds the
 * canvas; Show then places or hides the ring, and Build makes its quads when Graphic.Prepare asks
 * for them. The rectangle is that of the control, and the bands grow outwards from it.
 */
namespace Engine.Ui;

/// Lies around the control that keys have chosen.
internal sealed class ChoiceRing : Graphic
{
    private const float Width = 7, Margin = 5, Radius = 18;      // logical units
    private const float Rim = 3;
    private const int Steps = 6;                                  // to a corner
    private const int Front = 32767;

    private static readonly Color32 Light = new(255, 255, 255, 255), Dark = new(52, 30, 92, 255);

    public static ChoiceRing Create(Host host)
    {
        var canvas = Canvas.Create("Choice", Front, host.Scenes.Lasting);
        return canvas.Transform.AddRect("Ring").Object.Add<ChoiceRing>(ring => ring.TakesHits = false);
    }

    /// Around an area in pixels, and never outside the window.
    public void Show(Rect? around)
    {
        Object.ActiveSelf = around is not null;
        if (around is not { } area) return;
        // An edge of 5 + 7 = 12 units leaves room for the light band between the area and the
        // window.
        float scale = Interface.Current.Scale, edge = Width + Margin;
        var size = Interface.Current.LogicalSize;
        float left = MathF.Max(edge, area.X / scale), bottom = MathF.Max(edge, area.Y / scale);
        float right = MathF.Min(size.X - edge, area.XMax / scale), top = MathF.Min(size.Y - edge, area.YMax / scale);
        // A control beyond the window would give a negative size; it becomes 0.
        Rect.Place(Vector2.Zero, new Vector2(left, bottom), new Vector2(MathF.Max(0, right - left), MathF.Max(0, top - bottom)));
    }

    protected override void Build(QuadList quads)
    {
        var area = Rect.Area;
        float radius = MathF.Min(Radius, MathF.Min(area.Width, area.Height) / 2);
        // Dark reaches from 2 to 15 units out. Light goes over it from 5 to 12, so 3 units of dark
        // stay on both sides.
        Band(quads, area, radius, Margin - Rim, Margin + Width + Rim, Dark);
        Band(quads, area, radius, Margin, Margin + Width, Light);
    }

    private static void Band(QuadList quads, Rect area, float radius, float from, float to, Color32 color)
    {
        var (inner, outer) = (At(0, from), At(0, to));
        // Each corner has 7 points, and the step to the next corner makes the straight side. Point
        // 28 is point 0 again and closes the ring.
        for (int i = 1; i <= 4 * (Steps + 1); i++)
        {
            var (nextInner, nextOuter) = (At(i, from), At(i, to));
            quads.Add(inner, outer, nextOuter, nextInner);
            (inner, outer) = (nextInner, nextOuter);
        }

        DrawVertex At(int index, float grow) => new(Image.OnRim(area, radius, Steps, index, grow), Vector2.Zero, color);
    }
}
