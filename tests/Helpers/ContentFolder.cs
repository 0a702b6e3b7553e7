/*
 * Writes the given texts below a fresh temporary directory, then builds a host whose asset store
 * indexes that directory. Disposing ends the host before the directory it loads from is deleted.
 */
using Engine;

/// A content folder for one test, and a host that loads from it.
public sealed class ContentFolder : IDisposable
{
    public readonly string Path = Directory.CreateTempSubdirectory("content-").FullName;

    public ContentFolder(params (string Address, string Text)[] files)
    {
        // An address may name subfolders, so its directory is made first.
        foreach (var (address, text) in files)
        {
            var path = System.IO.Path.Combine(Path, address);
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        Host = new Host();
        Host.SetPart(new AssetStore(new ContentIndex(Path)));
    }

    public Host Host { get; }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(Path, recursive: true);
    }
}
