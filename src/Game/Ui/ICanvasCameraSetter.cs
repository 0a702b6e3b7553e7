using Engine.Ui;

namespace Game.Ui;

/// Puts canvases on the interface camera, in an order.
public interface ICanvasCameraSetter
{
    void SetCanvasCamera(Canvas? canvas);
    void SetCanvasCamera(Canvas? canvas, UiSortingOrder sortOrder) => SetCanvasCamera(canvas, (int)sortOrder);
    void SetCanvasCamera(Canvas? canvas, int canvasSortOrder);
}
