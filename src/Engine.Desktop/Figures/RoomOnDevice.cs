using Engine.Figures;
using Raylib_cs;
using SkiaSharp;

namespace Engine.Desktop;

/// The pictures that a room needs: patterns, and the light on its ground.
internal sealed unsafe class RoomOnDevice
{
    private const int Trilinear = 0x2703, Linear = 0x2601, MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, Clamp = 0x812F;

    private static readonly Dictionary<string, uint> Patterns = [];

    private readonly uint _light;

    public readonly Room Room;

    public RoomOnDevice(Room room)
    {
        Room = room;
        fixed (Color32* pixels = room.GroundLight)
            _light = Rlgl.LoadTexture(pixels, Room.GroundLightSize.X, Room.GroundLightSize.Y, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(_light, MinFilter, Linear);
        Rlgl.TextureParameters(_light, MagFilter, Linear);
        Rlgl.TextureParameters(_light, WrapS, Clamp);
        Rlgl.TextureParameters(_light, WrapT, Clamp);
    }

    public void Draw(FigureShader shader, FigureGraphics graphics)
    {
        Gl.ActiveTexture(Gl.Texture0 + 1);
        Gl.BindTexture(Gl.Texture2D, _light);
        Gl.ActiveTexture(Gl.Texture0);
        foreach (var part in Room.Parts)
        {
            FigureShader.Set(shader.Patterned, part.Pattern is null ? 0 : 1);
            FigureShader.Set(shader.Ground, part.IsGround ? 1 : 0);
            if (part.Pattern is not null) Gl.BindTexture(Gl.Texture2D, Pattern(part.Pattern));
            graphics.BufferOf(part.Mesh).Draw();
        }
    }

    public void Delete() => Rlgl.UnloadTexture(_light);

    /// Patterns are drawn twice as large as they are written, and repeat.
    private static uint Pattern(string name)
    {
        if (Patterns.TryGetValue(name, out uint known)) return known;

        var file = Host.Current.Part<AssetStore>().Index.Find($"figures/patterns/{name}.svg")!;
        using var svg = new Svg.Skia.SKSvg();
        var art = svg.Load(file.Path) ?? throw new AssetException($"{file.Address} is no vector art.");
        int width = (int)art.CullRect.Width * 2, height = (int)art.CullRect.Height * 2;
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(2);
        surface.Canvas.DrawPicture(art);
        using var pixels = surface.PeekPixels();
        uint texture = Rlgl.LoadTexture((void*)pixels.GetPixels(), width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        int levels;
        Rlgl.GenTextureMipmaps(texture, width, height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(texture, MinFilter, Trilinear);
        Rlgl.TextureParameters(texture, MagFilter, Linear);
        return Patterns[name] = texture;
    }
}
