/*
 * Three independent ways to fit the interface to its surroundings. ScaleWithScreenAspect shrinks
 * an object on wide canvases, SimpleDownScaler shrinks one to fit a given rectangle, and
 * UiScalerByCamera gives its canvas a scale function based on a camera's pixel area.
 */
using Engine.Ui;

namespace Game.Ui;

/// Smaller on wide screens.
public sealed class ScaleWithScreenAspect : Component
{
    [Authored] private Vector2 _minAspect = new(9, 16);

    /// <summary>
    /// Runs once by itself; call Apply again after the canvas changes shape.
    /// </summary>
    protected override void OnFirstFrame() => Apply();

    public void Apply()
    {
        if (Object.GetInParents<Canvas>(inactiveToo: true) is not { } canvas) return;
        // With 9:16 (0.5625), a canvas of 1200 by 1600 (0.75) gives 0.5625 / 0.75 = 0.75. A
        // narrower one of 1000 by 2000 would give 1.125 and is capped at 1.
        float scale = MathF.Min(1, _minAspect.X / _minAspect.Y / (canvas.Rect.Width / canvas.Rect.Height));
        Transform.LocalScale = new Vector3(scale, scale, Transform.LocalScale.Z);
    }
}

/// Shrinks to fit into a rectangle, and never grows.
public sealed class SimpleDownScaler : Component
{
    [Authored] private UiRect _parentToFitInside = null!;
    [Authored] private bool _recalculate = true;

    private Vector2 _parentSize, _originalSize;
    private Vector3 _originalScale;

    /// <summary>
    /// Size and scale are captured once, before any shrinking, so that repeated updates start from
    /// the same values and don't add up.
    /// </summary>
    protected override void OnCreated() => (_originalSize, _originalScale) = (Rect.Size, Transform.LocalScale);

    protected override void Update()
    {
        var room = _parentToFitInside.Size;
        // Works only when the room has changed or a recalculation was asked for; a later change of
        // this object's own size isn't noticed.
        if (!_recalculate && room == _parentSize) return;
        (_parentSize, _recalculate) = (room, false);
        // The tighter side decides: 400 by 200 in a room of 200 by 150 gives min(0.5, 0.75) = 0.5.
        float scale = MathF.Min(1, MathF.Min(room.X / _originalSize.X, room.Y / _originalSize.Y));
        Transform.LocalScale = new Vector3(scale * _originalScale.X, scale * _originalScale.Y, _originalScale.Z);
    }
}

/// A canvas whose units go by a camera's picture, not by the width of the window.
public sealed class UiScalerByCamera : Component
{
    public enum ScreenMatchMode { MatchWidthOrHeight, Expand, Shrink }

    [Authored] private Camera? _camera;      // the interface's own unless there is another
    [Authored] private Vector2 _referenceResolution = new(Screen.LogicalWidth, 1365);
    [Authored] private ScreenMatchMode _screenMatchMode;
    [Authored] private float _matchWidthOrHeight;      // 0 for the width, 1 for the height

    protected override void OnEnabled()
    {
        // Hands over the method itself, so the canvas can ask for the current scale; OnDisabled
        // takes it back.
        if (Get<Canvas>() is { } canvas) canvas.Scaler = Scale;
    }

    protected override void OnDisabled()
    {
        if (Get<Canvas>() is { } canvas) canvas.Scaler = null;
    }

    private float Scale()
    {
        var pixels = (_camera ?? Interface.Current.Camera).PixelArea;
        float width = pixels.Width / _referenceResolution.X, height = pixels.Height / _referenceResolution.Y;
        // Expand takes the smaller ratio, so the whole reference area fits; Shrink takes the
        // larger. Otherwise the two are blended on a log scale: ratios 2 and 0.5 at a match of 0.5
        // become 2^0 = 1, where a plain average would give 1.25.
        return _screenMatchMode switch
        {
            ScreenMatchMode.Expand => MathF.Min(width, height),
            ScreenMatchMode.Shrink => MathF.Max(width, height),
            _ => MathF.Pow(2, Maths.Lerp(MathF.Log2(width), MathF.Log2(height), Maths.Clamp01(_matchWidthOrHeight))),
        };
    }
}
