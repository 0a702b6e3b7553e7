namespace Engine.Desktop;

internal sealed class PictureDecoder : IPictureDecoder
{
    public (Vector2Int Size, Color32[] Pixels) Decode(byte[] file, string name) => PictureFile.Decode(file, name);

    public Film DecodeFilm(byte[] file, string name) => FilmFile.Read(file, name);
    public bool ReadsAllFilms => FilmConverter.IsThere;
}
