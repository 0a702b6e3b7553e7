using Engine.Figures;
using Raylib_cs;

namespace Engine.Desktop;

/// A room stands still: it is drawn once into a picture with depth, with some ground around the view. Frames show that picture
/// as their camera sees it: the floor is exact wherever the camera goes, what stands on it leans a little wrong until the next picture.
internal sealed unsafe class RoomPicture(RaylibGraphics graphics)
{
    private const int Finer = 2;              // drawn larger, for smooth edges
    private static readonly Vector2 Margin = new(0.18f, 0.1f);      // of the width, on each side: for a shake of 50 units and a turn of 4 degrees
    private const float Tall = 150;           // units: how high most things are

    private const string Vertex = """
        #version 330
        layout(location = 0) in vec2 corner;
        uniform mat4 toScreen; uniform vec4 depthRow; uniform vec4 widthRow;
        out vec2 at; out vec2 depth;
        void main()
        {
            vec4 place = vec4(corner, 0.0, 1.0);
            at = corner * 0.5 + 0.5;
            depth = vec2(dot(depthRow, place), dot(widthRow, place));
            gl_Position = toScreen * place;
        }
        """;

    private const string Fragment = """
        #version 330
        in vec2 at; in vec2 depth;
        uniform sampler2D picture; uniform sampler2D depths; uniform vec2 depthStep; uniform vec4 view;
        out vec4 outColor;
        void main()
        {
            float z = texture(depths, at).r * 2.0 - 1.0;
            gl_FragDepth = (depth.x + depthStep.x * z) / (depth.y + depthStep.y * z) * 0.5 + 0.5;
            float dark = clamp(length(gl_FragCoord.xy * view.xy + view.zw) - 1.273, 0.0, 1.0) * 0.59;      // as in `RoomBackdrop`
            outColor = vec4(mix(texture(picture, at).rgb, vec3(0.078, 0.039, 0.157), dark), 1.0);
        }
        """;

    private sealed record Layer(uint Framebuffer, uint Texture, uint Depth, Vector2Int Size)
    {
        public static Layer Make(Vector2Int size)
        {
            uint framebuffer = Rlgl.LoadFramebuffer(), texture = Rlgl.LoadTexture(null, size.X, size.Y, PixelFormat.UncompressedR8G8B8A8, 1);
            uint depth = Rlgl.LoadTextureDepth(size.X, size.Y, false);
            Rlgl.FramebufferAttach(framebuffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
            Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
            Rlgl.TextureParameters(texture, 0x2800, 0x2601);      // linear: it is shown between its pixels
            Rlgl.TextureParameters(texture, 0x2801, 0x2601);
            return new Layer(framebuffer, texture, depth, size);
        }

        /// The library deletes the attached depth with the framebuffer.
        public void Delete()
        {
            Rlgl.UnloadFramebuffer(Framebuffer);
            Rlgl.UnloadTexture(Texture);
        }
    }

    private Layer? _layer, _finer;
    private uint _program, _corners, _array;
    private int _toScreen, _depthRow, _widthRow, _depthStep, _area;
    private Room? _room;
    private Matrix _toClip, _fromClip;              // between the room and the picture
    private Matrix _change, _toPicture;             // from the picture's clip space to that of the view, and the way back on the floor
    private Matrix _onScreen;

    /// Shows this room exactly as it is seen now.
    public bool IsExact { get; private set; }

    /// From wherever.
    public bool Shows(Room room, Vector2Int view) => _room == room && _layer?.Size == Wide(view);

    /// Finds out how the picture lies in a view that sees the room through `toClip`. False when it doesn't fill it, or looks wrong from there.
    public bool Fits(Room room, in Matrix toClip, Vector2Int view, float mostWrong)
    {
        IsExact = false;
        if (!Shows(room, view)) return false;
        IsExact = Widened(toClip, view) == _toClip;
        _change = toClip * _fromClip;

        // The floor as a plane in the picture's depth: z = p x + q y + r.
        var (p, q, r) = (-_fromClip[1, 0] / _fromClip[1, 2], -_fromClip[1, 1] / _fromClip[1, 2], -_fromClip[1, 3] / _fromClip[1, 2]);
        var d = _change;
        _onScreen = new Matrix(
            d[0, 0] + d[0, 2] * p, d[0, 1] + d[0, 2] * q, 0, d[0, 3] + d[0, 2] * r,
            d[1, 0] + d[1, 2] * p, d[1, 1] + d[1, 2] * q, 0, d[1, 3] + d[1, 2] * r,
            0, 0, 1, 0,
            d[3, 0] + d[3, 2] * p, d[3, 1] + d[3, 2] * q, 0, d[3, 3] + d[3, 2] * r);
        _toPicture = _onScreen.Inverse;
        for (int i = 0; i < 4; i++)
        {
            var corner = _toPicture.MultiplyPoint(new Vector3(i % 2 * 2 - 1, i / 2 * 2 - 1, 0));
            if (!(MathF.Abs(corner.X) <= 1 && MathF.Abs(corner.Y) <= 1)) return false;
        }

        var top = _fromClip.MultiplyPoint(new Vector3(0, 0, r)) + new Vector3(0, Tall, 0);
        var wrong = toClip.MultiplyPoint(top) - _onScreen.MultiplyPoint(_toClip.MultiplyPoint(top) with { Z = 0 });
        return new Vector2(wrong.X * view.X, wrong.Y * view.Y).Length / 2 <= mostWrong;
    }

