namespace Engine.Figures;

/// Without a graphics card, the edges of a small figure look ragged. It is drawn apart then, at twice its size, into a picture that is kept for a moment.
public sealed partial class FigureView
{
    private const int Finer = 2;
    private const float PictureTime = 1 / 20f;      // seconds
    private const float Margin = 0.78f;             // of the height, from the middle

    private TargetTexture? _picture;
    private float _pictureAge = float.PositiveInfinity;

    /// On maps, in lists: as small as a thumb.
    public bool IsSmall { get; set; }

    private void DrawPicture(Painter painter, Camera camera, IFigureGraphics graphics)
    {
        var (view, toEye) = (camera.View, camera.ToEye);
        var middle = Transform.PointToWorld(new Vector3(0, Figure!.Height / 2, 0));
        float reach = Transform.VectorToWorld(Vector3.Up).Length * Figure.Height * Margin, pixels = view.Area.Height / (2 * camera.HalfHeight);
        int side = Maths.CeilToInt(2 * reach * pixels * Finer);
        if (side <= 0) return;

        if (_picture is null || _picture.Size.X != side)
        {
            _picture?.Destroy();
            (_picture, _pictureAge) = (new TargetTexture(Name, new Vector2Int(side, side)), float.PositiveInfinity);
        }
        if (_pictureAge >= PictureTime)
        {
            // All would come due in the same frame.
            _pictureAge = float.IsInfinity(_pictureAge) ? PictureTime * (InstanceId % 3) / 3 : _pictureAge % PictureTime;
            var eye = toEye.MultiplyPoint3x4(middle);
            painter.Graphics.Begin(new View
            {
                Target = _picture.DeviceId, Area = new RectInt(0, 0, side, side), ToEye = toEye, Clear = Color.Clear, ClearDepth = true,
                Projection = Matrix.Ortho(eye.X - reach, eye.X + reach, eye.Y - reach, eye.Y + reach, camera.Near, camera.Far),
            });
            DrawFigure(graphics, Finer * Host.Screen.Scale);
            painter.Graphics.Begin(view with { Clear = null, ClearDepth = false });
        }
        var (right, up) = (camera.Transform.Right * reach, camera.Transform.Up * reach);
        painter.Quad(new DrawState { Texture = _picture.DeviceId }, middle - right - up, middle - right + up, middle + right + up, middle + right - up,
            new Rect(0, 0, 1, 1), Color32.White);
    }
}
