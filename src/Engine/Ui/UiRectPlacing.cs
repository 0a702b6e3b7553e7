namespace Engine.Ui;

/// Short ways to place a rectangle in its parent.
public static class UiRectPlacing
{
    /// With one anchor, which is the pivot too: (0.5, 1) hangs in the middle of the upper edge. `offset` goes inwards or outwards from there.
    public static UiRect Place(this UiRect rect, Vector2 anchor, Vector2 offset, Vector2 size)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (anchor, anchor, anchor);
        rect.SizeDelta = size;
        rect.AnchoredPosition = offset;
        return rect;
    }

    /// The same with the pivot in the middle.
    public static UiRect Center(this UiRect rect, Vector2 anchor, Vector2 offset, Vector2 size)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (anchor, anchor, new Vector2(0.5f, 0.5f));
        rect.SizeDelta = size;
        rect.AnchoredPosition = offset;
        return rect;
    }

    /// As wide as the parent, at its upper edge.
    public static UiRect Top(this UiRect rect, float height, float offset = 0, float side = 0)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        rect.SizeDelta = new Vector2(-2 * side, height);
        rect.AnchoredPosition = new Vector2(0, -offset);
        return rect;
    }

    /// As wide as the parent, at its lower edge.
    public static UiRect Bottom(this UiRect rect, float height, float offset = 0, float side = 0)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));
        rect.SizeDelta = new Vector2(-2 * side, height);
        rect.AnchoredPosition = new Vector2(0, offset);
        return rect;
    }

    public static UiRect AddRect(this Transform parent, string name) => (UiRect)new SceneObject(name, parent, isRect: true).Transform;
}