    /// What is drawn until `End` goes into the picture. Gives the area to draw in.
    public RectInt Begin(Room room, in Matrix toWorld)
    {
        var area = graphics.DeviceArea;
        var view = new Vector2Int(area.Width, area.Height);
        var size = Wide(view);
        if (_layer is null || _layer.Size != size)
        {
            _layer?.Delete();
            _layer = Layer.Make(size);
        }
        _finer = Layer.Make(size * Finer);
        (_room, _toClip) = (room, Widened(graphics.ToClip * toWorld, view));
        _fromClip = _toClip.Inverse;
        graphics.Divert(_finer.Framebuffer, _finer.Size, new RectInt(0, 0, size.X, size.Y), Widened(graphics.ToClip, view));
        return new RectInt(0, 0, _finer.Size.X, _finer.Size.Y);
    }

    public void End()
    {
        var (from, to) = (_finer!, _layer!);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, from.Framebuffer);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to.Framebuffer);
        Gl.Disable(Gl.ScissorTest);
        Gl.BlitFramebuffer(0, 0, from.Size.X, from.Size.Y, 0, 0, to.Size.X, to.Size.Y, Gl.ColorBit, 0x2601);
        Gl.BlitFramebuffer(0, 0, from.Size.X, from.Size.Y, 0, 0, to.Size.X, to.Size.Y, Gl.DepthBit, 0x2600);
        from.Delete();
        _finer = null;
        graphics.Begin(graphics.View with { Clear = null, ClearDepth = false });
    }

    /// Into the view that `Fits` was asked about.
    public void Show()
    {
        using var loan = graphics.Lend();
        if (_program == 0) Prepare();
        Gl.UseProgram(_program);
        Gl.Disable(Gl.Blend);
        Gl.DepthFunc(Gl.Always);
        FigureShader.Set(_toScreen, [_onScreen]);
        var d = _change;
        FigureShader.Set(_depthRow, new Vector4(d[2, 0], d[2, 1], 0, d[2, 3]));
        FigureShader.Set(_widthRow, new Vector4(d[3, 0], d[3, 1], 0, d[3, 3]));
        FigureShader.Set(_depthStep, new Vector2(d[2, 2], d[3, 2]));
        var area = graphics.DeviceArea;
        var step = new Vector2(3.128f / area.Width, 3.128f / area.Height);
        FigureShader.Set(_area, new Vector4(step.X, step.Y, -step.X * area.Center.X, -step.Y * area.Center.Y - 0.073f));
        Gl.ActiveTexture(Gl.Texture0 + 1);
        Gl.BindTexture(Gl.Texture2D, _layer!.Depth);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, _layer.Texture);
        Gl.BindVertexArray(_array);
        Gl.DrawElements(Gl.Triangles, 6, Gl.UnsignedInt, null);
    }

    private void Prepare()
    {
        _program = Gl.Compile(Vertex, Fragment);
        (_toScreen, _depthRow, _widthRow, _depthStep, _area) = (Find("toScreen"), Find("depthRow"), Find("widthRow"), Find("depthStep"), Find("view"));
        Gl.UseProgram(_program);
        int second = 1;
        Rlgl.SetUniform(Find("depths"), &second, (int)ShaderUniformDataType.Int, 1);

        _array = Rlgl.LoadVertexArray();
        Gl.BindVertexArray(_array);
        float* corners = stackalloc float[] { -1, -1, 1, -1, 1, 1, -1, 1 };
        int* order = stackalloc int[] { 0, 1, 2, 0, 2, 3 };
        _corners = Rlgl.LoadVertexBuffer(corners, 8 * sizeof(float), false);
        Rlgl.LoadVertexBufferElement(order, 6 * sizeof(int), false);
        Rlgl.SetVertexAttribute(0, 2, (int)Gl.Float, false, 8, 0);
        Rlgl.EnableVertexAttribute(0);

        int Find(string name) => Gl.FindUniform(_program, name);
    }

    private static Vector2Int Wide(Vector2Int view) => view + new Vector2Int((int)(view.X * Margin.X), (int)(view.X * Margin.Y)) * 2;

    private static Matrix Widened(in Matrix toClip, Vector2Int view)
    {
        var wide = Wide(view);
        return Matrix.Scale(new Vector3(view.X / (float)wide.X, view.Y / (float)wide.Y, 1)) * toClip;
    }
}
