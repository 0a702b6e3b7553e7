/*
 * Arranges UI elements in rows that break where the parent's width runs out.
 * `LayoutMixedElementsHorizontally` gathers children until one no longer fits, then gets the row's
 * start from `GetStartX` and has `PlaceRow` position it. Vertical positions count down from the
 * parent's top edge and are therefore negative.
 */
using Engine;

namespace Core;

public static class LayoutTools
{
    public enum LayoutElementsAlignment { Left, Center, Right }

    /// Places the active children in rows from the left, and makes the parent as high as they need.
    /// `padding` is that of the engine's layout groups: left, bottom, right, top.
    public static void LayoutMixedElementsHorizontally(UiRect parent, Vector4 padding, Vector2 elementOffsets, LayoutElementsAlignment alignment)
    {
        var row = new List<UiRect>();
        // `used` counts both side paddings from the start, so `width - used` is the space left
        // over in a row.
        float width = parent.Width, sides = padding.X + padding.Z, used = sides, y = -padding.W, rowHeight = 0;
        foreach (var child in parent.Children)
        {
            if (child is not UiRect element || !element.Object.ActiveSelf) continue;

            var size = element.Size;
            float usedWithElement = elementOffsets.X + (used + size.X);
            if (usedWithElement > width)
            {
                if (used > width)
                {
                    EngineConsole.Error($"Unable to fit element {element} in row");
                    return;
                }
                // `used` does not yet include the element that broke the row, so the alignment is
                // computed for the finished row alone.
                PlaceRow(row, GetStartX(width - used, alignment, padding), y, elementOffsets.X);
                row.Clear();
                y -= elementOffsets.Y + rowHeight;
                rowHeight = 0;
                usedWithElement = size.X + sides;
            }
            row.Add(element);
            // The tallest element decides how far down the next row starts.
            rowHeight = MathF.Max(rowHeight, size.Y);
            used = usedWithElement;
        }
        // The loop places a row only when another element overflows it, so the last one is still
        // waiting here.
        if (row.Count > 0) PlaceRow(row, GetStartX(width - used, alignment, padding), y, elementOffsets.X);
        // With a top padding of 5, a row offset of 2 and rows 10 and 20 high, `y` goes from -5 to
        // -17 and the height is 20 + 17 = 37.
        parent.SetHeight(rowHeight - y);
    }

    public static float GetStartX(float leftoverSpace, LayoutElementsAlignment alignment, Vector4 padding) => alignment switch
    {
        LayoutElementsAlignment.Left => padding.X,
        LayoutElementsAlignment.Center => leftoverSpace * 0.5f,
        LayoutElementsAlignment.Right => leftoverSpace,
        _ => 0,
    };

    /// Measured from the parent's upper left corner.
    public static void PlaceRow(IReadOnlyList<UiRect> currentRowCache, float startPosX, float posY, float offsetX)
    {
        foreach (var element in currentRowCache)
        {
            // With pivot and anchors all in the upper left corner, the position is simply the
            // distance between the two upper left corners.
            element.Pivot = element.AnchorMin = element.AnchorMax = new Vector2(0, 1);
            element.AnchoredPosition = new Vector2(startPosX, posY);
            // Widths of 30 and 20 with an offset of 5 and a start at 10 put the elements at 10 and
            // 45.
            startPosX += element.Width + offsetX;
        }
    }
}
