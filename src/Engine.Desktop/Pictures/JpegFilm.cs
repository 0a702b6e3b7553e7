using SkiaSharp;

namespace Engine.Desktop;

/// A film out of an AVI file: JPEG pictures, each whole, and plain samples for its sound.
internal sealed class JpegFilm : Film
{
    private readonly byte[] _file;
    private readonly List<(int At, int Length)> _pictures;
    private readonly string _name;

    private JpegFilm(byte[] file, AviChunks chunks, Vector2Int size, string name) : base(size, Enumerable.Repeat(chunks.PictureTime, chunks.Pictures.Count))
    {
        (_file, _pictures, _name) = (file, chunks.Pictures, name);
        if (chunks.ReadSound(file, Length) is { } samples) Sound = new SoundClip(name, samples, chunks.Channels);
        else if (chunks.HasSound) EngineConsole.Warning($"{name} plays without its sound, which is not made of plain samples.");
    }

    public static JpegFilm Read(byte[] file, string name)
    {
        var chunks = new AviChunks(file);
        if (chunks.Pictures.Count == 0 || chunks.PictureTime <= 0) throw new AssetException($"{name} is a film without pictures.");
        using var first = Open(file, chunks.Pictures[0], name);
        return new JpegFilm(file, chunks, new Vector2Int(first.Info.Width, first.Info.Height), name);
    }

    private static SKCodec Open(byte[] file, (int At, int Length) picture, string name) =>
        PictureFile.Open(new MemoryStream(file, picture.At, picture.Length), name);

    public override void Draw(int picture, int last, Color32[] pixels)
    {
        using var codec = Open(_file, _pictures[picture], _name);
        PictureFile.Read(codec, Size, pixels, SKCodecOptions.Default, _name);
    }
}
