namespace Engine;

/// A font file. The window's assembly makes letters of it.
public sealed class FontAsset(string name, byte[] file) : EngineObject
{
    public override string Name { get; set; } = name;
    public byte[] File { get; } = file;
}
