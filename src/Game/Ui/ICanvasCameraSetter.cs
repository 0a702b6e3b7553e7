using Engine.Ui;

namespace Game.Ui;

/// Puts canvases on the interface camera, in an order.
public partial interface ICanvasCameraSetter
{
    void SetCanvasCamera(Canvas? canvas, int canvasSortOrder);
}
