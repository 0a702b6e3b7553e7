namespace Game.Floor;

/// Tells which authored record file below a folder has changed, by its relative path without the ending.
public sealed class AssetWatcher : IDisposable
{
    private FileSystemWatcher? _watcher;
    private readonly string _directory;
    private Action<string>? _onChange;

    public AssetWatcher(string directory, Action<string>? onChange)
    {
        (_directory, _onChange) = (directory, onChange);
        _watcher = new FileSystemWatcher(directory, "*.json")
        {
            IncludeSubdirectories = true,
            NotifyFilter = NotifyFilters.FileName | NotifyFilters.LastWrite,
        };
        _watcher.Created += OnChanged;
        _watcher.Changed += OnChanged;
        _watcher.Deleted += OnChanged;
        _watcher.Renamed += OnChanged;
        _watcher.Error += (_, error) => EngineConsole.Error(error.GetException(), "Watching assets");
        _watcher.EnableRaisingEvents = true;
    }

    private void OnChanged(object sender, FileSystemEventArgs change)
    {
        string path = PathTools.GetRelativePath(change.FullPath, _directory);
        _onChange?.Invoke(Path.ChangeExtension(path, null));      // a renamed file may have another ending now, or none
    }

    public void Dispose()
    {
        _watcher?.Dispose();
        _watcher = null;
        _onChange = null;
    }
}
