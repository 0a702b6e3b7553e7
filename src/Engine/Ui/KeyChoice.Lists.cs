/*
 * Finds a list with room to move and shifts it, so that arrows reach controls that are scrolled
 * out of sight. Move scrolls only when the list holds no next control, then tries again a frame
 * later; Choose sets _area before it calls BringIntoView. Offsets grow downwards, while window
 * coordinates and ways grow upwards.
 */
namespace Engine.Ui;

/// Lists move along with the choice.
public sealed partial class KeyChoice
{
    private const float ScrollStep = 0.4f;      // of what a list shows

    /// The innermost list that can still go that way.
    private static ScrollView? ListAround(Component control, Vector2 way)
    {
        // One unit or less counts as the end, so rounding can't hold the arrow in a finished list.
        for (var list = control.Object.GetInParents<ScrollView>(); list is not null; list = list.Transform.Parent?.Object.GetInParents<ScrollView>())
            if (Room(list, way) > 1) return list;
        return null;
    }

    private static float Room(ScrollView list, Vector2 way) => way switch
    {
        { X: > 0 } => list.IsHorizontal ? list.Range.X - list.Offset.X : 0,
        { X: < 0 } => list.IsHorizontal ? list.Offset.X : 0,
        { Y: < 0 } => list.IsVertical ? list.Range.Y - list.Offset.Y : 0,
        _ => list.IsVertical ? list.Offset.Y : 0,
    };

    private static bool Scroll(ScrollView list, Vector2 way)
    {
        float room = Room(list, way);
        var step = new Vector2(way.X * list.Rect.Width, -way.Y * list.Rect.Height) * ScrollStep;
        // A list 250 high steps by 100; with only 60 left, the step shrinks to 60.
        list.Offset += step.Length > room ? step * (room / step.Length) : step;
        return room > 1;
    }

    private void BringIntoView(Component control)
    {
        if (control.Object.GetInParents<ScrollView>() is not { Content: not null } list) return;
        var (view, area) = (AreaOf(list), _area);
        // Areas are in window pixels, offsets in the list's own units; the floor keeps the
        // division from zero.
        float scale = MathF.Max(0.01f, list.Transform.WorldScale.X);
        float right = Beyond(area.X, area.XMax, view.X, view.XMax), up = Beyond(area.Y, area.YMax, view.Y, view.YMax);
        list.Offset = Vector2.Max(Vector2.Zero,
            Vector2.Min(list.Range, list.Offset + new Vector2(list.IsHorizontal ? right : 0, list.IsVertical ? -up : 0) / scale));

        static float Beyond(float low, float high, float viewLow, float viewHigh) =>
            high - low > viewHigh - viewLow ? 0 : MathF.Min(0, low - viewLow) + MathF.Max(0, high - viewHigh);
    }

    private static bool IsBelow(Transform? at, Transform above)
    {
        while (at is not null && at != above) at = at.Parent;
        return at is not null;
    }
}
