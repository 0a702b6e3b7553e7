/*
 * Moves the anchors of an interface rectangle to one of sixteen named layouts. `SetAnchorPreset`
 * looks the layout up in `Presets`, notes size and place, changes the anchors and, if asked, the
 * pivot, then restores what it noted. Only with `alsoSetPosition` does it go on to give the
 * rectangle a new place on those anchors.
 */
using Engine;

namespace Core;

public static partial class RectTransformExtensions
{
    /// <summary>
    /// The value of each name is its row in `Presets`, so a new name needs its row at the same
    /// position in the table.
    /// </summary>
    public enum RectTransformAnchorPreset
    {
        TopLeft, TopCenter, TopRight,
        MiddleLeft, MiddleCenter, MiddleRight,
        BottomLeft, BottomCenter, BottomRight,
        TopStretch, MiddleStretch, BottomStretch,
        StretchLeft, StretchCenter, StretchRight, StretchStretch,
    }

    // The pivots of MiddleRight and StretchRight break the pattern; screens are laid out with them.
    private static readonly (Vector2 Min, Vector2 Max, Vector2 Pivot)[] Presets =
    [
        (new(0, 1), new(0, 1), new(0, 1)),                   // TopLeft
        (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1)),          // TopCenter
        (new(1, 1), new(1, 1), new(1, 1)),                   // TopRight
        (new(0, 0.5f), new(0, 0.5f), new(0, 0.5f)),          // MiddleLeft
        (new(0.5f, 0.5f), new(0.5f, 0.5f), new(0.5f, 0.5f)), // MiddleCenter
        (new(1, 0.5f), new(1, 0.5f), new(0.5f, 0.5f)),       // MiddleRight
        (new(0, 0), new(0, 0), new(0, 0)),                   // BottomLeft
        (new(0.5f, 0), new(0.5f, 0), new(0.5f, 0)),          // BottomCenter
        (new(1, 0), new(1, 0), new(1, 0)),                   // BottomRight
        (new(0, 1), new(1, 1), new(0.5f, 1)),                // TopStretch
        (new(0, 0.5f), new(1, 0.5f), new(0.5f, 0.5f)),       // MiddleStretch
        (new(0, 0), new(1, 0), new(0.5f, 0)),                // BottomStretch
        (new(0, 0), new(0, 1), new(0, 0.5f)),                // StretchLeft
        (new(0.5f, 0), new(0.5f, 1), new(0.5f, 0.5f)),       // StretchCenter
        (new(1, 0), new(1, 1), new(1, 1)),                   // StretchRight
        (new(0, 0), new(1, 1), new(0.5f, 0.5f)),             // StretchStretch
    ];

    /// Keeps place and size, unless `alsoSetPosition` puts the rectangle on its anchors and fills what they span.
    public static void SetAnchorPreset(this UiRect transform, RectTransformAnchorPreset preset, bool alsoSetPivot = false, bool alsoSetPosition = false)
    {
        // Keeps a number cast to the enum without a name from reaching the table lookup.
        if (!Enum.IsDefined(preset)) throw new ArgumentOutOfRangeException(nameof(preset), preset, null);

        // Has to be read before the anchors change, as both are written back afterwards.
        var (size, place) = (transform.Area.Size, transform.LocalPosition);
        var (min, max, pivot) = Presets[(int)preset];
        (transform.AnchorMin, transform.AnchorMax) = (min, max);
        if (alsoSetPivot) transform.Pivot = pivot;
        transform.LocalPosition = place;
        transform.SetSize(size);
        if (!alsoSetPosition) return;

        transform.AnchoredPosition = Vector2.Zero;
        // An axis whose anchors coincide keeps its size, and one whose anchors lie apart gets a
        // delta of 0. TopStretch runs from (0, 1) to (1, 1): x differs, so the width follows the
        // parent, while y is equal, so the height stays.
        transform.SizeDelta = new Vector2(min.X == max.X ? transform.SizeDelta.X : 0, min.Y == max.Y ? transform.SizeDelta.Y : 0);
    }
}
