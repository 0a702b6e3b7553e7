/*
 * Lets a camera draw into a smaller texture and then stretches that over the window's area.
 * `Shrink` must come before `Spread`, since it makes the texture, which is kept until the size
 * changes.
 */
namespace Engine;

/// A camera's picture with fewer pixels than the window, which is then spread over it.
internal sealed class CoarsePicture : IDisposable
{
    private TargetTexture? _picture;

    /// The same view, in this picture.
    public View Shrink(in View view, float share)
    {
        // At least one pixel each way: 1920 by 1080 at a share of 0.5 gives 960 by 540, and a tiny
        // area never gives 0.
        var size = new Vector2Int(Math.Max(1, Maths.RoundToInt(view.Area.Width * share)), Math.Max(1, Maths.RoundToInt(view.Area.Height * share)));
        if (_picture is null || _picture.IsDestroyed || _picture.Size != size)
        {
            _picture?.Destroy();
            _picture = new TargetTexture("Coarse picture", size);
        }
        return view with { Target = _picture.DeviceId, Area = new RectInt(0, 0, size.X, size.Y) };
    }

    public void Spread(Painter painter, in View over)
    {
        // With both matrices at identity, corners from -1 to 1 fill the area exactly.
        painter.Graphics.Begin(over with { Clear = null, ClearDepth = false, ToEye = Matrix.Identity, Projection = Matrix.Identity });
        painter.Quad(new DrawState { Texture = _picture!.DeviceId, Blend = Blend.Opaque }, new Vector3(-1, -1, 0), new Vector3(-1, 1, 0), new Vector3(1, 1, 0),
            new Vector3(1, -1, 0), new Rect(0, 0, 1, 1), Color32.White);
        painter.Flush();
    }

    public void Dispose() => _picture?.Destroy();
}
