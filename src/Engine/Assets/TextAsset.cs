namespace Engine;

/// A file under content/ as it stands.
public sealed class TextAsset(string name, byte[] bytes) : EngineObject
{
    public override string Name { get; set; } = name;
    public byte[] Bytes { get; } = bytes;
    public string Text => field ??= new StreamReader(new MemoryStream(Bytes)).ReadToEnd();
}

internal sealed class TextAssetLoader() : AssetLoader<TextAsset>(".txt", ".json", ".bytes")
{
    /// Any text can be loaded: that tells nothing about data.
    protected internal override bool IsFor(string address) => !address.EndsWith(".json") && base.IsFor(address);

    protected override object Read(AssetFile file) => new TextAsset(file.Address, file.ReadBytes());
}
