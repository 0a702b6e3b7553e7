using Engine.Ui;

namespace Engine.Desktop;

/// Paints what lies beside the game, once for each size of the window and each picture. Frames copy that.
internal sealed class WingsPainter(RaylibGraphics graphics)
{
    private readonly Painter _painter = new(graphics);
    private (RectInt Game, Vector2Int Window, int Picture, int Last, float Share) _painted;
    private int _target;

    public void Show(Wings wings, in RectInt game, Vector2Int window)
    {
        var view = new View { Area = new RectInt(-game.X, -game.Y, window.X, window.Y), ToEye = Matrix.Identity, Projection = Flat(window) };
        if (game.X == 0 || wings.Picture is null)      // a very tall window has nothing beside the game, but above and below it
        {
            graphics.Begin(view with { Clear = Palette.NightDark, ClearDepth = true });
            return;
        }

        var now = (game, window, wings.Picture.DeviceId, wings.Last?.DeviceId ?? 0, wings.Share);
        if (now != _painted) Paint(wings, game.X, new Vector2Int(window.X - game.Width, window.Y));
        _painted = now;

        graphics.Begin(view);
        float left = game.X / (float)(window.X - game.Width);
        var state = new DrawState { Texture = _target, Blend = Blend.Opaque };
        _painter.Quad(state, Matrix.Identity, new Rect(0, 0, game.X, window.Y), new Rect(0, 0, left, 1), Color32.White);
        _painter.Quad(state, Matrix.Identity, new Rect(game.XMax, 0, window.X - game.XMax, window.Y), new Rect(left, 0, 1 - left, 1), Color32.White);
        _painter.Flush();
    }

    /// Both sides, without the game between them.
    private void Paint(Wings wings, int left, Vector2Int size)
    {
        if (_target == 0 || (_painted.Window.X - _painted.Game.Width, _painted.Window.Y) != (size.X, size.Y))
        {
            if (_target != 0) graphics.DeleteTarget(_target);
            _target = graphics.CreateTarget(size);
            graphics.SetFilter(_target, TextureFilter.Pixels);
        }
        graphics.Begin(new View
        {
            Target = _target, Area = new RectInt(0, 0, size.X, size.Y), ToEye = Matrix.Identity, Projection = Flat(size), Clear = Palette.NightDark,
        });
        if (wings.Last is { } last && wings.Share < 1) Lay(last, 1);
        Lay(wings.Picture!, wings.Share);
        _painter.Flush();

        void Lay(Texture picture, float alpha)
        {
            var state = new DrawState { Texture = picture.DeviceId };
            float width = size.Y * picture.Size.X * 2f / picture.Size.Y;
            bool isMirrored = false;
            for (float away = 0; away < size.X - left; away += width, isMirrored = !isMirrored)
            {
                var (near, far) = isMirrored ? (1, -1) : (0, 1);
                _painter.Quad(state, Matrix.Identity, new Rect(left - away - width, 0, width, size.Y), new Rect(near, 0, far, 0.5f), Color.White.WithAlpha(alpha));
                _painter.Quad(state, Matrix.Identity, new Rect(left + away, 0, width, size.Y), new Rect(near, 0.5f, far, 0.5f), Color.White.WithAlpha(alpha));
            }
        }
    }

    private static Matrix Flat(Vector2Int size) => Matrix.Ortho(0, size.X, 0, size.Y, -1, 1);
}
