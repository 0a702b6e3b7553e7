using Engine;

/// The game's own files go to a folder that lasts for one test.
internal sealed class GameFolder : IDisposable
{
    private readonly string _before = GameFiles.Folder;

    public GameFolder() => GameFiles.Folder = Directory.CreateTempSubdirectory("game-").FullName;

    public void Dispose()
    {
        Directory.Delete(GameFiles.Folder, recursive: true);
        GameFiles.Folder = _before;
    }
}
