namespace Engine.Desktop;

public sealed partial class Window
{
    /// Letters and pictures for the interface of a host.
    private static void ServeInterface(Host host)
    {
        var pages = new AtlasPages();
        float scale = host.Screen.Scale;
        host.Part<WordCache>().Typesetter = new SkiaTypesetter(pages);
        Assets.Register(new SpriteLoader(pages, () => scale));
    }
}
