using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

public sealed unsafe partial class RaylibGraphics
{
    private const int MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803;
    private const int Nearest = 0x2600, Linear = 0x2601, Trilinear = 0x2703, ClampToEdge = 0x812F, Repeat = 0x2901;

    private const int MostAtOnce = 1 << 18;      // pixels

    private readonly Dictionary<int, Target> _targets = [];
    private readonly Dictionary<int, int> _versions = [];      // also of deleted textures, as their numbers come again
    private readonly Dictionary<Vector2Int, (uint Depth, int Targets)> _depths = [];      // only used while drawing: targets of one size share it
    private Color32[] _premultiplied = new Color32[64 * 64];

    private readonly record struct Target(uint Framebuffer, Vector2Int Size);

    public int CreateTexture(Vector2Int size, ReadOnlySpan<Color32> pixels, TextureFilter filter = TextureFilter.Smooth)
    {
        if (size.X <= 0 || size.Y <= 0) throw new ArgumentException($"A texture can't be {size.X} × {size.Y} pixels large.");
        if (!pixels.IsEmpty && pixels.Length < size.X * size.Y)
            throw new ArgumentException($"A texture of {size.X} × {size.Y} pixels got only {pixels.Length}.");
        uint id;
        // Large pictures follow in strips, so that the buffer stays small.
        bool inStrips = !pixels.IsEmpty && size.X * size.Y > MostAtOnce;
        fixed (Color32* data = pixels.IsEmpty || inStrips ? default : Premultiply(pixels[..(size.X * size.Y)]))
            id = Rlgl.LoadTexture(data, size.X, size.Y, PixelFormat.UncompressedR8G8B8A8, 1);
        if (id == 0) throw new InvalidOperationException($"The graphics device has no room for a texture of {size.X} × {size.Y} pixels.");
        SetFilter((int)id, filter);
        Changes((int)id);
        if (!inStrips) return (int)id;
        for (int rows = Math.Max(1, MostAtOnce / size.X), y = 0; y < size.Y; y += rows)
            UpdateTexture((int)id, new RectInt(0, y, size.X, Math.Min(rows, size.Y - y)), pixels[(y * size.X)..]);
        return (int)id;
    }

    public void UpdateTexture(int texture, RectInt area, ReadOnlySpan<Color32> pixels)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        if (pixels.Length < area.Width * area.Height) throw new ArgumentException($"An area of {area.Width} × {area.Height} pixels got only {pixels.Length}.");
        fixed (Color32* data = Premultiply(pixels[..(area.Width * area.Height)]))
            Rlgl.UpdateTexture((uint)texture, area.X, area.Y, area.Width, area.Height, PixelFormat.UncompressedR8G8B8A8, data);
        Changes(texture);
        _texture = 0;
    }

    public int VersionOf(int texture) => _versions.GetValueOrDefault(texture);
    private void Changes(int texture) => CollectionsMarshal.GetValueRefOrAddDefault(_versions, texture, out _)++;

    public void DeleteTexture(int texture)
    {
        Rlgl.UnloadTexture((uint)texture);
        _texture = 0;
    }

    public int CreateTarget(Vector2Int size)
    {
        int texture = CreateTexture(size, []);
        uint framebuffer = Rlgl.LoadFramebuffer();
        var (depth, sharing) = _depths.GetValueOrDefault(size);
        if (sharing == 0) depth = Rlgl.LoadTextureDepth(size.X, size.Y, true);
        _depths[size] = (depth, sharing + 1);
        Rlgl.FramebufferAttach(framebuffer, (uint)texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        _targets[texture] = new Target(framebuffer, size);
        Gl.BindFramebuffer(Gl.Framebuffer, _view.Target == 0 ? 0 : _targets[_view.Target].Framebuffer);
        return texture;
    }

    /// The library deletes the attached depth with the framebuffer.
    public void DeleteTarget(int target)
    {
        if (!_targets.Remove(target, out var gone)) return;
        if (_view.Target == target) _view.Target = 0;
        var (depth, sharing) = _depths[gone.Size];
        if (sharing == 1) _depths.Remove(gone.Size);
        else
        {
            _depths[gone.Size] = (depth, sharing - 1);
            Rlgl.FramebufferAttach(gone.Framebuffer, 0, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        Rlgl.UnloadFramebuffer(gone.Framebuffer);
        DeleteTexture(target);
    }

    public void Soften(int target)
    {
        var size = _targets[target].Size;
        int levels;
        Rlgl.GenTextureMipmaps((uint)target, size.X, size.Y, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters((uint)target, MinFilter, Trilinear);
        _texture = 0;
    }

    public void SetFilter(int texture, TextureFilter filter)
    {
        uint id = (uint)texture;
        int between = filter == TextureFilter.Pixels ? Nearest : Linear;
        int beyond = filter == TextureFilter.Repeating ? Repeat : ClampToEdge;
        Rlgl.TextureParameters(id, MinFilter, between);
        Rlgl.TextureParameters(id, MagFilter, between);
        Rlgl.TextureParameters(id, WrapS, beyond);
        Rlgl.TextureParameters(id, WrapT, beyond);
        _texture = 0;
    }

    private ReadOnlySpan<Color32> Premultiply(ReadOnlySpan<Color32> pixels)
    {
        if (_premultiplied.Length < pixels.Length) _premultiplied = new Color32[pixels.Length];
        var into = _premultiplied.AsSpan(0, pixels.Length);
        Premultiplied.From(pixels, into);
        return into;
    }
}
