namespace Engine.Desktop;

/// Films out of WebP, GIF and AVI files.
internal static class FilmFile
{
    public static Film Read(byte[] file, string name) =>
        file.AsSpan() is [(byte)'R', (byte)'I', (byte)'F', (byte)'F', _, _, _, _, (byte)'A', (byte)'V', (byte)'I', ..] ? JpegFilm.Read(file, name)
            : MovingPicture.Read(file, name);
}
