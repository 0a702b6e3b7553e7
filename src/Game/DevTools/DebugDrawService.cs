namespace Game.DevTools;

/// Texts and graphs over the screen. Nothing draws them yet.
public sealed class Drawer : IDisposable
{
    public void Dispose() { }
}

/// Owns the developers' drawer, where the build allows one.
public sealed class DebugDrawService(Transform root) : Service
{
    /// None in the game that players get.
    public Drawer? Drawer { get; private set; }

    public override void OnInitService()
    {
        if (!Defines.SERVER && Defines.ALLOW_CHEATS)
        {
            _logger?.Log($"Creating debug drawer under {root.Object.Name}");
            Drawer = new Drawer();
        }
        SignalReady();
    }

    public override void OnDestroyService()
    {
        Drawer?.Dispose();
        Drawer = null;
    }
}
