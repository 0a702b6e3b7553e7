/*
 * Fits its rectangle into the part of the screen that bars and cutouts leave free. RefreshSafeArea
 * works out that area in screen pixels and stores it; Apply turns it into canvas units. Both run
 * on the first frame, and later LateUpdate measures every frame but applies only when the area or
 * the resolution has changed.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Meta;

/// Keeps a rectangle, or the padding of a layout group, clear of the top bar and of the menu's page buttons.
public sealed class SafeArea : Component
{
    [Authored] private bool _applyAutoTopBarOffset = true, _applyAutoNavBarOffset, _ignoreBottomSafeArea;

    private Rect _safeArea, _lastSafeArea;
    private Vector2Int _lastResolution;
    private LayoutGroup? _layoutGroup;
    private Vector4 _padding;      // as it was authored: left, bottom, right, top
    private MainMenuPanelBase? _panel;
    private Canvas? _canvas;

    protected override void OnFirstFrame()
    {
        (_canvas, _panel) = (Object.GetInParents<Canvas>(inactiveToo: true), Object.GetInParents<MainMenuPanelBase>(inactiveToo: true));
        if ((_layoutGroup = Get<LayoutGroup>()) is { } group) _padding = group.Padding;
        RefreshSafeArea();
        (_lastResolution, _lastSafeArea) = (Host.Screen.Size, _safeArea);
        Apply();
    }

    protected override void LateUpdate()
    {
        RefreshSafeArea();
        if (_safeArea.Equals(_lastSafeArea) && Host.Screen.Size == _lastResolution) return;
        (_lastResolution, _lastSafeArea) = (Host.Screen.Size, _safeArea);
        Apply();
    }

    public void RefreshSafeArea()
    {
        // The panel it lies in is asked first, then the main menu if the flag allows, then the
        // device's own area.
        var area = _panel?.GetMenuPanelSafeAreaRect() ?? (_applyAutoNavBarOffset ? MainMenuScene.Instance?.GetMenuPanelSafeAreaRect() : null) ?? Shell.SafeArea;
        // Y counts from the bottom, so a smaller height lowers the top edge.
        if (_applyAutoTopBarOffset && _canvas is { } canvas && Rozaru.TopBar.Get() is { } bar) area.Height -= bar.GetTopBarAbsoluteRect(canvas.Order).Height;
        // Moves the bottom edge to 0 and keeps the top: Y 40 with height 900 becomes Y 0 with
        // height 940.
        if (_ignoreBottomSafeArea) area = new Rect(area.X, 0, area.Width, area.YMax);
        _safeArea = area;
    }

    public void Apply()
    {
        if (_canvas is not { } canvas) return;
        var screen = Host.Screen.Size;
        float unitsPerPixel = canvas.Rect.Height / screen.Y;
        if (_layoutGroup is { } group)
        {
            float top = ((UiRect)Transform.Parent!).Height - unitsPerPixel * _safeArea.YMax;
            // Starts from the authored padding, so that repeated calls don't add up.
            group.Padding = new Vector4(_padding.X, _padding.Y + (int)(unitsPerPixel * _safeArea.Y), _padding.Z, _padding.W + (int)top);
            return;
        }
        EngineConsole.Info($"SafeArea:{_safeArea}  screen:{screen.X}x{screen.Y}  canvasHeight:{canvas.Rect.Height}");
        (Rect.AnchorMin, Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        Rect.OffsetMin = new Vector2(_safeArea.X, _safeArea.Y) * unitsPerPixel;
        // Counts from the upper right corner, so an inset is negative: YMax 3000 on a screen of
        // 3200 gives -200 pixels.
        Rect.OffsetMax = new Vector2(_safeArea.XMax - screen.X, _safeArea.YMax - screen.Y) * unitsPerPixel;
    }
}
