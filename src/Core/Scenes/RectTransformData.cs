/*
 * Copies the placement of a `UiRect` into fields on construction and writes it to a rectangle on
 * `SetData`. The rectangle itself is not kept, so the values can go to another one as well. Parent
 * and siblings are not part of the copy.
 */
using Engine;

namespace Core;

/// Remembers where an interface rectangle was, to put it back.
public readonly struct RectTransformData(UiRect rectTransform)
{
    private readonly Vector3 _localPosition = rectTransform.LocalPosition;
    private readonly Vector2 _anchorMin = rectTransform.AnchorMin;
    private readonly Vector2 _anchorMax = rectTransform.AnchorMax;
    private readonly Vector2 _anchoredPosition = rectTransform.AnchoredPosition;
    private readonly Vector2 _sizeDelta = rectTransform.SizeDelta;
    private readonly Vector2 _pivot = rectTransform.Pivot;
    private readonly Vector3 _scale = rectTransform.LocalScale;
    private readonly Quaternion _rotation = rectTransform.LocalRotation;

    /// <summary>
    /// Needs a value built from a rectangle: a `default` one holds zeros and would write a scale of
    /// zero.
    /// </summary>
    public void SetData(UiRect rectTransform)
    {
        rectTransform.LocalPosition = _localPosition;
        rectTransform.AnchorMin = _anchorMin;
        rectTransform.AnchorMax = _anchorMax;
        rectTransform.Pivot = _pivot;
        // Place and size are measured from the anchors, so they are written after them.
        rectTransform.AnchoredPosition = _anchoredPosition;
        rectTransform.SizeDelta = _sizeDelta;
        rectTransform.LocalRotation = _rotation;
        rectTransform.LocalScale = _scale;
    }

    public override string ToString() =>
        $"_localPosition = {_localPosition}; _anchorMin = {_anchorMin}; _anchorMax = {_anchorMax}; " +
        $"_anchoredPosition = {_anchoredPosition}; _sizeDelta = {_sizeDelta}; _pivot = {_pivot}; " +
        $"_scale = {_scale}; _rotation = {_rotation}";
}
