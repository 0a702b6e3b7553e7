using Engine.Ui;
using Game.Ui;

namespace Game.Floor;

public abstract partial class Shell : ICanvasCameraSetter
{
    public LoadingScreen LoadingScreen { get; protected set; } = null!;
    public BusySpinner BusySpinner { get; protected set; } = null!;

    /// Canvases are always on the interface camera; what is left to say is their order.
    public void SetCanvasCamera(Canvas? canvas) { }
    public void SetCanvasCamera(Canvas? canvas, UiSortingOrder sortOrder) => SetCanvasCamera(canvas, (int)sortOrder);

    public void SetCanvasCamera(Canvas? canvas, int canvasSortOrder)
    {
        if (canvas is not null) canvas.Order = canvasSortOrder;
    }
}
