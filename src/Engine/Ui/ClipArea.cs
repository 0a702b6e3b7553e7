/*
 * Works out the pixels that a rectangle leaves visible, cut down by the clip areas around it. The
 * result is kept until the transform's version changes or Outer is set. Switching one on or off
 * raises the host's InterfaceVersion, which makes Interface collect its canvases anew.
 */
namespace Engine.Ui;

/// Nothing below this object is seen or touched outside its rectangle.
public sealed class ClipArea : Component
{
    private ClipArea? _outer;
    private int _version = -1;
    private RectInt _pixels;

    protected internal override void OnEnabled() => Host.InterfaceVersion++;
    protected internal override void OnDisabled() => Host.InterfaceVersion++;

    internal ClipArea? Outer { get => _outer; set => (_outer, _version) = (value, -1); }

    /// In the window, from its lower left.
    internal RectInt Pixels
    {
        get
        {
            if (_version == Transform.Version) return _pixels;
            Span<Vector3> corners = stackalloc Vector3[4];
            Rect.GetWorldCorners(corners);
            // Opposite corners are enough, and Min and Max allow for a mirrored rectangle.
            // Rounding goes outwards: 10.2 to 50.7 becomes 10 to 51.
            int left = Maths.FloorToInt(MathF.Min(corners[0].X, corners[2].X)), right = Maths.CeilToInt(MathF.Max(corners[0].X, corners[2].X));
            int bottom = Maths.FloorToInt(MathF.Min(corners[0].Y, corners[2].Y)), top = Maths.CeilToInt(MathF.Max(corners[0].Y, corners[2].Y));
            if (Outer?.Pixels is { } outer)
            {
                (left, right) = (Math.Max(left, outer.XMin), Math.Min(right, outer.XMax));
                (bottom, top) = (Math.Max(bottom, outer.YMin), Math.Min(top, outer.YMax));
            }
            _version = Transform.Version;
            // Areas that do not meet give a size of 0, not a negative one.
            return _pixels = new RectInt(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));
        }
    }
}
