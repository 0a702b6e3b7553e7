namespace Engine.Desktop;

internal sealed class FilmLoader() : AssetLoader<Film>([.. Film.Endings, .. Film.OtherEndings])
{
    protected override object Read(AssetFile file) => FilmFile.Read(file.ReadBytes(), "content/" + file.Address);

    /// Elsewhere such files are pictures.
    protected override bool IsFor(string address) => address.StartsWith("Films/", StringComparison.Ordinal);
}
