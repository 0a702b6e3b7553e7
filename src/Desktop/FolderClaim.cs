using Engine;

/// Keeps a second game off the same files: both would overwrite each other's progress. The system lets go of it however the game ends.
internal sealed class FolderClaim : IDisposable
{
    private readonly FileStream? _file;

    public FolderClaim()
    {
        string path = GameFiles.PathOf("running.lock");
        try { _file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException) { IsTaken = File.Exists(path); }      // else the disk is full, and the game tells that later
        catch (UnauthorizedAccessException) { }
    }

    public bool IsTaken { get; }

    public void Dispose() => _file?.Dispose();
}
