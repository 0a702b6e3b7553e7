using Engine.Ui;

namespace Game.Ui;

/// For windows without the start-up object.
public sealed partial class PlainCanvases : ICanvasCameraSetter
{
    public void SetCanvasCamera(Canvas? canvas, int canvasSortOrder)
    {
        if (canvas is not null) canvas.Order = canvasSortOrder;
    }
}
