namespace Engine;

/// Makes assets of one type out of files. `extensions` are those that an address may leave out, such as ".png".
public abstract class AssetLoader<T>(params string[] extensions) : AssetLoader(extensions) where T : class
{
    /// In the background: all the work that needs neither scenes nor the graphics device. Name other assets with `file.Need`.
    protected abstract object Read(AssetFile file);

    /// On the main thread, once everything that was needed is loaded or has failed.
    protected virtual T Finish(AssetFile file, object read) => (T)read;

    protected virtual void Free(T asset) { }

    internal override Type AssetType => typeof(T);
    internal override object ReadFile(AssetFile file) => Read(file);
    internal override object FinishAsset(AssetFile file, object read) => Finish(file, read);
    internal override void FreeAsset(object asset)
    {
        Free((T)asset);
        if (asset is EngineObject engineObject) engineObject.IsDestroyed = true;
    }
}

public abstract class AssetLoader
{
    private protected AssetLoader(string[] extensions) => Extensions = extensions;

    public IReadOnlyList<string> Extensions { get; }

    /// Is a file meant for this loader? Several may share an extension.
    protected internal virtual bool IsFor(string address) => Extensions.Any(extension => address.EndsWith(extension, StringComparison.Ordinal));

    internal abstract Type AssetType { get; }
    internal abstract object ReadFile(AssetFile file);
    internal abstract object FinishAsset(AssetFile file, object read);
    internal abstract void FreeAsset(object asset);
}

/// A file under content/ that is being loaded, and what else it needs.
public sealed class AssetFile
{
    internal readonly List<AssetHandle> Needs = [];

    /// Of what it needs, that which could not be loaded: it does without. One line each.
    internal readonly List<string> Missing = [];

    internal readonly ContentIndex Index;

    internal AssetFile(ContentIndex index, string address, string path, string part) => (Index, Address, Path, Part) = (index, address, path, part);

    /// The path below content/, with slashes: messages name it.
    public string Address { get; }
    public string Path { get; }

    /// What stands between the brackets of `Atlas[sprite]`; empty for the whole file.
    public string Part { get; }

    public byte[] ReadBytes()
    {
        WrittenMembers.Listener?.AddFile(Path);
        return File.ReadAllBytes(Path);
    }

    public string ReadText()
    {
        WrittenMembers.Listener?.AddFile(Path);
        return File.ReadAllText(Path);
    }

    /// Called while reading: the asset is loaded before `Finish`, claimed as long as this one, and may have failed.
    public AssetHandle<T> Need<T>(string address) where T : class
    {
        var handle = new AssetHandle<T>(address);
        Needs.Add(handle);
        return handle;
    }

    internal AssetHandle Need(Type type, string address)
    {
        var handle = AssetHandle.Of(type, address);
        Needs.Add(handle);
        return handle;
    }
}
