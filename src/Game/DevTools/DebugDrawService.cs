namespace Game.DevTools;

/// Texts and graphs over the screen. Nothing draws them yet.
public sealed class Drawer(SceneObject place) : IDisposable
{
    public void Dispose() => place.Destroy();
}

/// Owns the developers' drawer, where the build allows one.
public sealed class DebugDrawService(Transform root) : Service
{
    /// None in the game that players get.
    public Drawer? Drawer { get; private set; }

    // In pixels, while there is a drawer
    public int DebugScreenWidth => Drawer is null ? 0 : Host.Current.Screen.Size.X;
    public int DebugScreenHeight => Drawer is null ? 0 : Host.Current.Screen.Size.Y;

    public override void OnInitService()
    {
        if (!Defines.SERVER && Defines.ALLOW_CHEATS)
        {
            _logger?.Log("Creating debug drawer");
            Drawer = new Drawer(new SceneObject("Debug drawer", root));
        }
        SignalReady();
    }

    public override void OnDestroyService()
    {
        Drawer?.Dispose();
        Drawer = null;
    }
}
