using Raylib_cs;

namespace Engine.Desktop;

/// A picture with depth that is drawn once, twice as large for smooth edges, and then copied into every frame.
internal sealed unsafe class RestingPicture
{
    private const int Nearest = 0x2600, Linear = 0x2601;
    private const int Finer = 2;

    private sealed record Layer(uint Framebuffer, uint Texture, int Width, int Height)
    {
        public static Layer Make(int width, int height)
        {
            uint framebuffer = Rlgl.LoadFramebuffer(), texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
            Rlgl.FramebufferAttach(framebuffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
            Rlgl.FramebufferAttach(framebuffer, Rlgl.LoadTextureDepth(width, height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
            return new Layer(framebuffer, texture, width, height);
        }

        /// The library deletes the attached depth with the framebuffer.
        public void Delete()
        {
            Rlgl.UnloadFramebuffer(Framebuffer);
            Rlgl.UnloadTexture(Texture);
        }
    }

    private Layer? _layer, _finer;
    private bool _isTried;

    /// Some devices can't copy into a window whose depth is of another kind. They are fast enough without.
    public bool IsUseless { get; private set; }

    /// What is drawn until `End` goes into the picture. Gives the area to draw in.
    public RectInt Begin(RectInt area)
    {
        if (_layer is null || (_layer.Width, _layer.Height) != (area.Width, area.Height))
        {
            _layer?.Delete();
            _layer = Layer.Make(area.Width, area.Height);
        }
        _finer = Layer.Make(area.Width * Finer, area.Height * Finer);
        Gl.BindFramebuffer(Gl.Framebuffer, _finer.Framebuffer);
        Gl.Viewport(0, 0, _finer.Width, _finer.Height);
        Gl.Disable(Gl.ScissorTest);
        Gl.DepthMask(1);
        Gl.Clear(Gl.ColorBit | Gl.DepthBit);
        return new RectInt(0, 0, _finer.Width, _finer.Height);
    }

    public void End()
    {
        Copy(_finer!, _layer!.Framebuffer, new RectInt(0, 0, _layer.Width, _layer.Height));
        _finer!.Delete();
        _finer = null;
    }

    /// Into the window.
    public void Copy(RectInt area)
    {
        while (!_isTried && Gl.GetError() != 0) { }
        Copy(_layer!, 0, area);
        IsUseless |= !_isTried && Gl.GetError() != 0;
        _isTried = true;
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.Viewport(area.X, area.Y, area.Width, area.Height);
    }

    private static void Copy(Layer from, uint to, RectInt area)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, from.Framebuffer);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to);
        var (left, bottom, right, top) = (area.X, area.Y, area.X + area.Width, area.Y + area.Height);
        if (from.Width == area.Width) Gl.BlitFramebuffer(0, 0, from.Width, from.Height, left, bottom, right, top, Gl.ColorBit | Gl.DepthBit, Nearest);
        else
        {
            Gl.BlitFramebuffer(0, 0, from.Width, from.Height, left, bottom, right, top, Gl.ColorBit, Linear);
            Gl.BlitFramebuffer(0, 0, from.Width, from.Height, left, bottom, right, top, Gl.DepthBit, Nearest);
        }
    }
}
