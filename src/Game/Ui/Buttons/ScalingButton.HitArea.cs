using Engine.Ui;

namespace Game.Ui;

public partial class ScalingButton
{
    public Graphic? HitboxOverride { get; set; }
    public Vector2 ExtraHitBoxLeftTopMargin { get; set; }
    public Vector2 ExtraHitBoxRightBottomMargin { get; set; }

    /// Lets the touched area reach beyond the rectangle, or stay within it.
    public void UpdateHitbox()
    {
        if ((HitboxOverride ?? Object.GetInChildren<Graphic>()) is not { } graphic) return;
        Vector2 leftTop = _hitBoxLeftTopMargin + ExtraHitBoxLeftTopMargin, rightBottom = _hitBoxRightBottomMargin + ExtraHitBoxRightBottomMargin;
        // A button without margins keeps the place that its screen gave it.
        if (!_hasMargins && leftTop == Vector2.Zero && rightBottom == Vector2.Zero) return;
        _hasMargins = true;
        graphic.Rect.AnchoredPosition = new Vector2(rightBottom.X - leftTop.X, leftTop.Y - rightBottom.Y) / 2;
        graphic.Rect.SizeDelta = leftTop + rightBottom;
    }

    public void SetHitboxMargins(float left, float top, float right, float bottom)
    {
        (ExtraHitBoxLeftTopMargin, ExtraHitBoxRightBottomMargin) = (new Vector2(left, top), new Vector2(right, bottom));
        UpdateHitbox();
    }
}
