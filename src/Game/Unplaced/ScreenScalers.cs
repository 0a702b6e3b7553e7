/*
 * Scales interface elements by three independent means: a component that fits the canvas aspect,
 * one that checks its container in each update, and a function that computes a scale from pixel
 * sizes. Both components cap their factor at 1.
 */
using Engine.Ui;

namespace Game.Unplaced;

/// Smaller on wide screens.
public sealed class ScaleWithScreenAspect : Component
{
    [Authored] private Vector2 _minAspect = new(9, 16);

    /// <summary>
    /// Runs once, so a canvas that changes shape later needs another call to Apply.
    /// </summary>
    protected override void OnFirstFrame() => Apply();

    public void Apply()
    {
        // Without a canvas above it the scale stays as it is.
        if (Object.GetInParents<Canvas>(inactiveToo: true) is not { } canvas) return;
        // A canvas of 900 by 1200 has aspect 0.75, so the default 9 to 16 gives 0.5625 / 0.75 =
        // 0.75. Canvases narrower than the reference stay at 1.
        float scale = MathF.Min(1, _minAspect.X / _minAspect.Y / (canvas.Rect.Width / canvas.Rect.Height));
        Transform.LocalScale = new Vector3(scale, scale, Transform.LocalScale.Z);
    }
}

/// Shrinks to fit into a rectangle, and never grows.
public sealed class SimpleDownScaler : Component
{
    [Authored] private UiRect _parentToFitInside = null!;
    /// <summary>
    /// True forces a fit in the next Update, which then sets it to false.
    /// </summary>
    [Authored] private bool _recalculate = true;

    private Vector2 _parentSize, _originalSize;
    private Vector3 _originalScale;

    /// <summary>
    /// Taken before any scaling, so later fits start from the original values and do not compound.
    /// </summary>
    protected override void OnCreated() => (_originalSize, _originalScale) = (Rect.Size, Transform.LocalScale);

    protected override void Update()
    {
        var room = _parentToFitInside.Size;
        if (!_recalculate && room == _parentSize) return;
        (_parentSize, _recalculate) = (room, false);
        // The tighter axis decides: 200 by 100 in a room of 100 by 80 gives min(0.5, 0.8) = 0.5.
        float scale = MathF.Min(1, MathF.Min(room.X / _originalSize.X, room.Y / _originalSize.Y));
        Transform.LocalScale = new Vector3(scale * _originalScale.X, scale * _originalScale.Y, _originalScale.Z);
    }
}

/// How large the interface is for a camera's picture. Canvases follow the window by themselves.
public static class UiScalerByCamera
{
    public enum MatchMode { MatchWidthOrHeight, Expand, Shrink }

    public static float ScaleFor(Vector2 pixels, Vector2 reference, MatchMode mode, float match)
    {
        float width = pixels.X / reference.X, height = pixels.Y / reference.Y;
        // The default blends in logarithms, from width at match 0 to height at 1. Ratios of 2 and
        // 0.5 at match 0.5 give 2 to the power 0, so 1, where a plain average would give 1.25.
        return mode switch
        {
            MatchMode.Expand => MathF.Min(width, height),
            MatchMode.Shrink => MathF.Max(width, height),
            _ => MathF.Pow(2, Maths.Lerp(MathF.Log2(width), MathF.Log2(height), Maths.Clamp01(match))),
        };
    }
}
