using SkiaSharp;

namespace Engine.Desktop;

/// A film out of a WebP or GIF file.
internal sealed class MovingPicture : Film
{
    private const float AsShortAsNothing = 0.01f, Usual = 0.1f;      // seconds: what browsers make of pictures without a time

    private readonly SKCodec _codec;
    private readonly SKCodecFrameInfo[] _pictures;
    private readonly string _name;

    private MovingPicture(SKCodec codec, Vector2Int size, string name)
        : base(size, codec.FrameInfo.Select(static picture => picture.Duration / 1000f is > AsShortAsNothing and var length ? length : Usual)) =>
        (_codec, _pictures, _name) = (codec, codec.FrameInfo, name);

    public static MovingPicture Read(byte[] file, string name)
    {
        var codec = PictureFile.Open(new MemoryStream(file), name);
        if (codec.FrameCount > 1) return new MovingPicture(codec, new Vector2Int(codec.Info.Width, codec.Info.Height), name);
        codec.Dispose();
        throw new AssetException($"{name} is a picture that stands still, and no film.");
    }

    public override void Draw(int picture, int last, Color32[] pixels)
    {
        lock (_codec) DrawNow(picture, last, pixels);      // the last player of the same film may still be at it
    }

    private void DrawNow(int picture, int last, Color32[] pixels)
    {
        int needed = _pictures[picture].RequiredFrame;
        bool isThere = last >= needed && last < picture && last >= 0 && _pictures[last].DisposalMethod != SKCodecAnimationDisposalMethod.RestorePrevious;
        if (needed >= 0 && !isThere) DrawNow(last = needed, -1, pixels);
        PictureFile.Read(_codec, Size, pixels, new SKCodecOptions(picture, needed >= 0 ? last : -1), _name);
    }
}
