namespace Engine.Desktop;

public sealed partial class Window
{
    /// Letters and pictures for the interface of a host. It needs no window: checks and tests load pictures too.
    public static void ServeInterface(Host host)
    {
        var room = new ArtRoom(host);
        host.Part<WordCache>().Typesetter = room.Letters;
        Assets.Register(new SpriteLoader(room));
        Assets.Register(new TextureLoader());
        Assets.Register(new FontLoader());
        Assets.Register(new FilmLoader());
    }
}
