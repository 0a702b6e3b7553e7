namespace Engine;

/// Short forms for templates.
public sealed partial class UiRect
{
    /// One point of the parent, which is the pivot too: 0.5 1 hangs from the middle of the upper edge.
    [Authored]
    private Vector2 Anchor { get => AnchorMin; set => (AnchorMin, AnchorMax, Pivot) = (value, value, value); }

    /// Fills the parent but for a border: left, bottom, right, top.
    [Authored]
    private Vector4 Margin
    {
        get => new(OffsetMin.X, OffsetMin.Y, -OffsetMax.X, -OffsetMax.Y);
        set => Fill(value.X, value.Y, value.Z, value.W);
    }
}
