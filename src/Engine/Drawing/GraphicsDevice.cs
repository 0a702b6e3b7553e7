namespace Engine;

/// What draws, and how it is spoken to.
public sealed record GraphicsDevice(string Card, string Maker, string Interface, string Version)
{
    public override string ToString() => $"{Card}, {Maker}, {Interface} {Version}";
}
