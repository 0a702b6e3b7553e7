namespace Engine;

/// Reads picture files that come as bytes. The window's assembly puts one into its hosts.
public interface IPictureDecoder
{
    /// Straight alpha, rows from the top. A damaged file is an `AssetException` that names it.
    (Vector2Int Size, Color32[] Pixels) Decode(byte[] file, string name);

    /// The same for a film.
    Film DecodeFilm(byte[] file, string name) => throw new AssetException($"Nothing here plays films such as {name}.");

    /// With one of `Film.OtherEndings`, too.
    bool ReadsAllFilms => false;
}
