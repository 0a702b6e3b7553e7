namespace Engine.Desktop;

/// Draws through OpenGL 3.3 in the context of the drawing library's window. Pixels leave the shaders with their alpha multiplied in,
/// so that pictures drawn into a texture can be drawn again like any other.
public sealed unsafe partial class RaylibGraphics : IGraphics
{
    private readonly TriangleBuffer _stream;
    private readonly int _white;
    private readonly WingsPainter _beside;
    private RectInt _windowArea;
    private View _view;
    private Vector2Int _targetSize;
    private Matrix _toClip = Matrix.Identity;
    private bool _windowIsFresh;

    internal RaylibGraphics(bool smoothsEdges)
    {
        SmoothsEdges = smoothsEdges;
        Gl.Load();
        _stream = new TriangleBuffer();
        _white = CreateTexture(Vector2Int.One, [Color32.White], TextureFilter.Pixels);
        AddShader("", "void main() { outColor = texture(image, at) * paint; }");
        AddCommonShaders();
        _beside = new WingsPainter(this);
    }

    public GraphicsDevice Device => Gl.Describe();
    public int Memory => Gl.CountMemory();
    public Vector2Int Size => new(_windowArea.Width, _windowArea.Height);
    public bool SmoothsEdges { get; }

    /// What is drawn now is seen so.
    public ref readonly View View => ref _view;

    /// From the world to the device's clip space, as shaders need it.
    public ref readonly Matrix ToClip => ref _toClip;

    /// What a window that is wider than the game shows there.
    internal Wings Wings { get; set; } = new();

    /// The view's area in device pixels, which count what lies beside the game, too.
    internal RectInt DeviceArea { get; private set; }

    /// Calls sent to the device since the start.
    public int Calls { get; private set; }

    /// What the device has complained of since the last question. Asking may take long: for tests.
    public string? Error => Gl.GetError() is not 0 and var code ? $"OpenGL reports error 0x{code:X}." : null;

    internal void BeginFrame(RectInt windowArea, Vector2Int window)
    {
        (_windowArea, _windowIsFresh) = (windowArea, false);
        ForgetState();
        if (windowArea.Size != window) _beside.Show(Wings, windowArea, window);
        _windowIsFresh = true;
    }

    public void Begin(in View view)
    {
        _view = view;
        bool isWindow = view.Target == 0;
        var area = view.Area;
        _toClip = view.Projection * view.ToEye;
        if (isWindow)
        {
            Gl.BindFramebuffer(Gl.Framebuffer, 0);
            _targetSize = Size;
            area = new RectInt(area.X + _windowArea.X, area.Y + _windowArea.Y, area.Width, area.Height);
            bool clearsAll = view is { Clear: not null, ClearDepth: true } && area == _windowArea;
            if (_windowIsFresh && !clearsAll) ClearWindow();
            _windowIsFresh = false;
        }
        else
        {
            // Textures have their first row on top, the device's pictures have it at the bottom: draw upside down.
            var target = _targets[view.Target];
            Changes(view.Target);
            Gl.BindFramebuffer(Gl.Framebuffer, target.Framebuffer);
            _targetSize = target.Size;
            area = new RectInt(area.X, target.Size.Y - area.Y - area.Height, area.Width, area.Height);
            _toClip = Matrix.Scale(new Vector3(1, -1, 1)) * _toClip;
        }

        DeviceArea = area;
        Gl.Viewport(area.X, area.Y, area.Width, area.Height);
        Gl.FrontFace(isWindow ? Gl.CounterClockwise : Gl.Clockwise);
        _viewNumber++;
        if (view.Clear is null && !view.ClearDepth) return;

        SetDepth(test: true, write: true);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(area.X, area.Y, area.Width, area.Height);
        if (view.Clear is { } color) Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        Gl.Clear((view.Clear is null ? 0 : Gl.ColorBit) | (view.ClearDepth ? Gl.WholeDepth : 0));
        _clipKnown = false;
    }

    /// What follows goes into a framebuffer of somebody else, whose picture is `area`, until the next `Begin`.
    internal void Divert(uint framebuffer, Vector2Int pixels, in RectInt area, in Matrix toClip)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        (DeviceArea, _toClip) = (area, toClip);
        Gl.Viewport(0, 0, pixels.X, pixels.Y);
        _viewNumber++;
        SetClip(null);
        SetDepth(test: true, write: true);
        Gl.Clear(Gl.ColorBit | Gl.WholeDepth);
    }

    /// The window's old picture may be any of the last ones.
    private void ClearWindow()
    {
        SetDepth(test: true, write: true);
        _clipKnown = false;
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(_windowArea.X, _windowArea.Y, _windowArea.Width, _windowArea.Height);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBit | Gl.WholeDepth);
    }

    public void Draw(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices, in DrawState state)
    {
        if (indices.IsEmpty) return;
        Apply(state, _toClip, place: null);
        _stream.Fill(vertices, indices);
        Gl.DrawElements(Gl.Triangles, indices.Length, Gl.UnsignedInt, null);
        Calls++;
    }

    public void Read(int target, RectInt area, Span<Color32> pixels)
    {
        if (pixels.Length < area.Width * area.Height) throw new ArgumentException($"{area.Width} × {area.Height} pixels don't fit into {pixels.Length}.");
        bool isWindow = target == 0;
        Gl.BindFramebuffer(Gl.Framebuffer, isWindow ? 0 : _targets[target].Framebuffer);
        var (x, y) = isWindow ? (area.X + _windowArea.X, area.Y + _windowArea.Y) : (area.X, _targets[target].Size.Y - area.Y - area.Height);
        Gl.PixelStore(Gl.PackAlignment, 1);
        fixed (Color32* into = pixels) Gl.ReadPixels(x, y, area.Width, area.Height, Gl.Rgba, Gl.UnsignedByte, into);
        Gl.BindFramebuffer(Gl.Framebuffer, _view.Target == 0 ? 0 : _targets[_view.Target].Framebuffer);

        if (!isWindow)
        {
            Premultiplied.Undo(pixels[..(area.Width * area.Height)]);
            return;
        }
        for (int top = 0, bottom = area.Height - 1; top < bottom; top++, bottom--)
            for (int i = 0; i < area.Width; i++)
                (pixels[top * area.Width + i], pixels[bottom * area.Width + i]) = (pixels[bottom * area.Width + i], pixels[top * area.Width + i]);
        foreach (ref var pixel in pixels[..(area.Width * area.Height)]) pixel.A = 255;
    }
}
