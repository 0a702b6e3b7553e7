/*
 * Creates a drawer for debugging, with its font and a screen camera of its own, and takes them
 * down again. They are made in OnInitService, and only outside the server with cheats or debug
 * tools on. Otherwise Drawer stays null, so callers must check it, and the service still reports
 * ready.
 */
using Core.DebugDraw;
using Game.Floor;

namespace Game.DevTools;

/// Owns the developers' drawer, where the build allows one.
public sealed partial class DebugDrawService(Transform root) : Service
{
    private const int CameraDepth = 1001, WidthForOneSize = 1080;      // above the interface; pixels
    private const float BackgroundAlpha = 0.65f;

    private FontParameters? _font;
    private Camera? _debugDrawCamera;

    /// None in the game that players get.
    public Drawer? Drawer { get; private set; }

    public override void OnInitService()
    {
        if (!Defines.SERVER && (Defines.ALLOW_CHEATS || DebugGlobals.HasTools)) CreateDrawer();
        SignalReady();
    }

    private void CreateDrawer()
    {
        _logger?.Log("Creating debug drawer");
        _font = DebugFont.Load();
        // Wider screens get larger text: 1080 pixels give 1080 / 1080 + 1 = 2.
        Drawer = new Drawer(new TextRenderer(_font, Host.Current.Screen.Size.X / WidthForOneSize + 1));
        Drawer.SetTextStyle(new TextStyling { BackgroundColor = Colors.Black with { A = BackgroundAlpha } });
        _debugDrawCamera = Helpers.CreateScreenCamera(root, CameraDepth);
        Helpers.AttachDrawerToCamera(Drawer, _debugDrawCamera);
    }

    public override void OnDestroyService()
    {
        // The camera tells whether anything was created. It has to let go of the drawer before the
        // drawer is disposed.
        if (_debugDrawCamera is null) return;
        Helpers.RemoveDrawerFromCamera(_debugDrawCamera);
        Drawer?.Dispose();
        _font?.FontTex.Destroy();
        (Drawer, _debugDrawCamera, _font) = (null, null, null);
    }
}
