namespace Engine.Desktop;

/// Films out of WebP, GIF and AVI files, and out of others where there is a program for them.
internal static class FilmFile
{
    public static Film Read(byte[] file, string name)
    {
        try { return IsAvi(file) ? JpegFilm.Read(file, name) : MovingPicture.Read(file, name); }
        catch (AssetException) when (FilmConverter.IsThere) { }
        return JpegFilm.Read(FilmConverter.Convert(file, name), name);
    }

    private static bool IsAvi(ReadOnlySpan<byte> file) =>
        file is [(byte)'R', (byte)'I', (byte)'F', (byte)'F', _, _, _, _, (byte)'A', (byte)'V', (byte)'I', ..];
}
