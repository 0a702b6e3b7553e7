using Engine.Ui;
using Game.Battle;

namespace Game.Client;

/// Fits the tilted camera so that the room fills the screen's width and shows between the panels; and finds places of the screen in the room.
public sealed partial class ClientLevelScene
{
    public static float cameraOffsetY = 0.23f, cameraDist = 1;

    private static float TileWidth => CombatMaths.GridSpaceTileSize.X;

    public float VisibleMapWidth => _cameraTileWidth * TileWidth;
    public float VisibleMapHeight => _visibleMapHeight;
    public Rect CameraRect => new(_cameraPos - new Vector2(VisibleMapWidth, VisibleMapHeight) * 0.5f, new Vector2(VisibleMapWidth, VisibleMapHeight));

    private void CalcRootTransform(CameraController controller)
    {
        if (_levelGo is null || _camera is not { } camera || _canvas is null) return;
        float zoom = controller.CurrentCameraZoom * cameraDist;
        if (IsCurrentClientScene) camera.HalfHeight = VisibleMapWidth / camera.Aspect / zoom * 0.5f;      // still sizes the view

        float viewHeight = 2 * camera.HalfHeight, viewWidth = viewHeight * camera.Aspect, pixels = camera.PixelArea.Height / viewHeight;
        var (bottom, top) = FindMapBand();
        float width = VisibleMapWidth / zoom, scale = viewWidth / width, height = (top - bottom) / pixels / scale;
        _visibleMapHeight = height;
        if (!IsCurrentClientScene) return;

        _shock.CalculateCameraShake(out float shakeX, out float shakeY, out float shakeTurn);
        float shake = MathF.Min(zoom, 1);
        BattleView.Aim(camera, new Vector2(
            viewWidth / 2 + Transform.LocalPosition.X + scale * (_cameraPos.X - width / 2 + shakeX * shake),
            viewHeight / 2 - bottom / pixels + scale * (_cameraPos.Y - height / 2 + shakeY * shake) + height * cameraOffsetY * 0.25f), shakeTurn * shake);

        if (_localPlayer is null) return;
        var seen = new Rect(_cameraPos.X - width / 2, _cameraPos.Y - height / 2, width, height);
        if (_localPlayer.FogOfWarConfiguration is { Enabled: true } fog) seen.Height *= 1 - fog.CalcScreenHeightFractionCoveredByFow();
        _localPlayer.ClientsLastVisibleCameraRect = seen;
    }

    /// In pixels from the lower edge of the screen: the interface's own area for it, or else what the panel leaves.
    private (float Bottom, float Top) FindMapBand()
    {
        if (_levelUi?.CameraArea is { } area) return (CornerOf(area, false).Y, CornerOf(area, true).Y);
        return (0, _topPanel is not null ? CornerOf(_topPanel.Rect, false).Y : Host.Screen.Size.Y);
    }

    /// One world unit of the interface is a pixel.
    private static Vector2 CornerOf(UiRect rect, bool isUpperRight) => (Vector2)rect.PointToWorld(isUpperRight ? rect.Area.Max : rect.Area.Min);

    public Vector2 ScreenToRootPoint(Vector2 screenPos)
    {
        if (_camera is not { } camera) return screenPos;
        var ray = camera.ScreenToRay(screenPos);
        if (new Plane(Vector3.Back, 0).Hits(ray, out float distance)) return WorldToRootPoint((Vector2)(ray.Origin + ray.Direction * distance));
        EngineConsole.Warning(
            $"screen ray missed XY plane!  screenPos:{screenPos} screenRay:{ray} dist:{distance} worldPos:{ray.Origin + ray.Direction * distance}");
        return Vector2.Zero;
    }

    public Vector2 WorldToRootPoint(Vector2 worldPos) => (Vector2)Transform.PointToLocal(worldPos);

    public bool IsWorldPointInMapArea(Vector2 worldPos) => _camera is { } camera && IsScreenPointInMapArea((Vector2)camera.WorldToScreen(worldPos));

    /// Wherever nothing of the interface lies.
    public bool IsScreenPointInMapArea(Vector2 screenPos) => !Interface.Current.Pointers.IsOverInterface(screenPos);
}
