using Engine.Ui;
using Game.Ui;

/// Gives canvases their order, as the start-up object does.
internal sealed class PlainCanvases : ICanvasCameraSetter
{
    public void SetCanvasCamera(Canvas? canvas) { }
    public void SetCanvasCamera(Canvas? canvas, int canvasSortOrder) => canvas!.Order = canvasSortOrder;
}
