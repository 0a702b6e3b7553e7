namespace Engine.Desktop;

public sealed partial class Window
{
    /// Letters and pictures for the interface of a host.
    private static void ServeInterface(Host host)
    {
        var room = new ArtRoom(host);
        host.Part<WordCache>().Typesetter = room.Letters;
        Assets.Register(new SpriteLoader(room));
    }
}
